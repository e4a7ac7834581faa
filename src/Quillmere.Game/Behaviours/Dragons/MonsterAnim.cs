/*
 * Plays and ends the movements of dragons at work and at the door of a home. Harvest and build
 * motions repeat until stopped, so each Play needs its Stop, which finds the motion by the same
 * name and eases the object back to rest. Working on something uses the build pair too.
 * PlayGoInside runs once and needs no Stop.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>How dragons move at work.</summary>
public static class MonsterAnim
{
    public const float k_PlayGoInside_AnimTime = 0.5f;
    public const string k_BuildMonsterAnimName = "Build_MonsterAnim";

    private const string HarvestName = "Harvest_MonsterAnim";
    private const float SecondsPerSwing = 0.35f;

    private static Motions Motions => Stage.Current.Motions;

    /// <summary>Rocks to and fro.</summary>
    public static void PlayHarvest(DrawnObject drawnObject)
    {
        const float Degrees = 45;
        // The swing is relative, so a tilt left from an earlier motion would shift the whole
        // rocking to one side.
        drawnObject.SceneObject.LocalAngles = drawnObject.SceneObject.LocalAngles with { Z = 0 };
        Tween.RotateByWithCallback(drawnObject, HarvestName, SecondsPerSwing, Degrees, TweenLoopID.PingPong, TweenEaseID.EaseOutQuad);
    }

    public static void StopHarvest(DrawnObject drawnObject)
    {
        Motions.StopNamed(drawnObject.SceneObject, HarvestName);
        Tween.EaseBackToOriginalRotation(drawnObject);
    }

    /// <summary>Hops with a hammer that nobody has ever seen.</summary>
    public static void PlayBuild(DrawnObject drawnObject)
    {
        var (x, y) = (Globals.Random(-0.75f, 0.75f), Globals.Random(0.5f, 0.7f));
        if (drawnObject.Get<Component_RotatesWithMovement>() is { } facing)
        {
            // Switched off so that the sideways hops don't turn the dragon about. StopBuild
            // switches it on again; without that call the dragon would no longer turn as it moves.
            facing.Enabled = false;
            x = Globals.Random(-0.5f, 0.5f);
            if (facing.m_facing == FacingDirectionID.Right)
                x = -x;
        }

        // Starts the throttle afresh for TweenBuildOnUpdateCallback, which runs on the passes of
        // the hop below.
        drawnObject.m_tweenBuildVFXThrottle = 0;
        if (drawnObject.m_localPositionAnimTarget.IsAlive())
            Motions.MoveBy(drawnObject.m_localPositionAnimTarget, new Vector3(x, y, 0),
                Tween.Run(k_BuildMonsterAnimName, SecondsPerSwing, TweenLoopID.PingPong) with
                {
                    OnNamedPass = drawnObject.TweenBuildOnUpdateCallback,
                });
    }

    public static void StopBuild(DrawnObject drawnObject)
    {
        // The hop must end before the dragon is eased back, or both motions would pull at its
        // position.
        Motions.StopNamed(drawnObject.m_localPositionAnimTarget, k_BuildMonsterAnimName);
        Tween.EaseBackToOriginalPosition(drawnObject);
        drawnObject.Get<Component_RotatesWithMovement>()?.Enabled = true;
    }

    /// <summary>Squeezes through the door, and the house gives a little.</summary>
    public static void PlayGoInside(Monster monster, Component_MonsterHome? home)
    {
        if (!home.IsAlive())
        {
            ErrorSink.Report("PlayGoInside(home) was passed a null home.");
            return;
        }

        var resting = monster.m_restingScale;
        // Shrinks to half the mean of the resting width and height: 1.2 and 0.8 give 0.5.
        Tween.ScaleTo(monster, "Go Inside Home - Scale", k_PlayGoInside_AnimTime, 0, (resting.X + resting.Y) / 2 / 2, TweenLoopID.None);
        Tween.PunchScale(home.Get<DrawnObject>(), "Go Inside Home - Home Punch", 1.5f, 0.1f);
    }
}
