/*
 * Turns requests to move, scale, turn, punch or shake an object into calls on the Motions of the
 * current stage. The overloads for a board object choose the node to act on and fill in defaults,
 * then pass on to a SceneObject overload or straight to Motions; Run packs name, time, repetition
 * and easing into the Pace that goes along. No list of running animations is kept here: counting
 * and stopping ask Motions again, by object and by name or kind. What is stopped is put back at
 * rest only afterwards, by the object itself.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Motion;

namespace Quillmere.Effects;

/// <summary>
/// Starts, counts and stops the animations of board objects, widgets and the camera. Each has a name by which others find it.
/// Animations that move a board object act on its animation target, those that scale or turn it on its own node; what has "Root" in its
/// name acts on the root.
/// </summary>
public static partial class Tween
{
    /// <summary>
    /// Seconds and growth for callers that give none; the growth of 0.5 is half the resting scale
    /// for a board object, but a plain amount for a SceneObject.
    /// </summary>
    private const float PunchSeconds = 1.5f;
    private const float PunchGrowth = 0.5f;
    /// <summary>
    /// Written by EaseBackToOriginalScale and looked for by IsOnItsWayHome, so both must use the
    /// same constant.
    /// </summary>
    private const string ScaleHome = "EaseScaleHome";

    /// <summary>
    /// Shared by the ways home of position, scale and rotation, so that those begun together take
    /// equally long.
    /// </summary>
    internal const float WayHomeSeconds = 0.2f;

    /// <summary>
    /// Read afresh at each use, so a call reaches the stage that is current then.
    /// </summary>
    private static Motions Motions => Stage.Current.Motions;

    public static void PunchScale(DrawnObject? drawnObject, string animationName) =>
        PunchScale(drawnObject, animationName, PunchGrowth, true);

    /// <param name="drawnObject">Nothing happens without one.</param>
    /// <param name="animationName">The name.</param>
    /// <param name="resetToRestingScaleFirst">Otherwise the punch starts from the size that the object has now.</param>
    public static void PunchScale(DrawnObject? drawnObject, string animationName, bool resetToRestingScaleFirst) =>
        PunchScale(drawnObject, animationName, PunchGrowth, resetToRestingScaleFirst);

    /// <summary>
    /// A float before the bool is the growth. In the overload that ends with two floats, the first
    /// of them is the time.
    /// </summary>
    public static void PunchScale(DrawnObject? drawnObject, string animationName, float xyGrowth, bool resetToRestingScaleFirst) =>
        PunchScale(drawnObject, animationName, PunchSeconds, xyGrowth, xyGrowth, resetToRestingScaleFirst);

    public static void PunchScale(DrawnObject? drawnObject, string animationName, float time, float xyGrowth) =>
        PunchScale(drawnObject, animationName, time, xyGrowth, xyGrowth, true);

    /// <summary>The growth is a share of the resting scale.</summary>
    public static void PunchScale(DrawnObject? drawnObject, string animationName, float time, float xGrowth, float yGrowth,
        bool resetToRestingScaleFirst)
    {
        // Covers a missing object as well as a destroyed one; the lines below read its fields.
        if (!drawnObject.IsAlive())
            return;

        var resting = drawnObject.m_restingScale;
        // Without this a punch that begins while another is under way would take the swollen size
        // as its start.
        if (resetToRestingScaleFirst)
            drawnObject.SceneObject.LocalScale = resting;
        // With a resting scale of (2, 1) and a growth of 0.5 on both axes the punch is (1, 0.5,
        // 0), so the object keeps its proportions.
        Motions.PunchScale(drawnObject.SceneObject, new Vector3(resting.X * xGrowth, resting.Y * yGrowth, 0), Run(animationName, time));
    }

    /// <summary>
    /// There is no resting scale to consult here: the growth is passed on as it is, and the size is
    /// not reset first.
    /// </summary>
    public static void PunchScale(SceneObject obj, string animationName) => PunchScale(obj, animationName, PunchSeconds, PunchGrowth);

    /// <summary>
    /// The magnitude stretches time and size together: 2 gives 3 seconds and a growth of 1.
    /// </summary>
    public static void PunchScale(SceneObject obj, string animationName, float magnitude) =>
        PunchScale(obj, animationName, PunchSeconds * magnitude, PunchGrowth * magnitude);

    public static void PunchScale(SceneObject obj, string animationName, float time, float xyGrowth) =>
        Motions.PunchScale(obj, new Vector3(xyGrowth, xyGrowth, 0), Run(animationName, time));

    public static void PunchPosition(SceneObject? obj, string animationName, float time, float x, float y, TweenLoopID loopType)
    {
        if (obj.IsAlive())
            Motions.PunchPosition(obj, new Vector3(x, y, 0), Run(animationName, time, loopType));
    }

    /// <summary>
    /// Takes half a second whatever the amounts; a missing or destroyed object is passed over.
    /// </summary>
    public static void ShakePosition(SceneObject? obj, string animationName, float xAmount, float yAmount)
    {
        if (obj.IsAlive())
            Motions.ShakePosition(obj, new Vector3(xAmount, yAmount, 0), Run(animationName, 0.5f));
    }

    /// <summary>
    /// The coordinates are local to the parent of the animation target, so the object's own node
    /// and its root stay where they are.
    /// </summary>
    public static void MoveTo(DrawnObject drawnObject, string animationName, float time, float x, float y) =>
        MoveTo(drawnObject.m_localPositionAnimTarget, animationName, true, time, x, y);

    public static void MoveTo(SceneObject? obj, string animationName, bool isLocal, float time, float x, float y)
    {
        // Run sets Local to true, and isLocal replaces that. Only x and y are handed over, so no
        // depth is asked for.
        if (obj.IsAlive())
            Motions.MoveTo(obj, new Vector2(x, y), Run(animationName, time) with { Local = isLocal });
    }

    /// <summary>The object finds its new depth when it has arrived.</summary>
    public static void MoveTo_Root(DrawnObject drawnObject, string animationName, float time, float x, float y)
    {
        // Without a living root nothing begins, and so the callback does not come either; do not
        // rely on it to finish other work.
        if (drawnObject.m_root.IsAlive())
            Motions.MoveTo(drawnObject.m_root, new Vector2(x, y),
                Run(animationName, time) with { OnPass = drawnObject.Tween_MoveTo_Root_OnCompleteCallback });
    }

    public static void MoveBy(DrawnObject drawnObject, string animationName, float time, float xDisplacement, float yDisplacement,
        TweenLoopID loopType,
        TweenEaseID easeType = TweenEaseID.EaseOutQuad) =>
        MoveBy(drawnObject.m_localPositionAnimTarget, animationName, time, xDisplacement, yDisplacement, loopType, easeType);

    /// <summary>Along the object's own axes, from where it is now.</summary>
    public static void MoveBy(SceneObject? obj, string animationName, float time, float xDisplacement, float yDisplacement,
        TweenLoopID loopType, TweenEaseID easeType)
    {
        if (obj.IsAlive())
            Motions.MoveBy(obj, new Vector3(xDisplacement, yDisplacement, 0), Run(animationName, time, loopType, easeType));
    }

    public static void ScaleBy(DrawnObject drawnObject, string animationName, float time, float scaleMultiplier, TweenLoopID loopType,
        TweenEaseID easeType = TweenEaseID.EaseOutQuad) =>
            ScaleBy(drawnObject.SceneObject, animationName, time, scaleMultiplier, loopType, easeType);

    /// <summary>
    /// The third number is 1 where punches pass 0, because these are factors: 1 leaves that axis as
    /// it is.
    /// </summary>
    public static void ScaleBy(SceneObject obj, string animationName, float time, float scaleMultiplier, TweenLoopID loopType,
        TweenEaseID easeType) =>
        Motions.ScaleBy(obj, new Vector3(scaleMultiplier, scaleMultiplier, 1), Run(animationName, time, loopType, easeType));

    public static void ScaleTo(DrawnObject drawnObject, string animationName, float time, float targetScaleX, float targetScaleY,
        TweenLoopID loopType) =>
        ScaleTo(drawnObject.SceneObject, animationName, time, targetScaleX, targetScaleY, loopType);

    /// <summary>
    /// The targets are final scales, not factors of the present or resting one. The check also
    /// serves ScaleTo_Root, which passes the root on unexamined.
    /// </summary>
    public static void ScaleTo(SceneObject? obj, string animationName, float time, float targetScaleX, float targetScaleY,
        TweenLoopID loopType)
    {
        if (obj.IsAlive())
            Motions.ScaleTo(obj, new Vector2(targetScaleX, targetScaleY), Run(animationName, time, loopType));
    }

    public static void ScaleTo_Root(DrawnObject drawnObject, string animationName, float time, float targetScaleX, float targetScaleY,
        TweenLoopID loopType) =>
        ScaleTo(drawnObject.m_root, animationName, time, targetScaleX, targetScaleY, loopType);

    public static void ScaleToZero(DrawnObject drawnObject, string animationName, float time) =>
        ScaleTo(drawnObject, animationName, time, 0, 0, TweenLoopID.None);

    public static void RotateBy(DrawnObject drawnObject, string animationName, float time, float rotationDegrees, TweenLoopID loopType,
        TweenEaseID easeType = TweenEaseID.EaseOutQuad) =>
            RotateBy(drawnObject.SceneObject, animationName, time, rotationDegrees, loopType, easeType);

    public static void RotateBy(SceneObject obj, string animationName, float time, float rotationDegrees, TweenLoopID loopType,
        TweenEaseID easeType) =>
        Motions.RotateBy(obj, new Vector3(0, 0, rotationDegrees), Run(animationName, time, loopType, easeType));

    /// <summary>Tells the object at the end of every pass.</summary>
    public static void RotateByWithCallback(DrawnObject drawnObject, string animationName, float time, float rotationDegrees,
        TweenLoopID loopType, TweenEaseID easeType) =>
        Motions.RotateBy(drawnObject.SceneObject, new Vector3(0, 0, rotationDegrees),
            Run(animationName, time, loopType, easeType) with { OnNamedPass = drawnObject.TweenRotateByOnCompleteCallback });

    /// <summary>
    /// The target is an absolute angle about Z; Kept in the other two places leaves those angles
    /// alone.
    /// </summary>
    public static void RotateTo(DrawnObject drawnObject, string animationName, float time, float rotationDegreesTarget) =>
        Motions.RotateTo(drawnObject.SceneObject, new Vector3(Motions.Kept, Motions.Kept, rotationDegreesTarget), Run(animationName, time));

    public static void EaseBackToOriginalPosition(DrawnObject drawnObject) =>
        MoveTo(drawnObject, "EasePositionHome", WayHomeSeconds, drawnObject.m_originalPosition.X, drawnObject.m_originalPosition.Y);

    public static void EaseBackToOriginalScale(DrawnObject drawnObject) =>
        ScaleTo(drawnObject, ScaleHome, WayHomeSeconds, drawnObject.m_restingScale.X, drawnObject.m_restingScale.Y, TweenLoopID.None);

    public static void EaseBackToOriginalRotation(DrawnObject drawnObject) =>
        RotateTo(drawnObject, "EaseRotationHome", WayHomeSeconds, drawnObject.m_originalRotation.Z);

    /// <summary>
    /// Starts three animations side by side on two nodes: the position on the animation target,
    /// scale and rotation on the object's own node. None waits for another, and the method itself
    /// stops nothing that already runs.
    /// </summary>
    public static void EaseBackToOriginalEverything(DrawnObject drawnObject)
    {
        EaseBackToOriginalPosition(drawnObject);
        EaseBackToOriginalScale(drawnObject);
        EaseBackToOriginalRotation(drawnObject);
    }

    /// <summary>
    /// Averages the two resting scales, then takes the share: (2, 1) with a growth of 0.5 gives 1.5
    /// * 0.5 = 0.75. The size at the moment plays no part.
    /// </summary>
    public static float GetRelativeScaleFactor(DrawnObject drawnObject, float xyGrowth) =>
        (drawnObject.m_restingScale.X + drawnObject.m_restingScale.Y) / 2 * xyGrowth;

    /// <summary>
    /// Asks about the object's own node only, not about the root, where ScaleTo_Root works.
    /// </summary>
    public static bool ObjectHasScaleAnimPlaying(DrawnObject drawnObject) => ObjectHasScaleAnimPlaying(drawnObject.SceneObject);

    /// <summary>One that still waits out its delay counts too.</summary>
    public static bool ObjectHasScaleAnimPlaying(SceneObject obj) => Motions.CountKind(obj, "Scale") > 0;

    /// <summary>Puts the object back at rest at once.</summary>
    public static void StopTweensOn(DrawnObject drawnObject)
    {
        // Both nodes have to be stopped, since movement runs on the animation target and the rest
        // on the object's node. Restoring comes last: an animation still running could carry the
        // object away from rest again. The root is not stopped here.
        Motions.Stop(drawnObject.SceneObject);
        Motions.Stop(drawnObject.m_localPositionAnimTarget);
        drawnObject.RestoreLocalPositionScaleRotation();
    }

    /// <summary>Puts the object back at rest at once, although animations of other types go on.</summary>
    public static void StopTweensOfTypeOn(DrawnObject drawnObject, TweenTypeID type)
    {
        // The member's name is itself the search text, so renaming a member of TweenTypeID changes
        // what is found. The value must be a defined member, as others have no name.
        var kind = Enum.GetName(type)!;
        Motions.StopKind(drawnObject.SceneObject, kind);
        Motions.StopKind(drawnObject.m_localPositionAnimTarget, kind);
        drawnObject.RestoreLocalPositionScaleRotation();
    }

    /// <summary>The idle animation starts again by itself once the object is back at rest.</summary>
    public static void StopBaseAnims(DrawnObject drawnObject) => drawnObject.m_baseAnimComponent.OrNone()?.StopAnim();

    /// <summary>
    /// OrNone makes a destroyed component count as none, so objects without an idle animation are
    /// passed over.
    /// </summary>
    public static void DisableBaseAnims(DrawnObject drawnObject) => drawnObject.m_baseAnimComponent.OrNone()?.DisableAnim();

    public static void EnableBaseAnims(DrawnObject drawnObject) => drawnObject.m_baseAnimComponent.OrNone()?.EnableAnim();

    /// <summary>
    /// Goes by the scale animation alone, so EaseBackToOriginalScale by itself is enough to make
    /// this true, while a lone return of position or rotation is not.
    /// </summary>
    internal static bool IsOnItsWayHome(DrawnObject drawnObject) => Motions.CountNamed(drawnObject.SceneObject, ScaleHome) > 0;

    /// <summary>
    /// The casts hold only because TweenLoopID and TweenEaseID take their numbers from Repeat and
    /// Ease; a member with a number of its own would pick the wrong one or none. Local is the
    /// default that MoveTo can override.
    /// </summary>
    internal static Pace Run(string name, float seconds, TweenLoopID loop = TweenLoopID.None, TweenEaseID ease = TweenEaseID.EaseOutQuad) =>
        new() { Name = name, Seconds = seconds, Repeat = (Repeat)loop, Ease = (Ease)ease, Local = true };
}
