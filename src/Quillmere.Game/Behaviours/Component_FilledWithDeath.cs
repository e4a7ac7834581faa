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

    public DeadLevel DeadLevel { get; private set; } = new(0, 1, 1, 1, 0);

    /// <param name="deadLevel">How dead.</param>
    /// <param name="root">The pictures below it turn grey.</param>
    /// <param name="giveRevivalScore">The player gets points for the healing.</param>
    [Pending]
    public void InitDeadLevel(int deadLevel, SceneObject root, bool giveRevivalScore) => DeadLevel = DeadLevels[deadLevel] ?? DeadLevel;

    /// <summary>Brings the land back to life at once.</summary>
    [Pending]
    public void RemoveAllDeathComponents() => Destroy();
}
