using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Features.Seasons;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

// On the way to an object, to land, or nowhere in particular.
public partial class Being
{
    /// <summary>An object is reached from so far away.</summary>
    public const float k_routeTargetDistanceTolerance = 0.4f;

    public const float k_chanceOfWanderNearHome = 0.75f;

    /// <summary>Half the side of a square around the home.</summary>
    public const float k_wanderNearHomeRadius = 3;

    public Cell? m_targetCell { get; set; }

    /// <summary>Where the stroll leads.</summary>
    public Vector2 m_travelDestination { get; set; }

    /// <summary>Goes on to the action target; seasons make that faster.</summary>
    public void Update_EnRoute(float moveSpeed) =>
        Update_EnRoute(moveSpeed * (1 + SeasonManager.Instance.GetSeasonSpeedBooster()), k_routeTargetDistanceTolerance);

    public void Update_EnRoute(float moveSpeed, float range)
    {
        if (!MoveUnlessNear(m_actionTarget!.Position2D, moveSpeed, range))
            BeingSubState_UseObjectState = BeingSubState_UseObjectStateID.JustArrivedAtObject;
    }

    /// <summary>Goes on to the target cell. How near is near enough depends on the speed at which the creature carries things.</summary>
    public void Update_InteractWithCell_EnRoute(float interactionRange, float speed)
    {
        var centre = m_targetCell!.Center;
        var distance = Vector2.Distance(Position2D, centre);
        MoveRootTowardAtSpeed(centre, speed);
        if (distance < BeingDef.CarrySpeed * Stage.Clock.Delta + interactionRange)
            BeingSubState_InteractingWithCellState = BeingSubState_InteractWithCellID.JustArrived;
    }

    /// <summary>Stands about for a while and then strolls to some place.</summary>
    public virtual void SetToWander()
    {
        SetToIdle();
        BeingSubState_DropItemState = BeingSubState_DropItemID.PausingToThink;
    }

    public void BeingUpdate_Wander()
    {
        switch (BeingSubState_DropItemState)
        {
            case BeingSubState_DropItemID.PausingToThink:
                m_idleTimer.Update(Stage.Clock.Delta);
                if (!m_idleTimer.Done)
                    break;
                m_travelDestination = PickWanderDestination();
                BeingSubState_DropItemState = BeingSubState_DropItemID.EnRoute;
                break;
            case BeingSubState_DropItemID.EnRoute:
                if (TravelExactlyTo(m_travelDestination, BeingDef.WalkSpeed * BeingDefinition.k_WanderSpeedFactor))
                    BeingSubState_DropItemState = BeingSubState_DropItemID.JustArrived;
                break;
            default:
                SetToIdle();
                break;
        }
    }

    private Vector2 PickWanderDestination()
    {
        if (!Game.InAHomeArea || !m_beingHomeObject.IsAlive() || !Globals.Chance(k_chanceOfWanderNearHome))
            return Board.Instance.GetRandomPointOnInternalGridJoint();

        return m_beingHomeObject.Position2D + new Vector2(
            Globals.Random(-k_wanderNearHomeRadius, k_wanderNearHomeRadius),
            Globals.Random(-k_wanderNearHomeRadius, k_wanderNearHomeRadius));
    }

    /// <summary>One step towards the place; false and no step when the creature is so near that it would pass it.</summary>
    private bool MoveUnlessNear(Vector2 place, float speed, float range)
    {
        if (Vector2.Distance(Position2D, place) < speed * Stage.Clock.Delta + range)
            return false;

        MoveRootTowardAtSpeed(place, speed);
        return true;
    }

    /// <summary>True when it is there.</summary>
    private bool TravelExactlyTo(Vector2 place, float speed)
    {
        if (MoveUnlessNear(place, speed, range: 0))
            return false;

        SetRootPosition(place);
        return true;
    }
}
