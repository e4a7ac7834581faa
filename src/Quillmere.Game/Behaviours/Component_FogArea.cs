using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Behaviours;

/// <summary>One piece of fog with the sign over it that says what lifts it.</summary>
public sealed partial class Component_FogArea : Component
{
    public FogGroupID m_fogGroup;

    /// <summary>None where a key opens the fog.</summary>
    public Goal? m_fogGoal;

    /// <summary>False when the group has neither a goal nor a key.</summary>
    [Pending]
    public bool Init(FogGroupID fogGroup, Level level)
    {
        m_fogGroup = fogGroup;
        return true;
    }

    [Pending]
    public void Add(DrawnObject fogObject) { }

    [Pending]
    public void LockInFinalPosition() { }

    [Pending]
    public void FindNeighborFogAreas() { }

    [Pending]
    public void SetVisibilityBasedOnNeighbors() { }

    /// <summary>The goal has been reached; a tap now lifts the fog.</summary>
    [Pending]
    public void GoalComplete() { }

    [Pending]
    public void UpdateCountText() { }

    [Pending]
    public void Unfog() { }

    /// <summary>Lifts the fog once the goal is reached; until then it tells of the goal.</summary>
    [Pending]
    public void Tapped() { }

    /// <summary>The land below must be bought.</summary>
    [Pending]
    public bool IsAnyPremiumType() => false;
}
