/*
 * Checks scenery that moves by itself: layers that follow the camera or the tilt of the device,
 * things that answer touch or the gyroscope, a snow globe, and props driven by switches. Each test
 * builds its own stage and disposes of it at the end. It then changes one input, such as the
 * camera's position, the tilt or a public switch, lets frames pass and reads positions, scales and
 * colours. Components read their inputs while the stage steps, so a change needs at least one
 * frame to show, except where a test checks an immediate answer.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Devices;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Tests.Flow;

namespace Quillmere.Tests.Effects;

/// <summary>What moves with the camera, with the device, or by the script of a film.</summary>
public class SceneryTests
{
    [TestCase(ParallaxLayer.ParallaxTypeID.Background, 5)]
    [TestCase(ParallaxLayer.ParallaxTypeID.Foreground, -5)]
    public void ALayerTakesItsShareOfTheCamerasWay(ParallaxLayer.ParallaxTypeID type, float shift)
    {
        using var stage = new GameStage();
        var (camera, layer) = (PlayerHand.AddTo(stage), stage.AddObject());
        // The camera goes 10 to the right of the origin point and the factor is 0.5, so the layer
        // shifts by 5, with the sign given by its type. The camera also goes up by 4, but m_lockY
        // keeps the layer at y = 0.
        layer.Add<ParallaxLayer>(c => (c.m_cameraOriginPoint, c.m_parallaxType, c.m_movementFactor, c.m_lockY) =
            (stage.AddObject(), type, 0.5f, true));
        camera.SceneObject.Position = new Vector3(10, 4, -10);
        stage.Run(seconds: 0.1f);

        Assert.That(layer.Position, Is.EqualTo(new Vector3(shift, 0, 0)));
    }

    [TestCase(false, 64)]
    [TestCase(true, 0)]
    public void AChildThatFallsBehindComesRoundUnlessALimitForbidsIt(bool isLimited, float x)
    {
        using var stage = new GameStage();
        var (camera, layer) = (PlayerHand.AddTo(stage), stage.AddObject());
        var first = stage.AddObject("first", layer);
        stage.AddObject("last", layer).Position = new Vector3(20, 0, 0);
        // With the camera at 56 the first child, at 0, has fallen behind and comes round to 64,
        // past the last one at 20. The camera and the new place both lie beyond the right limit of
        // 50, so in the limited case the child stays at 0.
        layer.Add<ParallaxLayer>(c => (c.m_cameraOriginPoint, c.m_wrapX, c.m_limitWrappingToRegionX, c.m_wrapLimitRight) =
            (layer, true, isLimited, 50));
        (camera.bounds, camera.SceneObject.Position) = (Bounds.Around(default, new Vector3(200)), new Vector3(56, 0, -10));
        stage.Run(seconds: 0.1f);

        Assert.That(first.Position.X, Is.EqualTo(x));
    }

    [Test]
    public void TiltCountsFromWhereTheCameraCameToRest()
    {
        using var stage = new GameStage();
        var (camera, layer) = (PlayerHand.AddTo(stage), stage.AddObject());
        layer.Add<AccelerometerParallaxLayer>(c => c.m_acclerometerSensitivity = 2);
        stage.Input.Tilt = new Vector3(0.5f, 0, 0);
        // During this second the tilt of 0.5 becomes the zero from which later tilts are measured.
        stage.Run(seconds: 1);
        stage.Input.Tilt = new Vector3(0.75f, -3, 0);
        stage.Run(seconds: 1);
        // Along x the tilt changed by 0.25, which a sensitivity of 2 turns into 0.5. Along y a
        // change of -3 would give -6, but the shift is held at -2.
        Assert.That(layer.Position, Is.EqualTo(new Vector3(0.5f, -2, 0)));

        // Moving the camera makes the present tilt the new zero, so the layer returns to its place
        // although the device is still tilted.
        camera.SceneObject.Position += Vector3.UnitY;
        stage.Run(seconds: 1);
        Assert.That(layer.Position.Length(), Is.LessThan(0.001f));
    }

    [Test]
    public void ATouchedThingGrowsAndShrinksBack()
    {
        using var stage = new GameStage();
        var thing = stage.AddObject().Add<GameObjectTouchScale>();
        // The loop's increment also steps the stage, so a press is renewed before every frame, as
        // with a finger that stays down.
        for (var i = 0; i < 30; i++, stage.Step())
            thing.Pressed();
        Assert.That(thing.SceneObject.LocalScale.X, Is.EqualTo(1.35f).Within(0.001f));

        // Hovering sets its scale within the call; no step runs before the check.
        thing.Hovered();
        Assert.That(thing.SceneObject.LocalScale.X, Is.EqualTo(1.16f).Within(0.001f));

        stage.Run(seconds: 0.5f);
        // Once nothing touches it any more, the thing returns to exactly its normal size and
        // switches itself off.
        Assert.That((thing.SceneObject.LocalScale, thing.Enabled), Is.EqualTo((Vector3.One, false)));
    }

    [Test]
    public void TurningTheDeviceDriftsThingsAndReflectionsWhereItHasAGyroscope()
    {
        using var stage = new GameStage();
        var unmoved = stage.AddObject().Add<GyroscopeEffect_TransformMovement>();
        // This step starts the first drifter while the device without a gyroscope is still in
        // place, so it must stay still even after the device is exchanged.
        stage.Step();
        var device = new TurningDevice();
        Device.Current = device;
        var drifter = stage.AddObject().Add<GyroscopeEffect_TransformMovement>().SceneObject;
        var glass = stage.AddObject().Add<TiledImage>();
        stage.AddObject().Add<GyroReflectionOffsetController>().InitTextures([glass.SceneObject]);
        for (var i = 0; i < 30; i++)
            stage.Step();

        // The device turns at a constant rate for 30 frames. The reflection's offset is a fiftieth
        // of the drifter's way, with the opposite sign: 28.65 / 50 = 0.573.
        Assert.That((drifter.Position.X, glass.Offset.X, unmoved.SceneObject.Position.X), Is.EqualTo((-28.65f, 0.573f, 0f)).Within(0.01f));

        drifter.Active = false;
        Assert.That(device.IsOn, Is.False);
        // Switching the drifter off also turned off the gyroscope. Switching it on again starts
        // the sensor and begins the drift from zero, not from the old place.
        drifter.Active = true;
        Assert.That((drifter.Position, device.IsOn), Is.EqualTo((Vector3.Zero, true)));
    }

    [Test]
    public void AMovedGlobeIsShakenEveryOtherFrameAndKeepsItsSnow()
    {
        using var stage = new GameStage();
        var globe = stage.AddObject();
        var (left, right) = (stage.AddObject("left", globe), stage.AddObject("right", globe));
        (left.LocalPosition, right.LocalPosition) = (new Vector3(-50, 0, 0), new Vector3(50, 0, 0));
        var snow = globe.Add<SnowGlobeSnowSystem>(c => (c.m_sideMarker_left, c.m_sideMarker_right) = (left, right));
        var flake = stage.AddObject("flake", globe).Add<SnowGlobeSnowParticle>();
        // One step without movement comes first, so that frame 1 of the loop is the first in which
        // the globe has moved.
        stage.Step();

        for (var frame = 1; frame <= 200; frame++)
        {
            globe.Position += new Vector3(0.03f, 0, 0);
            stage.Step();
            // The globe moves in every frame but reports a shake on the even ones only. The flake
            // must stay within 50 of the centre, the distance of the side markers.
            Assert.That((snow.WasShaken, flake.LocalPosition.Length() < 50), Is.EqualTo((frame % 2 == 0, true)), $"frame {frame}");
        }

        // A flake that never moved would pass the distance check as well, so this makes sure that
        // the shaking reached it.
        Assert.That(flake.LocalPosition, Is.Not.EqualTo(Vector2.Zero));
    }

    [Test]
    public void APropAnswersItsSwitchesAndComesToRest()
    {
        using var stage = new GameStage();
        var sprite = stage.AddObject().Add<SpriteRenderer>();
        var prop = sprite.SceneObject.Add<RunAnimationItem>();
        (prop._animatMove, prop._active) = (false, false);
        stage.Run(seconds: 0.15f);
        // Caught in mid-movement: clearing _animatMove has lifted the prop, and clearing _active
        // has its colour on the way to the hidden one.
        Assert.That(prop.SceneObject.Position.Y, Is.GreaterThan(0.2f));
        Assert.That(sprite.Colour.G, Is.InRange(0.01f, 0.5f));

        stage.Run(seconds: 1);
        Assert.That((prop.SceneObject.Position, prop.SceneObject.LocalScale, sprite.Colour),
            Is.EqualTo((Vector3.Zero, Vector3.One, prop._hideColor)));
    }

    [Test]
    public void AFilmTakesItsPropsAwayOneAfterTheOtherAndDimsItsGround()
    {
        using var stage = new GameStage();
        RunAnimationItem[] props = [stage.AddObject().Add<RunAnimationItem>(), stage.AddObject().Add<RunAnimationItem>()];
        var face = stage.AddObject().Add<SpriteRenderer>();
        var ground = face.SceneObject.Add<ChangeColorZamin>(c => (c._sprite, c._ShowColor, c._hideColor) =
            (face, Colour.White, new Colour(0, 0, 0.2f)));
        stage.Step();
        // The props shrink in the order of the array. After 0.3 seconds the first is gone and the
        // second has not begun; after 0.9 both are gone.
        stage.AddObject().Add<ActiveObjectByAnimation>(c => (c.allRunAnimationItem, c.SpeedScaleAll) = (props, 0.5f)).ScaleDownAll();
        ground._active = false;
        stage.Run(seconds: 0.3f);
        Assert.That((props[0].SceneObject.LocalScale.X, props[1].SceneObject.LocalScale.X, face.Colour.R), Is.EqualTo((0f, 1f, 0f)));
        // The colour channels do not arrive together: red is already at 0 while blue is still
        // above its final 0.2.
        Assert.That(face.Colour.B, Is.InRange(0.3f, 0.9f));

        stage.Run(seconds: 0.6f);
        Assert.That((props[1].SceneObject.LocalScale.X, face.Colour), Is.EqualTo((0f, ground._hideColor)));
    }

    /// <summary>
    /// A device that is its own gyroscope and turns steadily about the y axis. IsOn can be set, so
    /// the components can switch the sensor and the test can see whether they did.
    /// </summary>
    private sealed class TurningDevice : Device, IGyroscope
    {
        public override IGyroscope Gyroscope => this;

        public bool IsOn { get; set; }

        public Vector3 RotationRate => Vector3.UnitY;

        public Vector3 Attitude => Vector3.Zero;
    }
}
