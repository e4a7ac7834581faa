/*
 * Checks which areas are found at a point of the world, and in which order. Each test places
 * objects with box or circle areas on a fresh stage and asks its Picking either for the first hit
 * or, through NamesAt, for the whole list. No frame is stepped between a change and the question,
 * so moves and switches have to count at once.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Inputs;

public class PickingTests
{
    private TestStage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new TestStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheNearestAreaIsFoundFirst()
    {
        Add("back", 5).Add<CircleArea>(a => a.Radius = 2);
        var front = Add("front", 1);
        front.Add<BoxArea>(a => a.Size = new Vector2(2, 2));
        Add("middle", 3).Add<BoxArea>(a => a.Size = new Vector2(4, 4));

        // (0.9, 0.9) is 1.27 from the middle and lies in all three shapes. (1.9, 1.9) is 2.69
        // away, beyond the radius of 2, but within the 4 by 4 box, which reaches to 2.
        Assert.That(NamesAt(0.9f, 0.9f), Is.EqualTo(new[] { "front", "middle", "back" }));
        Assert.That(NamesAt(1.9f, 1.9f), Is.EqualTo(new[] { "middle" }), "outside the circle");
        Assert.That(_stage.Picking.First(Vector2.Zero)?.SceneObject, Is.EqualTo(front));

        // A lower z is nearer: at 4 the front box falls behind the middle one at 3.
        front.LocalPosition = new Vector3(0, 0, 4);
        Assert.That(_stage.Picking.First(Vector2.Zero)?.SceneObject.Name, Is.EqualTo("middle"), "it moved back");
    }

    [Test]
    public void ShapesFollowPlaceAngleAndScale()
    {
        var parent = Add("parent", 0);
        parent.LocalScale = new Vector3(2, 2, 1);
        var bar = _stage.AddObject("bar", parent);
        bar.LocalAngles = new Vector3(0, 180, 90);
        // The box spans x from 0 to 6 in its own space. The turn by 90 about z comes first and
        // stands it upright, the half turn about y then leaves its height alone, and the parent
        // doubles it: y from 0 to 12, centre 6, width 2. The other order of turns would put the
        // centre at -6.
        var area = bar.Add<BoxArea>(a => (a.Size, a.Centre) = (new Vector2(6, 1), new Vector2(3, 0)));

        Assert.That(NamesAt(0, 11), Is.EqualTo(new[] { "bar" }));
        Assert.That(NamesAt(11, 0), Is.Empty);
        Assert.That(area.Bounds.Size.X, Is.EqualTo(2).Within(1e-4));
        Assert.That(area.Bounds.Centre.Y, Is.EqualTo(6).Within(1e-4));
    }

    [Test]
    public void WhatIsOffOrOnAnotherLayerIsNotFound()
    {
        var item = Add("item", 0);
        var area = item.Add<BoxArea>();
        item.Layer = 5;
        Assert.That(_stage.Picking.First(Vector2.Zero, 1 << 5), Is.Not.Null);
        Assert.That(_stage.Picking.First(Vector2.Zero, ~(1 << 5)), Is.Null);

        area.Enabled = false;
        Assert.That(_stage.Picking.First(Vector2.Zero), Is.Null);

        // Switched on again first, so that only the inactive object can explain the miss.
        area.Enabled = true;
        item.Active = false;
        Assert.That(_stage.Picking.First(Vector2.Zero), Is.Null);
    }

    private SceneObject Add(string name, float z)
    {
        var item = _stage.AddObject(name);
        item.LocalPosition = new Vector3(0, 0, z);
        return item;
    }

    private List<string> NamesAt(float x, float y)
    {
        // The order of the hits is kept, so callers can check it along with the names.
        List<Area> hits = [];
        _stage.Picking.Collect(new Vector2(x, y), hits);
        return hits.ConvertAll(hit => hit.SceneObject.Name);
    }
}
