using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>
/// The animations that a board plays on its objects. Scale punches give way: while any scale animation runs on an object, most others are
/// left out. Endless ones end by being stopped, and the object then eases back to its place.
/// </summary>
public static class ObjectAnim
{
    private const string PotentialMatch = "PotentialMatch_ObjectAnim";
    private const string Push = "Push";
    private const string NewObjectAppear = "NewObjectAppear_Scale_ObjectAnim";
    private const string ObjectTargetted = "ObjectTargettedByEnemy";
    private const string BeingFired = "BeingFiredProjectile";

    /// <summary>Three tenths of a column.</summary>
    public static Vector2 pushRight => Board.MapGridToWorld(0.3f, 0);

    public static Vector2 pushLeft => -pushRight;

    private static Motions Motions => Stage.Current.Motions;

    /// <summary>The partner leans towards the place of the merge and pulses.</summary>
    /// <param name="drawnObject">The object that would lead the merge.</param>
    /// <param name="partner">Who moves.</param>
    /// <param name="targetCell">Where the merge would happen; none is where the leader is now.</param>
    public static void PlayPotentialMatch(DrawnObject drawnObject, DrawnObject partner, MetaCell? targetCell)
    {
        const float Seconds = 0.5f;
        Tween.StopBaseAnims(partner);
        partner.RestoreLocalRotation();
        var way = Direction(partner.Position2D, targetCell?.Center ?? drawnObject.Position2D) * 0.4f;

        // Each new place of the leader starts this anew. Begun before the partner is home again, it would drift away and grow.
        var pace = Tween.Run(PotentialMatch, Seconds, TweenLoopID.PingPong) with
        {
            Delay = Tween.IsOnItsWayHome(partner) ? Tween.WayHomeSeconds : 0,
        };
        if (partner.m_localPositionAnimTarget.IsAlive())
            Motions.MoveBy(partner.m_localPositionAnimTarget, new Vector3(way, 0), pace);
        Motions.ScaleBy(partner.SceneObject, new Vector3(1.15f, 1.15f, 1), pace);
    }

    public static void StopPotentialMatch(DrawnObject partner)
    {
        Motions.StopNamed(partner.SceneObject, PotentialMatch);
        Motions.StopNamed(partner.m_localPositionAnimTarget, PotentialMatch);
        Tween.EaseBackToOriginalPosition(partner);
        Tween.EaseBackToOriginalScale(partner);
    }

    /// <summary>The leader holds still while its partners move.</summary>
    public static void PlayPotentialMatch_OnOwner(DrawnObject owner)
    {
        Tween.DisableBaseAnims(owner);
        owner.RestoreLocalPositionScaleRotation();
    }

    public static void StopPotentialMatch_OnOwner(DrawnObject owner) => Tween.EnableBaseAnims(owner);

    public static void PlayDropFromCarry(DrawnObject drawnObject, Vector2 worldSpaceDestination)
    {
        Tween.MoveTo_Root(drawnObject, "DropFromCarry", 0.5f, worldSpaceDestination.X, worldSpaceDestination.Y);
        PlayDropFromCarry_ScaleUpOnly(drawnObject);
    }

    /// <summary>Back from the size of a carried thing to its own; at once when it has just been picked up.</summary>
    public static void PlayDropFromCarry_ScaleUpOnly(DrawnObject drawnObject)
    {
        if (Tween.ObjectHasScaleAnimPlaying(drawnObject))
        {
            Motions.StopNamed(drawnObject.SceneObject, NewObjectAppear);
            Tween.EaseBackToOriginalScale(drawnObject);
            return;
        }

        var resting = drawnObject.m_restingScale;
        Motions.ScaleTo(drawnObject.SceneObject, new Vector2(resting.X, resting.Y),
            Tween.Run("EaseScaleHome", 0.25f) with { Delay = 0.75f });
    }

    public static void PlaySpawnedSomething(DrawnObject drawnObject) =>
        Tween.PunchScale(drawnObject, "SpawnedSomething", 1.5f, 0.5f, 0, true);

    /// <summary>Every picture of the object shrinks.</summary>
    public static void PlayDieFromTimeout(DrawnObject drawnObject)
    {
        const float AlmostNothing = 0.001f;
        if (!drawnObject.m_root.IsAlive())
            return;

        foreach (var sprite in drawnObject.m_root.GetAllBelow<SpriteRenderer>())
            Tween.ScaleTo(sprite.SceneObject, "DieFromTimeout", 0.6f, AlmostNothing, AlmostNothing, TweenLoopID.None);
    }

    public static void PlayHitBoundary(DrawnObject drawnObject)
    {
        if (!Tween.ObjectHasScaleAnimPlaying(drawnObject))
            Tween.PunchScale(drawnObject, "HitABoundary_ObjectAnim");
    }

    public static void PlayGrabbed(DrawnObject drawnObject)
    {
        if (!Tween.ObjectHasScaleAnimPlaying(drawnObject))
            Tween.PunchScale(drawnObject, "Grabbed_ObjectAnim", 0.2f, true);
    }

