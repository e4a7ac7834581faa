using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;

namespace Quillmere.Engine.Tests.Widgets;

/// <summary>A stage of 2560 by 1440 pixels with a root, so that a unit is a pixel.</summary>
public abstract class WidgetTestBase
{
    protected TestStage Stage { get; private set; } = null!;

    protected UiRoot Root { get; private set; } = null!;

    [SetUp]
    public void MakeRoot()
    {
        Stage = new TestStage();
        Stage.Screen.Resize(2560, 1440);
        Root = Stage.AddObject("root").Add<UiRoot>();
    }

    [TearDown]
    public void End()
    {
        Assert.That(Stage.Errors, Is.Empty);
        Stage.Dispose();
    }

    protected T Add<T>(string name = "widget", SceneObject? parent = null, Action<T>? fill = null) where T : Component, new() =>
        new SceneObject(name, parent ?? Root.SceneObject) { Layer = UiRoot.UiLayer }.Add(fill);

    /// <summary>Where an object is in pixels.</summary>
    protected Vector2 PixelOf(SceneObject item) => Root.Camera.WorldToScreen(new Vector2(item.Position.X, item.Position.Y));

    /// <summary>The box of a widget as the design measures it: x and y of the upper left corner, width, height.</summary>
    protected (float X, float Y, float Width, float Height) BoxOf(Widget widget)
    {
        Stage.Step();
        var low = Root.SceneObject.ToLocal(widget.SceneObject.ToWorld(new Vector3(widget.Low, 0)));
        var high = Root.SceneObject.ToLocal(widget.SceneObject.ToWorld(new Vector3(widget.High, 0)));
        return (Round(low.X - Root.Low.X), Round(Root.High.Y - high.Y), Round(high.X - low.X), Round(high.Y - low.Y));

        static float Round(float value) => MathF.Round(value * 10) / 10;
    }
}
