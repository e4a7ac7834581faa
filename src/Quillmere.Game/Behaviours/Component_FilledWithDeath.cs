using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Dead land, on a cell or on the object that stands on it.</summary>
public sealed partial class Component_FilledWithDeath : Component
{
    /// <summary>Nothing heals it.</summary>
    [Pending]
    public bool IsImmune => false;

    [Pending]
    public void TryShowMeterFromPlayerTouch() { }
}
