using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Asks the player to rate the game.</summary>
public sealed partial class Component_View_ModalRateApp : Component
{
    [Pending]
    public void Show() { }
}
