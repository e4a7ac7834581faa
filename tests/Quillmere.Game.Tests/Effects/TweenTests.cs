/*
 * Checks the motions that Tween starts on an egg, on the camera and on the black over the world.
 * Each test starts them, lets the stage step or run, and reads scale, position, opacity or the
 * count of motions by name. The egg and the stage come from EggTests, while the camera test builds
 * its own camera.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;

namespace Quillmere.Tests.Effects;

public class TweenTests : EggTests
{
    [Test]
    public void APunchStartsFromTheRestingSizeGrowsWithItAndEndsThere()
    {
        // Unequal sides show whether the punch grows in proportion: 2.6 by 1.3 would give 0.6 /
        // 0.3 = 2. The scale of 7 set next must be ignored, or the largest width would leave the
        // range below.
        _egg.m_restingScale = new Vector3(2, 1, 1);
        _egg.SceneObject.LocalScale = new Vector3(7, 7, 1);
        Tween.PunchScale(_egg, "Punch");
        var largest = Vector3.Zero;
        for (var i = 0; i < 60; i++)
        {
            _stage.Step();
            largest = Vector3.Max(largest, _egg.SceneObject.LocalScale);
        }

        Assert.That((largest.X - 2) / (largest.Y - 1), Is.EqualTo(2).Within(0.01));
        Assert.That(largest.X, Is.InRange(2.4f, 3f));
        _stage.Run(1);
        Assert.That(_egg.SceneObject.LocalScale, Is.EqualTo(_egg.m_restingScale));
    }

    /// <summary>
    /// Stopping Move also ends the MoveBy called Sway, but stopping MoveBy leaves Go.
    /// </summary>
    [TestCase(TweenTypeID.Move, "Punch Grow")]
    [TestCase(TweenTypeID.MoveBy, "Go Punch Grow")]
    [TestCase(TweenTypeID.Punch, "Go Sway Grow")]
    [TestCase(TweenTypeID.Scale, "Go Sway Punch")]
    public void StoppingATypeLeavesTheOthers(TweenTypeID type, string left)
    {
        Tween.MoveTo(_egg, "Go", 9, 1, 1);
        Tween.MoveBy(_egg, "Sway", 9, 1, 1, TweenLoopID.None);
        Tween.PunchPosition(_egg.m_localPositionAnimTarget, "Punch", 9, 1, 1, TweenLoopID.None);
        Tween.ScaleTo(_egg, "Grow", 9, 2, 2, TweenLoopID.None);

        Tween.StopTweensOfTypeOn(_egg, type);

        Assert.That(new[] { "Go", "Sway", "Punch", "Grow" }.Where(IsPlaying), Is.EqualTo(left.Split(' ')));

        // The punch runs on the egg's inner target and the others on the egg itself, so both are
        // searched.
        bool IsPlaying(string name) =>
            _stage.Motions.CountNamed(_egg.SceneObject, name) + _stage.Motions.CountNamed(_egg.m_localPositionAnimTarget!, name) > 0;
    }

    [Test]
    public void AnObjectThatWasMovedFindsItsNewDepth()
    {
        Tween.MoveTo_Root(_egg, "Go", 0.2f, 1, 3);
        _stage.Run(0.25f);

        Assert.That(_egg.Position2D, Is.EqualTo(new Vector2(1, 3)));
        Assert.That(_egg.Z, Is.EqualTo(_egg.GetProperZDepth()));
    }

    [Test]
    public void TheBlackOverTheWorldComesAndGoes()
    {
        Tween.FadeCameraOut(0.5f);
        _stage.Run(0.6f);
        var black = _stage.Find<CameraFade>()!;
        Assert.That(black.Opacity, Is.EqualTo(1));

        Tween.FadeCameraIn(0.5f);
        _stage.Run(0.6f);
        Assert.That(black.Opacity, Is.Zero);

        black.SceneObject.Destroy();
        _stage.Step();
        // No time runs after this call, so the new black is seen at its start, fully opaque.
        Tween.FadeCameraIn(0.5f);
        Assert.That(_stage.Find<CameraFade>()!.Opacity, Is.EqualTo(1), "a new scene needs a new one");
    }

    [Test]
    public void AShakenCameraEndsWhereItsOwnWayLeads()
    {
        var camera = new SceneObject("Camera");
        camera.Add<CameraView>();
        camera.Add<CameraManager>();
        Tween.ShakeCamera(2);
        var farthest = 0f;
        for (var i = 0; i < 70; i++)
        {
            _stage.Step();
            // Seventy steps of 0.01 lead to x = 0.7. The shake must add to this movement and take
            // its own offset back, rather than restore the place where it began.
            camera.Position += new Vector3(0.01f, 0, 0);
            farthest = Math.Max(farthest, Math.Abs(camera.Position.Y));
        }

        Assert.That(farthest, Is.InRange(0.03f, 0.1f));
        Assert.That(Vector3.Distance(camera.Position, new Vector3(0.7f, 0, 0)), Is.LessThan(1e-4));
    }
}
