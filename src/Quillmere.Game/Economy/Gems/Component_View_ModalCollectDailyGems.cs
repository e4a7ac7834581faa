using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The dialog in which the player takes the gems of the day.</summary>
public sealed class Component_View_ModalCollectDailyGems : Component
{
    [Pending]
    public void Show() { }
}
