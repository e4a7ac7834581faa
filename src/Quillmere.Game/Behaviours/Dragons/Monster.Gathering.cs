using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

// To merge dragons by hand the player has to bring them together, so they don't fly off meanwhile.
public partial class Monster
{
    /// <summary>Enough to fetch the next one.</summary>
    private const double SecondsToGather = 8;

    private bool _wasDragged;

    /// <summary>
    /// It waits where it is while the player carries or has just put down one of its kind, and while the mouse follows it over free ground.
    /// Orders and fights don't wait.
    /// </summary>
    protected override bool IsWaiting => AutonomyLevel == AutonomyLevelID.Autonomous && MonsterState != MonsterStateID.Attack
        && (IsAwaitedByItsKind || InputManager.IsFollowing(this));

    private bool IsAwaitedByItsKind => MasterObjectMover.DraggedObject is Monster held
        ? held.Definition == Definition && held.HasCompanyToMerge
        : _level.Gathered == Definition && Stage.Clock.Time < _level.GatheredUntil;

    private bool HasCompanyToMerge => Definition.Matchable && GetObjectCountOfType(Definition) >= 3;

    public override void StartingDrag() => _wasDragged = true;

    private void EndDrag()
    {
        if (_wasDragged && MonsterState == MonsterStateID.Idle && HasCompanyToMerge)
            (_level.Gathered, _level.GatheredUntil) = (Definition, Stage.Clock.Time + SecondsToGather);
        _wasDragged = false;
    }
}
