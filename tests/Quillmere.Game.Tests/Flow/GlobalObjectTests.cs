/*
 * Checks the helpers in Globals that make scene objects or change and measure all that lies below
 * one. Start gives each test a new stage with an empty root, the tests hang sprites or areas below
 * it, and End disposes of the stage. Mistakes don't throw here but gather in the stage's Reported
 * list, so several tests also compare that list or its length.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;

namespace Quillmere.Tests.Flow;

public class GlobalObjectTests
{
    private GameStage _stage = null!;
    private SceneObject _root = null!;

    [SetUp]
    public void Start()
    {
        _stage = new GameStage();
        _root = _stage.AddObject();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void ATemplateIsMadeByNameAndAnUnknownOneIsReported()
    {
        var made = Globals.CreateFromPrefabAt("Root", new Vector3(1, 2, 3))!;
        Assert.That((made.Name, made.Position), Is.EqualTo(("Root", new Vector3(1, 2, 3))));
        Assert.That(_stage.Reported, Is.Empty);

        Assert.That(Globals.CreateFromPrefabAt("Nobody", Vector3.Zero), Is.Null);
        // One unknown name gives two reports in this order: first the lookup that fails, then the
        // creation that is handed null.
        Assert.That(_stage.Reported, Is.EqualTo(new[]
        {
            "Could not find a prefab to load with the name [Nobody]",
            "Trying to create from a prefab that is null! Oh Noes! (Yes, you are passing in NULL to a Globals::Create call)",
        }));
    }

    /// <summary>
    /// With -2, 0 and 5 the lowest order must rise to 1, so 3 is added to each: 1, 3 and 8. Orders
    /// that already start at 1 or above stay. CollapseToZ sets the orders to 0 and keeps the
    /// sequence as depth instead, where order 4 becomes a Z of -2.
    /// </summary>
    [TestCase(SortOrderTransferTypeID.RemapTo1AsMinimum, new[] { -2, 0, 5 }, new[] { 1, 3, 8 }, 0)]
    [TestCase(SortOrderTransferTypeID.RemapTo1AsMinimum, new[] { 3, 4 }, new[] { 3, 4 }, 0)]
    [TestCase(SortOrderTransferTypeID.CollapseToZ, new[] { 1, 4 }, new[] { 0, 0 }, -2)]
    [TestCase(SortOrderTransferTypeID.LeaveAlone, new[] { -2, 4 }, new[] { -2, 4 }, 0)]
    public void AChangeOfLayerKeepsTheOrder(SortOrderTransferTypeID transfer, int[] orders, int[] expected, float depthOfTheLast)
    {
        foreach (var order in orders)
            _stage.AddObject(parent: _root).Add<SpriteRenderer>(s => s.SortingOrder = order);
        // A hidden sprite has to be changed as well. In the first case it also holds the lowest
        // order, so leaving it out would shift the others wrongly.
        _root.Children[0].Active = false;

        Globals.SetSortingLayerOnAll(_root, "Effects", transfer);
        var sprites = _root.GetAllBelow<SpriteRenderer>(includeInactive: true);
        Assert.That(sprites.Select(s => s.SortingOrder), Is.EqualTo(expected));
        Assert.That(sprites.Select(s => s.SortingLayer), Is.All.EqualTo("Effects"));
        Assert.That(_root.Children[^1].Position.Z, Is.EqualTo(depthOfTheLast));
    }

    [Test]
    public void BoundsHoldAllActiveAreas()
    {
        _stage.AddObject(parent: _root).Add<BoxArea>(a => a.Size = new Vector2(2, 2));
        var second = _stage.AddObject(parent: _root);
        second.Position = new Vector3(5, 0, 0);
        second.Add<CircleArea>(a => a.Radius = 1);
        // The box reaches from -1 to 1 and the circle from 4 to 6, so the right edge is 6 and
        // falls to 1 once the circle is inactive.
        Assert.That(Globals.GetTotalColliderBounds(_root).Max.X, Is.EqualTo(6));

        second.Active = false;
        Assert.That(Globals.GetTotalColliderBounds(_root).Max.X, Is.EqualTo(1));
        // An inactive object gets bounds of size 1, while an active one without anything drawn
        // gets empty bounds. The whole test may leave only one report.
        Assert.That(Globals.GetTotalBounds(second).Size, Is.EqualTo(Vector3.One), "inactive");
        Assert.That(Globals.GetTotalBounds(_root), Is.EqualTo(default(Bounds)), "nothing to see");
        Assert.That(_stage.Reported, Has.Count.EqualTo(1));
    }

    [Test]
    public void ASilhouetteIsTakenBack()
    {
        var sprite = _root.Add<SpriteRenderer>();
        // The call returns the materials it replaced, and handing them to the same method undoes
        // the change. The last check asks for the very same instance, not an equal copy.
        var before = Globals.SetMaterialOnAll(_root, Globals.HSV_BLACK_Material, MaterialTypeID.SharedMaterial,
            MaterialTypeID.SharedMaterial);
        Assert.That(sprite.SharedMaterial.Value, Is.Zero);
        Globals.SetMaterialOnAll(_root, before!, MaterialTypeID.SharedMaterial, MaterialTypeID.SharedMaterial);
        Assert.That(sprite.SharedMaterial, Is.SameAs(Material.Plain));
    }

    [Test]
    public void PartsThatAreNoNumbersBecome0()
    {
        Assert.That(Globals.InfinityAndNaNCheck(new Vector3(1, 2, 3)), Is.EqualTo(new Vector3(1, 2, 3)));
        Assert.That(_stage.Reported, Is.Empty);
        // Each bad part becomes 0 by itself and the good one stays. Two bad parts in one vector
        // still make a single report.
        Assert.That(Globals.InfinityAndNaNCheck(new Vector3(float.NaN, 2, float.PositiveInfinity)), Is.EqualTo(new Vector3(0, 2, 0)));
        Assert.That(_stage.Reported, Has.Count.EqualTo(1));
    }
}
