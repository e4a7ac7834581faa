/*
 * Puts fingers, mouse and wheel to a game camera and checks where it stands and how much it shows.
 * Begin builds a new stage and camera before each test and End disposes of the stage, so no test
 * goes on from another's view. A test feeds input or asks for a glide, lets frames pass with Run
 * or Step, then reads the outcome. The place comes from the static CameraManager, the zoom and
 * state from _camera, so both must belong to the same stage.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Tests.Flow;

public class CameraTests
{
    /// <summary>
    /// The expected numbers rest on a screen twice this size, 1280 by 720, with y growing upwards.
    /// </summary>
    private static readonly Vector2 _middle = new(640, 360);

    private GameStage _stage = null!;
    private CameraManager _camera = null!;

    private static Vector2 Place => CameraManager.Position2D;

    [SetUp]
    public void Begin()
    {
        _stage = new GameStage();
        _camera = PlayerHand.AddTo(_stage);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheGroundStaysUnderTheFingerThatDragsIt()
    {
        _stage.Press(_middle);
        _stage.MoveFinger(_middle + new Vector2(16, 0)); // 0.15 inch and more begin the drag
        _stage.MoveFinger(_middle + new Vector2(16, 0));
        // Read only once the drag has begun, so the pixels spent on the threshold don't enter the
        // comparison.
        var ground = CameraManager.Camera!.ScreenToWorld(_middle + new Vector2(16, 0));

        var end = _middle + new Vector2(176, -80);
        _stage.MoveFinger(end);

        Assert.That(Vector2.Distance(CameraManager.Camera.ScreenToWorld(end), ground), Is.LessThan(0.001f));
        Assert.That(_camera.CameraBeingDragged());
    }

    [Test]
    public void LetGoTheGroundGlidesOnAndComesToRest()
    {
        _camera.residualDragTime = 0.5f;
        // A drag to the left takes the camera to the right, so the place must grow in X after the
        // release too.
        _stage.Drag(_middle, _middle - new Vector2(160, 0), seconds: 0.1f);
        var released = Place.X;

        _stage.Run(seconds: 0.6f);
        var rest = Place.X;
        // The first run outlasts the 0.5 seconds of residual drag. This second one shows that
        // nothing moves any more, which is why the places are compared exactly.
        _stage.Run(seconds: 0.5f);

        Assert.That(rest, Is.GreaterThan(released + 0.5f));
        Assert.That((_camera.State, Place.X), Is.EqualTo((CameraStateID.Idle, rest)));
    }

    [Test]
    public void ALockedCameraFollowsNeitherFingerNorThing()
    {
        _camera.isLocked = true;
        _stage.Drag(_middle, _middle - new Vector2(160, 0));
        _camera.SetFollowTarget(null, useGlide: true);
        // The mouse is off the middle, where a zoom to the pointer would shift an unlocked camera.
        // The lock holds the place but not the zoom, which must still fall below 4.5.
        _stage.Input.FeedMouse(new Vector2(900, 500));
        _stage.Input.FeedWheel(2);
        _stage.Run(seconds: 0.5f);
        Assert.That((Place, _camera.Zoom < 4.5f), Is.EqualTo((Vector2.Zero, true)));
        Assert.That(_stage.Reported, Is.Empty);
    }

    [Test]
    public void TheWheelZoomsToWhatTheMousePointsAt()
    {
        var pointer = new Vector2(900, 500);
        _stage.Input.FeedMouse(pointer);
        _stage.Step();
        var under = CameraManager.Camera!.ScreenToWorld(pointer);

        _stage.Input.FeedWheel(2);
        _stage.Run(seconds: 0.5f);

        // Two notches inwards take the zoom from 4.5 to about 3.51. Fifty outwards run into the
        // upper limit, so 12 is met exactly.
        Assert.That(_camera.Zoom, Is.EqualTo(4.5f * 0.78f).Within(0.05f));
        Assert.That(Vector2.Distance(CameraManager.Camera.ScreenToWorld(pointer), under), Is.LessThan(0.001f));

        _stage.Input.FeedWheel(-50);
        _stage.Run(seconds: 0.5f);
        Assert.That(_camera.Zoom, Is.EqualTo(12));
    }

    [Test]
    public void TwoFingersThatGoApartZoomIn()
    {
        // The fingers start 200 pixels apart and end 300 apart.
        _stage.Press(new Vector2(540, 360), finger: 0);
        _stage.Press(new Vector2(740, 360), finger: 1);
        _stage.MoveFinger(new Vector2(840, 360), finger: 1);

        // 100 pixels of a mean screen side of 1000, times 2.5, take 30 % off the height that is shown.
        Assert.That(_camera.Zoom, Is.EqualTo(4.5f * 0.7f).Within(0.001f));
    }

    [Test]
    public void ACameraOutsideItsBoundsComesBackAndGivesItsGoalUp()
    {
        // The goal lies far beyond the bounds, which hold the camera at 20. Idle shows that it no
        // longer strives for 100.
        _camera.SwoopTo(100, 0);
        _stage.Run(seconds: 2);
        Assert.That(_camera.State, Is.EqualTo(CameraStateID.Idle));
        Assert.That(Place.X, Is.EqualTo(20).Within(0.01f));
    }

    [Test]
    public void AGlideEndsInTheMiddleOfWhatPanelsLeaveOfTheScreen()
    {
        _camera.SwoopTo(3, 2, screenLeftXDeltaPx: 320, screenRightXDeltaPx: 0, screenBottomYDeltaPx: 0, screenTopYDeltaPx: -160);
        _stage.Run(seconds: 3);
        var shown = CameraManager.Camera!.WorldToScreen(new Vector2(3, 2));
        // Panels take 320 pixels at the left and 160 at the top, leaving 320 to 1280 across and 0
        // to 560 upwards. The middle of that is (800, 280).
        Assert.That(Vector2.Distance(shown, new Vector2(800, 280)), Is.LessThan(1));
    }

    [Test]
    public void AGlideTellsOnceOfItsEndWhateverTheFingersDo()
    {
        var arrivals = 0;
        _camera.SwoopTo(2, 0, () => arrivals++, swoopSpeed: float.PositiveInfinity); // no time at all for the way
        _stage.Press(_middle);
        _stage.Run(seconds: 0.2f);
        Assert.That((arrivals, Place), Is.EqualTo((1, new Vector2(2, 0))));
    }

    [TestCase(2, 2, Description = "from beyond the edge to a place inside")]
    [TestCase(100, 20, Description = "to a place that can't be reached")]
    public void WhoWaitsForAGlideHearsOfItsEndAlsoAtTheBounds(float goal, float end)
    {
        var arrivals = 0;
        // The start is 2 beyond the edge at 20, so the way back into the bounds and the glide are
        // at work together. Neither may swallow the callback or call it twice.
        _camera.SceneObject.Position = new Vector3(22, 0, -10);
        _camera.SwoopTo(goal, 0, () => arrivals++, swoopSpeed: 0.075f);
        _stage.Run(seconds: 3);
        Assert.That((arrivals, _camera.State), Is.EqualTo((1, CameraStateID.Idle)));
        Assert.That(Place.X, Is.EqualTo(end).Within(0.01f));
    }

    [Test]
    public void AShakeEndsNoGlideOfACameraThatOnlyMovesSideways()
    {
        _camera.LockedToHorizontal = true;
        // The bounds are almost flat, so each push of 0.1 upwards puts the camera outside them.
        // That must not count as a goal out of reach.
        _camera.bounds = new(new Vector3(-20, -0.001f, 0), new Vector3(20, 0.001f, 0));
        _camera.SwoopTo(2, 0);
        for (var i = 0; i < 180; i++)
        {
            _camera.SceneObject.Position += 0.1f * Vector3.UnitY;
            _stage.Step();
        }

        Assert.That(Place.X, Is.EqualTo(2).Within(0.01f));
    }

    [Test]
    public void ASavedPlaceThatIsNoNumberIsLeftOut()
    {
        _camera.InitFromSaveData(new SaveData_Camera { m_position = new Vector3(float.NaN, 1, -10), m_orthographicSize = 0.5f });
        // One bad part drops the whole place, even the sound Y of 1, while the zoom is still taken
        // and raised from 0.5 to its minimum of 1.
        Assert.That((Place, _camera.Zoom), Is.EqualTo((Vector2.Zero, 1f)));

        _camera.InitFromSaveData(new SaveData_Camera { m_position = new Vector3(3, 1, -10), m_orthographicSize = 5 });
        Assert.That((Place, _camera.Zoom), Is.EqualTo((new Vector2(3, 1), 5f)));
    }

    [Test]
    public void AFingerOnAWidgetLeavesTheGroundAlone()
    {
        var root = _stage.AddObject("UI Root").Add<UiRoot>().SceneObject;
        _stage.AddObject("button", root).Add<ColourBox>(b => b.Size = new Vector2(400, 400)).SceneObject.Add<Button>();
        _stage.Step();
        // On bare ground such a drag moves the camera. Here the button takes the finger, so the
        // place must stay exactly zero.
        _stage.Drag(_middle, _middle - new Vector2(320, 0));
        Assert.That(Place, Is.EqualTo(Vector2.Zero));
    }
}
