/*
 * Plays cinematics in a level and checks that the camera, the zoom and the interface come back as
 * they were. Each test builds its own ScreenStage, starts a film by TryStartCinematic or Follow,
 * lets time run and compares with what it noted beforehand. A film ends by its own duration or by
 * EndCinematic, and whoever waits for it is called then. The camera and the zoom lock are reached
 * through static members, so a film that doesn't clean up would be felt beyond itself.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Tests.Flow;

public class CinematicTests
{
    /// <summary>
    /// Looked up anew at each use, since each stage brings its own controller. It needs a living
    /// level stage.
    /// </summary>
    private static HWCinematicController Cinematics => InLevel_UIEventHandler.Instance.HWCinematicController!;

    [TestCase(false)]
    [TestCase(true)]
    public void ARowTakesTheCameraBetweenBarsAndGivesBackTheZoomAndALockedPlace(bool isLocked)
    {
        using var stage = new ScreenStage(Place.Level);
        CameraManager.Instance!.isLocked = isLocked;
        var (zoom, place, ends) = (CameraManager.Instance.Zoom, CameraManager.Position2D, 0);
        var row = new CinematicsData { ScreenPositionX = 4, ScreenPositionY = 3, Zoom = 2, TransitionDuration = 1, CinematicDuration = 2 };
        Assert.That(Cinematics.TryStartCinematic(row, () => ends++));
        Assert.That(Cinematics.TryStartCinematic(Vector3.Zero, onTransitionComplete: null), Is.False, "one at a time");

        // At 2.9 seconds the film is still on, so its view, bars and zoom lock can be seen
        // together. Two seconds later it is over and the way back is done.
        stage.Run(seconds: 2.9f);
        Assert.That((CameraManager.Position2D, CameraManager.Instance.Zoom, InputManager.IsZoomDisabled),
            Is.EqualTo((new Vector2(4, 3), 2f, true)));
        // A save made during a film must hold the zoom from before it, or the game would load with
        // the film's view.
        Assert.That(CameraManager.Instance.GetSaveDataObject().m_orthographicSize, Is.EqualTo(zoom), "as it is saved");
        Assert.That((Cinematics.TopBlackBar.LocalPosition, ends), Is.EqualTo((HWCinematicController.kTopBarOnPosition, 0)));
        Assert.That(stage.Shows("Obj_NormalLevel_ExitButton"), Is.False);

        stage.Run(seconds: 2);
        Assert.That(stage.Shows("Obj_NormalLevel_ExitButton"));
        // An unlocked camera stays where the film took it, and only a locked one goes back to its
        // old place.
        Assert.That(Vector2.Distance(CameraManager.Position2D, isLocked ? place : new Vector2(4, 3)), Is.LessThan(0.01f));
        Assert.That((Cinematics.IsInCinematic(), CameraManager.Instance.Zoom, InputManager.IsZoomDisabled, ends),
            Is.EqualTo((false, zoom, false, 1)));
    }

    [Test]
    public void TwoFilmsInARowGiveTheViewBack([Values] bool isLocked, [Values(0, 3)] float zoomOfSecond)
    {
        using var stage = new ScreenStage(Place.Level);
        var camera = CameraManager.Instance!;
        camera.isLocked = isLocked;
        var (zoom, place) = (camera.Zoom, CameraManager.Position2D);
        foreach (var filmed in (float[])[2, zoomOfSecond])
        {
            // The callback runs when the camera has arrived and ends the film at once, so the film
            // needs no duration.
            Cinematics.TryStartCinematic(new Vector3(4, 3, 0), () => Cinematics.EndCinematic(delay: 0), zoom: filmed);
            stage.WaitUntil(static () => !Cinematics.IsInCinematic());
            // The second film thus begins while the zoom is between two values. What it finds then
            // must not be taken for the view to give back.
            stage.Run(seconds: 0.5f); // it is halfway back
        }

        stage.Run(seconds: 1);
        Assert.That((camera.Zoom, camera.GetSaveDataObject().m_orthographicSize), Is.EqualTo((zoom, zoom)));
        Assert.That(Vector2.Distance(CameraManager.Position2D, isLocked ? place : new Vector2(4, 3)), Is.LessThan(0.01f));
    }

    /// <summary>The second can't begin, but it ends all the same.</summary>
    [TestCase(0.5f, 1.5f)]
    [TestCase(0.5f, 2.4f)]
    [TestCase(1, 2)]
    public void ThreeFilmsAtOnceGiveTheViewBack(float untilSecond, float untilThird)
    {
        using var stage = new ScreenStage(Place.Level);
        var zoom = CameraManager.Instance!.Zoom;
        // With 0.5 and 1.5 the films are asked for at 0, 0.5 and 2 seconds, and their ends fall
        // due at 1.5, 2 and 3.5. The end of the refused second film thus meets the start of the
        // third. The last pause of 4 seconds lets all of it run out.
        foreach (var pause in (float[])[untilSecond, untilThird, 4])
        {
            Cinematics.Follow(Camping.All("Dreamflower_1")[0], zoom: 2);
            Cinematics.EndCinematic(delay: 1.5f);
            stage.Run(pause);
        }

        Assert.That((CameraManager.Instance.Zoom, CameraManager.Instance.GetSaveDataObject().m_orthographicSize), Is.EqualTo((zoom, zoom)));
    }

    [Test, Expects("target not found")]
    public void WhoWaitsHearsOfTheEndAlsoWithoutAFilm()
    {
        using var stage = new ScreenStage(Place.Level);
        var ends = 0;
        Assert.That(Cinematics.TryStartCinematic(new CinematicsData { TargetName = "Nobody" }, () => ends++), Is.False);

        // The start was refused, yet its callback is kept and must run once when the end is called
        // for.
        Cinematics.EndCinematic(delay: 0);
        stage.Run(seconds: 0.5f);
        Assert.That(ends, Is.EqualTo(1));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void AFilmAboutAThingShowsItAlsoWhenTheViewIsLocked(bool isLocked)
    {
        using var stage = new ScreenStage(Place.Level);
        CameraManager.Instance!.isLocked = isLocked;
        var flower = Camping.All("Dreamflower_1")[0];
        Cinematics.Follow(flower, zoom: 2);
        stage.Run(seconds: 2.5f);
        // The goal is the centre of what is drawn, not the root's position, and the lock must not
        // hold the camera back from it.
        Assert.That(Vector2.Distance(CameraManager.Position2D, Globals.Vec2(flower.DrawnCenter)), Is.LessThan(0.1f));
    }

    [Test]
    public void OneWithoutALengthWaitsAndNeverLocksTheZoomForGood()
    {
        using var stage = new ScreenStage(Place.Level);
        // Without CinematicDuration nothing ends the film by itself, so it is still on after 5
        // seconds.
        Cinematics.TryStartCinematic(new CinematicsData { ScreenPositionX = 4, ScreenPositionY = 3, TransitionDuration = 0.2f }, null);
        stage.Run(seconds: 5);
        Assert.That(Cinematics.IsInCinematic());

        stage.Go(Place.Map);
        // The zoom lock is static and would outlast the level, so leaving the scene has to lift
        // it.
        Assert.That(InputManager.IsZoomDisabled, Is.False);
    }
}