    /// <summary>Leans aside for an object that is dragged over it.</summary>
    /// <param name="pushedObj">Who leans.</param>
    /// <param name="pushZone">The cells over which the other is.</param>
    public static void PlayPushed(DrawnObject pushedObj, MetaCell? pushZone)
    {
        var way = pushedObj.m_metaCell is not { } cells || cells.OverlapsLeftwardOn(pushZone) ? pushLeft : pushRight;
        Tween.MoveBy(pushedObj, Push, 0.3f, way.X, way.Y, TweenLoopID.None);
    }

    public static void StopPushed(DrawnObject pushedObj)
    {
        Motions.StopNamed(pushedObj.m_localPositionAnimTarget, Push); // the rest of it would lead away from home
        Tween.EaseBackToOriginalPosition(pushedObj);
    }

    public static void PlayNewObjectAppear(DrawnObject drawnObject, bool resetToRestingScaleFirst = true)
    {
        if (!Tween.ObjectHasScaleAnimPlaying(drawnObject))
            Tween.PunchScale(drawnObject, NewObjectAppear, resetToRestingScaleFirst);
    }

    /// <summary>The enemy grows out of the ground.</summary>
    public static void PlayNewEnemyAppear(DrawnObject drawnObject)
    {
        if (Tween.ObjectHasScaleAnimPlaying(drawnObject))
            return;

        drawnObject.m_root.OrNone()?.LocalScale = new Vector3(0.7f, 0, 1);
        Tween.ScaleTo_Root(drawnObject, "NewEnemyAppear_Scale_ObjectAnim", 0.6f, 1, 1, TweenLoopID.None);
    }

    public static void PlayNewUIIconObjectAppear(SceneObject obj)
    {
        if (!Tween.ObjectHasScaleAnimPlaying(obj))
            Tween.PunchScale(obj, "NewUIIconObjectAppear_Scale_ObjectAnim", 1.5f, 0.05f);
    }

    /// <summary>The marker of the place where an object would be dropped flashes up and is gone.</summary>
    public static void PlayGreenArrowAppear(DrawnObject m_greenDownArrow) => Tween.ScaleToZero(m_greenDownArrow, "GreenArrowAppear", 0.25f);

    public static void PlayObjectTargettedByEnemy(DrawnObject target) => Jolt(target, ObjectTargetted, 0.3f, TweenLoopID.Loop);

    public static void Stop_ObjectTargettedByEnemy(DrawnObject target)
    {
        Motions.StopNamed(target.m_localPositionAnimTarget, ObjectTargetted);
        Tween.EaseBackToOriginalPosition(target);
    }

    public static void PlayObjectHitByProjectile(DrawnObject target)
    {
        if (!IsPlaying(target, ObjectTargetted))
            Jolt(target, ObjectTargetted, 0.3f, TweenLoopID.None);
    }

    /// <summary>A creature recoils from its own shot.</summary>
    public static void PlayBeingFiredProjectile(DrawnObject being, DrawnObject firedAt)
    {
        if (IsPlaying(being, BeingFired))
            return;

        var way = Direction(firedAt.DrawnObjectPosition2D, being.DrawnObjectPosition2D) * Globals.Random(0.2f, 0.4f);
        Tween.PunchPosition(being.m_localPositionAnimTarget, BeingFired, 1.5f, way.X, way.Y, TweenLoopID.None);
    }

    /// <summary>Land that the fog has left jumps, and what stands on it too.</summary>
    public static void PlayCellAppears(int xCellIndex, int yCellIndex)
    {
        if (Board.Instance.GetCell(xCellIndex, yCellIndex) is not { } cell)
            return;

        Tween.PunchPosition(cell.SceneObject, "CellAppear", 1.5f, 0, 0.3f, TweenLoopID.None);
        if (cell.Occupied)
            Tween.PunchPosition(cell.m_occupant?.m_localPositionAnimTarget, "CellAppear_EntityOccupant", 1.5f, 0, 0.3f, TweenLoopID.None);
    }

    public static void PlayTapBehaviorJitter(DrawnObject target) => Jolt(target, "ObjectOnTapBehaviorSuccess", 0.6f, TweenLoopID.None);

    private static void Jolt(DrawnObject target, string name, float width, TweenLoopID loop) =>
        Tween.PunchPosition(target.m_localPositionAnimTarget, name, 0.3f, Globals.Random(0, width), Globals.Random(0, 0.2f), loop);

    private static bool IsPlaying(DrawnObject target, string name) => Motions.CountNamed(target.m_localPositionAnimTarget, name) > 0;

    /// <summary>Nothing when the two points are the same.</summary>
    private static Vector2 Direction(Vector2 from, Vector2 to)
    {
        var way = to - from;
        var length = way.Length();
        return length > 1e-5f ? way / length : Vector2.Zero;
    }
}
