using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The button of a bundle that is on offer for a while.</summary>
public sealed partial class Component_View_ManualTimedOffer : Component
{
    [Pending]
    public void Init() { }
}
