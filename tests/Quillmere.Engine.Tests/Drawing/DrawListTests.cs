/*
 * Checks in which order a stage puts its renderers into the draw list, and how groups, cameras,
 * fading, clipping and materials change the result. The set-up gives each test a new stage with
 * one camera. Add makes a square and stores its number in the red byte of its colour; Drawn steps
 * the stage and reads the numbers back from every fourth vertex, as a quad has four. Tests that
 * look at the vertices directly have to call Step themselves after a change.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Drawing;

/// <summary>Each renderer here draws a square of side 1 whose colour tells which one it is.</summary>
public class DrawListTests
{
    private TestStage _stage = null!;
    private CameraView _camera = null!;

    [SetUp]
    public void MakeAStage()
    {
        _stage = new TestStage();
        _camera = _stage.AddObject("camera").Add<CameraView>();
    }

    [TearDown]
    public void EndTheStage() => _stage.Dispose();

    [Test]
    public void QueueThenLayerThenOrderThenDepthThenCreationDecide()
    {
        // Larger z is drawn earlier: 5 at z 3 precedes 6 and 7 at z 0, which keep their order of
        // creation, and 4 at z -1 follows. Squares 8 and 9 have the smallest z and yet come first,
        // because sorting order and queue outrank depth.
        Add(1, r => r.Queue = 1);
        Add(2, r => r.SortingLayer = "Flying Objects");
        Add(3, r => r.SortingOrder = 1);
        Add(4, z: -1);
        Add(5, z: 3);
        Add(6);
        Add(7);
        Add(8, r => r.SortingOrder = -5, z: -9);
        Add(9, r => r.Queue = -1, z: -9);

        Assert.That(Drawn(), Is.EqualTo(new[] { 9, 8, 5, 6, 7, 4, 3, 2, 1 }));
    }

    [Test]
    public void WhatMovesChangesPlacesWithOthers()
    {
        var renderers = Enumerable.Range(1, 50).Select(n => Add(n, z: n)).ToArray();
        Assert.That(Drawn(), Is.EqualTo(Enumerable.Range(1, 50).Reverse()));

        // Indices are one less than numbers: number 10 goes to z 60 and so behind all others, 50
        // is switched off and 49 destroyed. Below, 50 returns with its old z and is the farthest
        // again, while 10 is disabled.
        renderers[9].SceneObject.Position = new Vector3(0, 0, 60);
        renderers[49].SceneObject.Active = false;
        renderers[48].SceneObject.Destroy();
        _stage.Step();
        Assert.That(Drawn(), Is.EqualTo(Enumerable.Range(1, 48).Reverse().Where(n => n != 10).Prepend(10)));

        renderers[49].SceneObject.Active = true;
        renderers[9].Enabled = false;
        Assert.That(Drawn(), Is.EqualTo(Enumerable.Range(1, 48).Reverse().Where(n => n != 10).Prepend(50)));
    }

    [Test]
    public void AGroupStaysTogether()
    {
        var group = _stage.AddObject("group");
        group.Add<SortingGroup>();
        group.Position = new Vector3(0, 0, 2);
        // The group counts as one thing at its own z of 2, so it lies between 4 at z 3 and 3 at z
        // 1; the orders 5 and -5 decide only inside it. Once the SortingGroup is destroyed they
        // count against all squares, which puts 2 first and 1 last.
        Add(1, r => r.SortingOrder = 5, parent: group);
        Add(2, r => r.SortingOrder = -5, parent: group);
        Add(3, z: 1);
        Add(4, z: 3);
        Assert.That(Drawn(), Is.EqualTo(new[] { 4, 2, 1, 3 }));

        group.Get<SortingGroup>()!.Destroy();
        _stage.Step();
        Assert.That(Drawn(), Is.EqualTo(new[] { 2, 4, 3, 1 }));
    }

    [Test]
    public void EachCameraShowsItsLayers()
    {
        Add(1).SceneObject.Layer = 5;
        Add(2);
        // This camera shows only layer 5 and thus square 1. The second shows only layer 0, and its
        // order of -1 puts its pass first. Passes count in quads: each has one, starting at 0 and
        // 1.
        _camera.CullingMask = 1 << 5;
        _stage.AddObject("world").Add<CameraView>(c => (c.CullingMask, c.Order) = (1, -1));

        Assert.That(Drawn(), Is.EqualTo(new[] { 2, 1 }));
        Assert.That(_stage.Drawing.Passes.Select(p => (p.First, p.Count)), Is.EqualTo(new[] { (0, 1), (1, 1) }));
    }

    [Test]
    public void WhatTwoCamerasShowMovesInBoth()
    {
        var (shared, other) = (Add(1), Add(2, z: 1));
        // Both cameras show layer 1, so square 1 is in the list twice: once among what the first
        // camera shows and once alone at the end.
        shared.SceneObject.Layer = 1;
        _stage.AddObject("second").Add<CameraView>(c => c.CullingMask = 1 << 1);
        Assert.That(Drawn(), Is.EqualTo(new[] { 2, 1, 1 }));

        other.SceneObject.Position = new Vector3(0, 0, -1);
        Assert.That(Drawn(), Is.EqualTo(new[] { 1, 2, 1 }));

        shared.SceneObject.Position = new Vector3(7, 0, 0);
        _stage.Step();
        // Vertices 0 and 8 begin the first and third quad, which are the two copies of square 1.
        // Its left edge lies at 7 - 0.5 = 6.5 in both.
        Assert.That((_stage.Drawing.Vertices[0].Position.X, _stage.Drawing.Vertices[8].Position.X), Is.EqualTo((6.5f, 6.5f)));
    }

    /// <summary>The list keeps most of its buffer from frame to frame; here it must look as if made anew in each.</summary>
    [Test]
    public void AfterAnyChangesTheListIsAsIfMadeAnew()
    {
        // A fixed seed repeats the same changes in each run, so a failing frame can be reached
        // again.
        var random = new Random(1);
        var group = _stage.AddObject("group");
        var squares = Enumerable.Range(1, 40).Select(n => Add(n)).ToArray();
        var second = _stage.AddObject("second").Add<CameraView>(c => (c.CullingMask, c.Order) = (2, 1));
        for (var frame = 0; frame < 500; frame++)
        {
            // Zero to three changes a frame, so frames in which no square changes are covered too.
            for (var changes = random.Next(4); changes > 0; changes--)
                Change(squares[random.Next(squares.Length)]);
            if (random.Next(20) == 0)
                second.CullingMask = random.Next(4);
            if (random.Next(20) == 0)
                _camera.Enabled = !_camera.Enabled;
            _stage.Step();

            var expected = Expected(_camera).Concat(Expected(second)).ToArray();
            // The first vertex of a quad is at its left edge; half a side more gives the x of the
            // object, which Expected returns.
            var drawn = _stage.Drawing.Vertices.ToArray().Where((_, i) => i % 4 == 0)
                .Select(v => ((int)(v.Colour & 0xff), v.Position.X + .5f));
            Assert.That(drawn, Is.EqualTo(expected), $"frame {frame}");
        }

        void Change(Square square)
        {
            var holder = square.SceneObject;
            switch (random.Next(7))
            {
                case 0: holder.Position = new Vector3(random.Next(99), 0, holder.Position.Z); break;
                // Only five depths for forty squares make ties frequent, so the order of creation
                // matters often. The case above keeps z and moves a square without changing its
                // rank.
                case 1: holder.Position = new Vector3(random.Next(99), 0, random.Next(5)); break;
                case 2: square.SortingOrder = random.Next(3); break;
                case 3: holder.Active = !holder.Active; break;
                case 4: holder.Layer = random.Next(2); break;
                case 5: square.Opacity = random.Next(2); break;
                case 6: holder.SetParent(holder.Parent is null ? group : null); break;
            }
        }

        // Works out the list the slow way from the present state. OrderBy is stable and squares is
        // in order of creation, so ties fall as they do in the draw list.
        IEnumerable<(int, float)> Expected(CameraView camera) => squares
            .Where(s => camera.IsLive && s.IsLive && s.Opacity > 0 && camera.Shows(s.SceneObject))
            .OrderBy(s => s.SortingOrder).ThenByDescending(s => s.SceneObject.Position.Z)
            .Select(s => ((int)MathF.Round(s.Colour.R * 255), s.SceneObject.Position.X));
    }

    [Test]
    public void AWidgetFadesWhatLiesBelowIt()
    {
        var root = _stage.AddObject("dialog");
        var child = Add(2, parent: root);
        _stage.Step();
        // The fading parent is added after the child has been drawn, so the child has to notice a
        // new ancestor. The child was created first and at equal depth owns vertex 0.
        var dialog = root.Add<Square>(s => s.Fades = true);
        _stage.Step();

        dialog.Opacity = .5f;
        child.Opacity = .5f;
        _stage.Step();
        // The top byte is the opacity: 0.5 * 0.5 * 255 is 63.75, rounded to 64. Without the
        // parent, 127.5 becomes 128.
        Assert.That(_stage.Drawing.Vertices[0].Colour >> 24, Is.EqualTo(64));

        child.SceneObject.SetParent(null);
        _stage.Step();
        Assert.That(_stage.Drawing.Vertices[0].Colour >> 24, Is.EqualTo(128));
    }

    [TestCase(0, 1, 1)]
    [TestCase(.75f, 1, .75f)]
    [TestCase(2, 0, 0)]
    public void AClipAreaCutsWhatLeavesIt(float moved, int quads, float width)
    {
        var panel = _stage.AddObject("panel");
        // The right edge of the area is at x = 1. A square moved by 0.75 spans 0.25 to 1.25 and
        // keeps a width of 0.75; moved by 2 it begins at 1.5 and leaves no quad, so DefaultIfEmpty
        // supplies a 0 for Max and Min.
        panel.Add<ClipArea>(a => a.Set(new Vector2(-2, -2), new Vector2(1, 2)));
        var renderer = Add(1, parent: panel);
        _stage.Step();
        renderer.SceneObject.Position = new Vector3(moved, 0, 0);
        _stage.Step();

        Assert.That(_stage.Drawing.QuadCount, Is.EqualTo(quads));
        var xs = _stage.Drawing.Vertices.ToArray().Select(v => v.Position.X).DefaultIfEmpty().ToArray();
        Assert.That(xs.Max() - xs.Min(), Is.EqualTo(width).Within(.001));
    }

    [Test]
    public void TheFirstReadOfTheOwnMaterialCopiesTheSharedOne()
    {
        var shared = new Material { Hue = .5f };
        var (one, two) = (Add(1), Add(2));
        one.SharedMaterial = two.SharedMaterial = shared;
        _stage.Step();

        // Reading Material gives this renderer a copy of its own, so the change does not reach the
        // other one, and the later change of the shared material does not reach the copy.
        one.Material.Saturation = 0;
        shared.Value = 0;
        _stage.Step();

        Assert.That(one.Material.Hue, Is.EqualTo(.5f));
        Assert.That(_stage.Drawing.Vertices[0].Tone, Is.EqualTo(0x00800080));
        Assert.That(_stage.Drawing.Vertices[4].Tone, Is.EqualTo(0x00008080));
    }

    [Test]
    public void AMovingBoardAllocatesNothing()
    {
        var squares = Enumerable.Range(1, 200).Select(n => Add(n, z: n)).ToArray();
        // A first round lets buffers grow to the size they need; only the second, with the same
        // moves, is measured.
        Move(frames: 50);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Move(frames: 50);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);

        void Move(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                // Each frame moves every third square, so three frames reach them all. As 7 and
                // 200 share no factor, i * 7 % 200 gives each square a depth of its own.
                for (var i = frame % 3; i < squares.Length; i += 3)
                    squares[i].SceneObject.Position = new Vector3(frame, i, i * 7 % 200);
                _stage.Step();
            }
        }
    }

    [Test]
    public void BoundsAreKnownWhileTheObjectIsInactive()
    {
        var parent = _stage.AddObject("parent");
        parent.Active = false;
        var renderer = Add(1, parent: parent);
        renderer.SceneObject.LocalScale = new Vector3(-2, 3, 1);
        parent.Position = new Vector3(10, 20, 5);

        // The negative scale must still give a positive size of 2. No step has run, so the bounds
        // have to follow the parent's move when they are read.
        Assert.That(renderer.Bounds, Is.EqualTo(Bounds.Around(new Vector3(10, 20, 5), new Vector3(2, 3, 0))));
    }

    [Test]
    public void AFailingRendererLeavesTheOthersAlone()
    {
        Add(1).Fails = true;
        Add(2);

        // Drawn steps the stage once, hence exactly one error.
        Assert.That(Drawn(), Is.EqualTo(new[] { 2 }));
        Assert.That(_stage.Errors, Has.Count.EqualTo(1));
    }

    private Square Add(int number, Action<Square>? fill = null, float z = 0, SceneObject? parent = null)
    {
        var holder = _stage.AddObject("square", parent);
        // The depth is relative to the parent: 0 below a group at z 2 means a depth of 2.
        holder.LocalPosition = new Vector3(0, 0, z);
        return holder.Add<Square>(s =>
        {
            // Dividing by 255 makes the red byte equal to the number, which must therefore stay
            // within 1 to 255.
            s.Colour = new Colour(number / 255f, 0, 0);
            fill?.Invoke(s);
        });
    }

    /// <summary>The numbers of all squares on the screen, from back to front.</summary>
    private int[] Drawn()
    {
        _stage.Step();
        return _stage.Drawing.Vertices.ToArray().Where((_, i) => i % 4 == 0).Select(v => (int)(v.Colour & 0xff)).ToArray();
    }

    private sealed class Square : Renderer
    {
        public bool Fades { get; set; }

        public bool Fails { get; set; }

        protected override bool FadesBelow => Fades;

        protected override void Draw(Quads quads)
        {
            if (Fails)
                throw new InvalidOperationException("This one fails.");
            // The quad itself is white, so the colour that reaches the vertices is the renderer's
            // own.
            quads.Add(default, -.5f, -.5f, .5f, .5f, Colour.White);
        }
    }
}
