/*
 * Brings a creature to a spot beside its opponent and keeps it there. ChooseDesiredAttackPosition
 * picks an offset from the opponent; BeingUpdate_Attack_GetIntoPosition then walks there, and the
 * sub-state passes through JustArrivedAtTarget to Attacking, in which the creature follows its
 * spot.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

// Takes its stand beside an opponent and stays with it.
public partial class Being
{
    /// <summary>It stands beside its opponent rather than above or below.</summary>
    public const float k_attackPositionYRangeOfX = 0.33f;

    public const float k_attackPositionTolerance = 0.5f;

    private const float ShareOfWayPerFrame = 0.5f;

    /// <summary>Seen from the opponent.</summary>
    public Vector2 m_attackPositionOffsetFromTarget { get; set; } = new(-2, 0);

    /// <summary>
    /// Computed anew on each read, so the spot moves with the opponent. The action target must be
    /// set.
    /// </summary>
    private Vector2 AttackPosition => m_actionTarget!.Position2D + m_attackPositionOffsetFromTarget;

    public void ChooseDesiredAttackPosition()
    {
        // Without a range the earlier offset stays in force, at first two units to the left.
        if (Definition.AttackDistanceRange is not { } range)
        {
            ErrorSink.Report($"Being does not have an attack range specified in data: {Definition.PrefabName}");
            return;
        }

        var distance = range.Random();
        // The height is drawn before the distance gets its random sign, so its limit comes from a
        // plain length: a distance of 3 gives 0.99.
        var height = Globals.RandomSignFlip(Globals.Random(distance * k_attackPositionYRangeOfX));
        distance = Globals.RandomSignFlip(distance);
        m_attackPositionOffsetFromTarget = new Vector2(Board.Instance.InBounds_WorldSpace(distance, height) ? distance : -distance, height);
    }

    public void BeingUpdate_Attack_GetIntoPosition(DrawnObject target, float speed)
    {
        _ = target;
        if (Vector2.Distance(Position2D, AttackPosition) < k_attackPositionTolerance)
            BeingSubstate_InBattleState = BeingSubstate_InBattleID.JustArrivedAtTarget;
        else
            MoveRootTowardAtSpeed(AttackPosition, speed);
    }

    public void BeingUpdate_Attack_JustArrivedAtTarget() => BeingSubstate_InBattleState = BeingSubstate_InBattleID.Attacking;

    public void BeingUpdate_Attack_Attacking(float maxSpeed) => MaintainAttackPosition(maxSpeed);

    public void MaintainAttackPosition(float maxSpeed) => MoveRootToward_WithRubberBand(AttackPosition, ShareOfWayPerFrame, maxSpeed);
}
