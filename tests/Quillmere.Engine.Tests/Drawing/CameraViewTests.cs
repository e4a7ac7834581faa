/*
 * Checks that a camera's conversions between pixels and world points undo each other exactly, and
 * that its matrix maps the same points to a range of -1 to 1 on both axes.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Drawing;

public class CameraViewTests
{
    [TestCase(0, 0, -6, 3)]
    [TestCase(800, 400, 10, 11)]
    [TestCase(400, 200, 2, 7)]
    public void PixelsCountFromTheLowerLeftCorner(float x, float y, float worldX, float worldY)
    {
        using var stage = new TestStage();
        stage.Screen.Resize(800, 400);
        var holder = stage.AddObject("camera");
        holder.Position = new Vector3(2, 7, -10);
        // The view is 8 units high on 400 pixels, so a unit has 50 pixels and the width spans 16
        // units: x runs from 2 - 8 = -6 to 10, y from 7 - 4 = 3 to 11.
        var camera = holder.Add<CameraView>(c => c.HalfHeight = 4);

        Assert.That(camera.ScreenToWorld(new Vector2(x, y)), Is.EqualTo(new Vector2(worldX, worldY)));
        Assert.That(camera.WorldToScreen(new Vector2(worldX, worldY)), Is.EqualTo(new Vector2(x, y)));

        var onScreen = Vector2.Transform(new Vector2(worldX, worldY), camera.Matrix);
        Assert.That(onScreen, Is.EqualTo(new Vector2(x / 400 - 1, y / 200 - 1)));
    }
}
