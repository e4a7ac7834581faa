/*
 * Renders the camp to look for holes, and checks that props in a fog disappear with it. Both tests
 * put up a ScreenStage in the camp and lift fog area A, which they reach through the static
 * Board.Instance. BlackPixels counts the pure black pixels of a snapshot, while FogBelow finds the
 * fog group under a prop.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;
using Quillmere.Levels;
using SkiaSharp;

namespace Quillmere.Tests.Boards;

public class SceneryTests
{
    /// <summary>Water is left out below land and land below fog; where that goes too far, the black of the empty screen shows.</summary>
    [Test]
    public void NoHoleShowsInTheCampFromAnyDistanceNorWhileFogLifts()
    {
        using var stage = new ScreenStage(Place.Camp);
        foreach (var zoom in new[] { 12, 3, 6.3f })
        {
            CameraManager.Instance!.Zoom = zoom;
            stage.Step();
            Assert.That(BlackPixels(stage), Is.Zero, $"zoom {zoom}");
        }

        Board.Instance.m_fogMap.FogAreas[FogGroupID.A]!.Unfog();
        stage.Run(seconds: 6);
        // Looks at about 6, 6.33, 6.66 and 6.99 seconds after the fog is lifted, as a gap between
        // hopping cells may be open only briefly.
        for (var look = 0; look < 4; look++, stage.Run(seconds: 0.33f))
            Assert.That(BlackPixels(stage), Is.Zero, "while cells hop out of the fog");
    }

    [Test]
    public void WhatLoomsOutOfAFogGoesWithIt()
    {
        using var stage = new ScreenStage(Place.Camp);
        var props = new List<SeenInFog>();
        stage.FindAll(props);
        var inFirstFog = props.FindAll(static prop => FogBelow(prop) == FogGroupID.A);
        // At least one prop must belong to this fog and at least one must not; otherwise the
        // comparison at the end would prove less.
        Assert.That(inFirstFog.Count, Is.InRange(1, props.Count - 1));

        Board.Instance.m_fogMap.FogAreas[FogGroupID.A]!.Unfog();
        stage.WaitUntil(static () => !Board.Instance.m_fogMap.FogAreas.ContainsKey(FogGroupID.A));
        stage.Step();
        Assert.That(props.Where(static prop => !prop.SceneObject.Active), Is.EquivalentTo(inFirstFog));

        static FogGroupID FogBelow(SeenInFog prop)
        {
            var square = Board.MapWorldToGrid(new Vector2(prop.SceneObject.Position.X, prop.SceneObject.Position.Y));
            return Board.Instance.m_fogMap.GetFogGroupId((int)square.X, (int)square.Y);
        }
    }

    private static int BlackPixels(ScreenStage stage)
    {
        using var picture = Snapshot.Of(stage, 640, 360);
        return picture.Pixels.Pixels.Count(static pixel => pixel == SKColors.Black);
    }
}
