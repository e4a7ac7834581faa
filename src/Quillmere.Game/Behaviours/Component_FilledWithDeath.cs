using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>Dead land, on a cell or on the object that stands on it.</summary>
public sealed partial class Component_FilledWithDeath : Component
{
    /// <summary>Raised once, when the land has come back to life.</summary>
    public event Action? Event_OnRevived;

    public DeadLevel DeadLevel { get; private set; } = new(0, 1, 1, 1, 0);

    /// <summary>The level at which the land died.</summary>
    public int m_startingDeadLevel { get; set; }

    /// <summary>The land is alive again, though the component is there until the end of the frame.</summary>
    public bool Destroyed { get; private set; }

    /// <summary>Nothing heals it.</summary>
    [Pending]
    public bool IsImmune => false;

    [Pending]
    public bool NeedsMoreHealing => !Destroyed;

    /// <param name="deadLevel">How dead.</param>
    /// <param name="root">The pictures below it turn grey.</param>
    /// <param name="giveRevivalScore">The player gets points for the healing.</param>
    [Pending]
    public void InitDeadLevel(int deadLevel, SceneObject root, bool giveRevivalScore) =>
        (m_startingDeadLevel, DeadLevel) = (deadLevel, DeadLevels[deadLevel] ?? DeadLevel);

    [Pending]
    public void InitFromSave(SaveData_DeathComponent data, SceneObject root) { }

    [Pending]
    public SaveData_DeathComponent GetSaveDataObject() => new();

    /// <summary>Land that is nearly healed counts as living in a save.</summary>
    [Pending]
    public bool DeadEnoughToSave() => true;

    [Pending]
    public void InstantHeal(float pointsMultiplier) => RemoveAllDeathComponents();

    [Pending]
    public void HitByInfiniteHeal() => RemoveAllDeathComponents();

    /// <summary>Brings the land back to life at once.</summary>
    [Pending]
    public void RemoveAllDeathComponents()
    {
        if (Destroyed)
            return;

        Destroy();
        Destroyed = true;
        Event_OnRevived?.Invoke();
    }

    /// <summary>After pictures came or went below the root.</summary>
    [Pending]
    public void UpdateRendererSetAndAlignVisuals() { }

    [Pending]
    public void TryShowMeterFromPlayerTouch() { }
}
