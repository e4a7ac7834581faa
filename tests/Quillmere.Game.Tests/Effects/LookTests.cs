/*
 * Exercises the visual effects of an egg and a few bare scene objects on a simulated stage, and
 * checks what they leave behind in materials, angles, render queues, positions and active flags.
 * The stage and the egg come from the base class. Each test attaches an effect or calls a static
 * entry point, lets time pass with Step for a frame or Run for some seconds, and then reads the
 * state. Several tests go on to take away the target, widget or arrow that an effect depends on.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;

namespace Quillmere.Tests.Effects;

/// <summary>Flashes, facing, drawing order, flights to a target and pointer arrows.</summary>
public class LookTests : EggTests
{
    [Test]
    public void AFlashBurnsWhiteAndGivesEveryPictureItsColoursBack()
    {
        // Three kinds of picture flash together: one with its own material, one left on the plain
        // default and one that is additive. The first two are checked while they burn, and all
        // three must have their former material at the end.
        var (own, light) = (new Material { Hue = 0.25f, Value = 0.5f }, new Material { Additive = true });
        var body = _egg.SceneObject.Get<SpriteRenderer>()!;
        var hat = _stage.AddObject("Hat", _egg.SceneObject).Add<SpriteRenderer>();
        var glow = _stage.AddObject("Glow", _egg.SceneObject).Add<SpriteRenderer>(sprite => sprite.SharedMaterial = light);
        body.SharedMaterial = own;

        Flasher.FlashWhite(_egg);
        Assert.That((body.SharedMaterial.Value, hat.SharedMaterial.Value), Is.EqualTo((HSV.V_WHITE, HSV.V_WHITE)));
        _stage.Run(0.1f);
        Flasher.NudgeHue(_egg, flashAlso: true); // left out: it flashes already
        // The value is still at least 1 after 0.1 seconds, so the flash is still running here. Had
        // the nudge started it anew, the materials would not be back 0.1 seconds later.
        Assert.That(body.SharedMaterial.Value, Is.InRange(1, 9));
        _stage.Run(0.1f);

        Assert.That((body.SharedMaterial, hat.SharedMaterial, glow.SharedMaterial), Is.EqualTo((own, Material.Plain, light)));
        Assert.That(Flasher.IsFlashing(_egg.SceneObject), Is.False);
    }

    [TestCase(11, false)]
    [TestCase(12, true)]
    public void TheHatIsWornInDecember(int month, bool isWorn)
    {
        // The date is set before the hat exists, so the hat sees the tested month whenever it
        // first looks at the clock.
        _stage.Clock.SetUtcNow(new DateTime(2026, month, 20, 0, 0, 0, DateTimeKind.Utc));
        var hat = _stage.AddObject().Add<ChristmasHat>();
        _stage.Step();
        Assert.That(hat.SceneObject.Active, Is.EqualTo(isWorn));
    }

    [Test]
    public void ATintThatComesDuringAFlashStays()
    {
        var grey = new Material { Saturation = 0 };
        Flasher.FlashWhite(_egg);
        // The flash has put its own material on the sprite by now, and this replaces it. When the
        // flash ends it must notice that and not put back the material from before, which would
        // wipe out the tint.
        _egg.SceneObject.Get<SpriteRenderer>()!.SharedMaterial = grey;
        _stage.Run(0.5f);

        Assert.That(_egg.SceneObject.Get<SpriteRenderer>()!.SharedMaterial, Is.SameAs(grey));
    }

    [Test]
    public void ACreatureTurnsToWhereItGoesOrToItsTarget()
    {
        var facing = _egg.SceneObject.Add<Component_RotatesWithMovement>();
        _stage.Step();
        // A flip takes no more than 13 frames: after 6 the egg stands edge-on at 90 degrees, after
        // 7 more it has reached 180, which is facing right. The turn does not count as a departure
        // from the original local transform.
        Go(1, frames: 6);
        Assert.That(facing.InTheMiddleOfAFlip);
        Assert.That(_egg.SceneObject.Angles.Y, Is.EqualTo(90).Within(0.1));
        Go(1, frames: 7);
        Assert.That((facing.m_facing, _egg.SceneObject.Angles.Y, _egg.AtOriginalLocalTransform),
            Is.EqualTo((FacingDirectionID.Right, 180f, true)));

        facing.FlipTarget = _stage.Create("Egg");
        facing.FlipTarget.SetRootPosition(-50, 0);
        // The egg still moves right while its target lies far to the left at x = -50, so ending at
        // 0 degrees shows that a target outranks the direction of movement.
        Go(1, frames: 13);
        Assert.That((facing.m_facing, _egg.SceneObject.Angles.Y), Is.EqualTo((FacingDirectionID.Left, 0f)));

        facing.FlipTarget.DestroyDrawnObject_Immediate();
        facing.Enabled = false;
        Go(1, frames: 13);
        // The disabled component leaves the facing as it was although the egg moves right, and the
        // destroyed target reads as null without being cleared here.
        Assert.That((facing.m_facing, facing.FlipTarget), Is.EqualTo((FacingDirectionID.Left, default(DrawnObject))));

        void Go(float way, int frames)
        {
            for (; frames > 0; frames--)
            {
                // The move comes before the step, so each frame finds the egg 0.01 away from where
                // the last one left it.
                _egg.MoveRootPosition(new Vector2(way * 0.01f, 0));
                _stage.Step();
            }
        }
    }

    [Test]
    public void AnEffectStaysJustInFrontOfItsWidget()
    {
        var root = new SceneObject("Interface");
        root.Add<UiRoot>();
        var widget = new SceneObject("Panel", root).Add<ColourBox>();
        var sprites = new[] { _stage.AddObject().Add<SpriteRenderer>(), _stage.AddObject().Add<SpriteRenderer>() };
        sprites[0].SceneObject.Add<Component_RenderQueueModifier>().Init(widget, RenderQueueModifierID.FRONT);
        sprites[1].SceneObject.Add<Component_RenderQueueModifier>().Init(widget, RenderQueueModifierID.BACK);
        _stage.Run(0.1f);
        AssertFollows();

        // Each box goes in as the first sibling, which changes the drawing order around the
        // widget. The effects are measured against the widget's queue at that moment, so the test
        // does not depend on the numbers themselves.
        for (var i = 0; i < 3; i++)
            _stage.Post(() => new SceneObject("Behind", root) { SiblingIndex = 0 }.Add<ColourBox>());
        _stage.Step(); // in the same frame, or it blinks behind its widget
        AssertFollows();

        widget.SceneObject.Destroy();
        _stage.Run(0.1f);
        Assert.That(_stage.Errors, Is.Empty);

        void AssertFollows() => Assert.That(sprites.Select(sprite => sprite.Queue - widget.Queue), Is.EqualTo(new[] { 1, -1 }));
    }

    [Test]
    public void AThingBurstsOutAndIsDrawnToItsTarget()
    {
        var flight = _egg.SceneObject.Add<Component_BurstToTarget>();
        var target = _stage.AddObject();
        target.Position = new Vector3(4, 3, 50); // depth is no way to go
        flight.Init(target, Vector3.Zero);
        var frames = 0;
        // The cap of 300 ends the loop if the flight never arrives, and the range check below then
        // fails instead of the test hanging.
        for (; !flight.ReachedTarget() && frames < 300; frames++)
            _stage.Step();

        Assert.That(frames, Is.InRange(60, 200));
        Assert.That(Vector2.Distance(_egg.Position2D, new Vector2(4, 3)), Is.LessThan(0.12f));

        // Without its target it waits for another one.
        target.Destroy();
        // One step lets the flight notice the loss before its place is noted. From then on it must
        // stand still, and it no longer counts as having arrived.
        _stage.Step();
        var place = _egg.Position2D;
        _stage.Run(0.2f);
        Assert.That((_egg.Position2D, flight.ReachedTarget()), Is.EqualTo((place, false)));
        flight.SetNewTarget(_stage.AddObject());
        _stage.Run(0.2f);
        Assert.That(_egg.Position2D, Is.Not.EqualTo(place));
    }

    [Test]
    public void NothingCirclesRoundANearTargetForEver()
    {
        var target = _stage.AddObject();
        target.Position = new Vector3(1, 0, 0);
        for (var i = 0; i < 20; i++)
        {
            var flight = _stage.Create("Egg").SceneObject.Add<Component_BurstToTarget>();
            flight.Init(target, Vector3.Zero);
            var frames = 0;
            // A flight that keeps circling leaves the loop with frames at 120, which the assertion
            // rejects. The target is just 1 unit from the origin, and twenty flights are tried
            // rather than a single one.
            for (; !flight.ReachedTarget() && frames < 120; frames++)
                _stage.Step();
            Assert.That(frames, Is.LessThan(120));
        }
    }

    [Test]
    public void ArrowsAreShownByType()
    {
        // Arrows 0 and 1 share the type Friends and arrow 2 is a ShopButton; arrow 1 alone is set
        // to hide itself. Enabling a type shows its first arrow, not all of them, hence true,
        // false, true.
        var arrows = Enumerable.Range(0, 3)
            .Select(i => AddArrow(i < 2 ? HelpArrowTypeID.Friends : HelpArrowTypeID.ShopButton, hidesItself: i == 1)).ToArray();
        BouncingArrow.Enable(HelpArrowTypeID.Friends);
        BouncingArrow.Enable(HelpArrowTypeID.ShopButton);
        Assert.That(Shown(), Is.EqualTo(new[] { true, false, true }));

        _stage.Run(5.1f);
        Assert.That(Shown(), Is.EqualTo(new[] { false, false, true }), "the second hides all of its type");

        // With arrow 0 gone, enabling the type must pass over it and show arrow 1 instead.
        arrows[0].SceneObject.DestroyNow();
        BouncingArrow.Enable(HelpArrowTypeID.Friends);
        Assert.That(Shown(), Is.EqualTo(new[] { false, true, true }));

        // The cleanup forgets the registered arrows without hiding them, so the Disable that
        // follows finds none and the shop arrow stays visible.
        BouncingArrow.SceneExitCleanup();
        BouncingArrow.Disable(HelpArrowTypeID.ShopButton);
        Assert.That(Shown(), Is.EqualTo(new[] { false, true, true }), "arrows of another scene");

        bool[] Shown() => [.. arrows.Select(arrow => arrow.ArrowObj.Active)];

        BouncingArrow AddArrow(HelpArrowTypeID type, bool hidesItself)
        {
            var place = _stage.AddObject();
            var seen = _stage.AddObject("Arrow", place);
            seen.Active = false;
            return place.Add<BouncingArrow>(arrow => (arrow.ArrowType, arrow.ArrowObj, arrow.Activeotumatic) = (type, seen, hidesItself));
        }
    }
}
