/*
 * Tests how presses on the screen become calls to an object in the world. Begin puts an object
 * with a box and a Listener on the stage; the Listener writes each call into one string, which the
 * tests compare. The end of that string matters most, since it shows whether a tap followed the
 * release.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;

namespace Quillmere.Tests.Flow;

public class WorldTapTests
{
    /// <summary>
    /// The box lies under this point, while _beside is 400 pixels to its left and misses it.
    /// </summary>
    private static readonly Vector2 _middle = new(640, 360);
    private static readonly Vector2 _beside = new(240, 360);

    private GameStage _stage = null!;
    private Listener _thing = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new GameStage();
        PlayerHand.AddTo(_stage).isLocked = true;
        var thing = _stage.AddObject("thing");
        // Without an area the finger would have nothing to hit, and the Listener would hear
        // nothing.
        thing.Add<BoxArea>(area => area.Size = new Vector2(2, 2));
        _thing = thing.Add<Listener>();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void APressAndReleaseIsATapAndASecondOneADoubleTap()
    {
        _stage.Tap(_middle);
        Assert.That(_thing.Heard, Is.EqualTo("Held Released Tapped "));

        // Emptied so that only the second tap is compared.
        _thing.Heard = "";
        _stage.Tap(_middle);
        Assert.That(_thing.Heard, Does.EndWith("Released DoubleTapped "));
    }

    [Test]
    public void TwoTapsFarApartInTimeAreTwoTaps()
    {
        _stage.Tap(_middle);
        // Long enough that the next tap no longer pairs with the first.
        _stage.Run(seconds: 0.7f);
        _thing.Heard = "";
        _stage.Tap(_middle);
        Assert.That(_thing.Heard, Does.EndWith("Released Tapped "));
    }

    [Test]
    public void WhoeverHoldsTooLongOrMovesDoesNotTap()
    {
        _stage.Press(_middle);
        _stage.Run(seconds: 0.7f);
        _stage.Release(_middle);
        // Ending in "Released " proves that no "Tapped " came after it.
        Assert.That(_thing.Heard, Does.EndWith("Held Released "));

        // A pause, so that the drag is not taken together with the press before it.
        _stage.Run(seconds: 1);
        _thing.Heard = "";
        _stage.Drag(_middle, _middle + new Vector2(11, 0)); // more than a tenth of an inch
        Assert.That(_thing.Heard, Does.EndWith("Held Released "));
    }

    [Test]
    public void AFingerThatSlipsOffHasLetGo()
    {
        // The first drag starts on the object and ends beside it, the second the other way round.
        // Neither may count as a release on the object.
        _stage.Drag(_middle, _beside);
        _stage.Drag(_beside, _middle);
        Assert.That(_thing.Heard, Does.Not.Contain("Released").And.Not.Contain("Tapped"));
    }

    private sealed class Listener : Component, IGameObjectInputListener
    {
        /// <summary>
        /// Each word ends in a space, so the calls can be compared as one text in their order.
        /// </summary>
        public string Heard = "";

        public void On_GameObject_Tapped() => Heard += "Tapped ";

        public void On_GameObject_DoubleTapped() => Heard += "DoubleTapped ";

        public void On_GameObject_Held() => Heard += "Held ";

        public void On_GameObject_Released() => Heard += "Released ";

        /// <summary>
        /// Leaves no word, so hovering cannot disturb the compared texts.
        /// </summary>
        public void On_GameObject_Hovered() { }
    }
}
