using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Lets the player choose one of three eggs.</summary>
public sealed partial class Modal_DecisionEgg : Component
{
    [Pending]
    public void Show() { }

    [Pending]
    public void Hide() { }
}
