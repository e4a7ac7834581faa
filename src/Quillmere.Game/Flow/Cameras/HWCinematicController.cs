using System.Numerics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Flow;

/// <summary>Takes the view away from the player for a moment, between two black bars, to show something.</summary>
public sealed class HWCinematicController : Component
{
    public static readonly Vector3 kTopBarOnPosition = new(0, 630, 0);
    public static readonly Vector3 kTopBarOffPosition = new(0, 810, 0);
    public static readonly Vector3 kBottomBarOnPosition = new(0, -630, 0);
    public static readonly Vector3 kBottomBarOffPosition = new(0, -810, 0);

    private const float BarSeconds = 0.3f;
    private const float SecondsToReturn = 1;
    private const string TowerCall = "tower_unlock_";

    /// <summary>Is moved and zoomed. Where neither this nor a manager is named, it is the camera of the scene.</summary>
    public CameraView? MainCamera;

    /// <summary>Is asked to glide.</summary>
    public CameraManager? CameraManager;

    public SceneObject TopBlackBar = null!;
    public SceneObject BottomBlackBar = null!;

    /// <summary>What rows of the sheet can name.</summary>
    public SceneObject[] CinematicTargets = [];

    /// <summary>Can be neither seen nor touched meanwhile, but goes on counting.</summary>
    public Widget[] HUD = [];

    /// <summary>What lies over the game while something is shown that the player ends.</summary>
    public SceneObject ScreenTakeoverUI = null!;

    private bool _isInCinematicMode;
    private Action? _onCinematicComplete;
    private SceneObject? _screenTakeoverAnimation;

    private CameraView? Camera => MainCamera ?? (CameraManager is null ? Flow.CameraManager.Camera : null);

    public bool IsInCinematic() => _isInCinematicMode;

    /// <summary>Plays a row of the cinematics sheet. One that takes over the screen never calls back.</summary>
    public bool TryStartCinematic(CinematicsData cinematicsData, Action? onCinematicComplete)
    {
        var row = cinematicsData;
        _onCinematicComplete = onCinematicComplete;
        TakeControl();
        Reports.Info($"Showing Cinematic with id {row.ID} and screentakeover: {row.screenTakeoverId} ");
        if (row.screenTakeoverId.Length > 0)
        {
            TakeOverScreen(row);
            return true;
        }

        Action? onArrival = row.CinematicDuration > 0 ? () => EndCinematic(row.CinematicDuration) : null;
        StartCustomAnimation(row.CustomAnimationId);
        if (row.TargetName.Length > 0)
            return TryStartCinematic(row.TargetName, onArrival, shouldMoveCamera: true, row.TransitionDuration, row.Zoom);

        var place = row.LevelId.Length == 0 ? new Vector3(row.ScreenPositionX, row.ScreenPositionY, 0)
            : WorldMapManager.Instance.GetLocationForLevelID(row.LevelId)?.m_originalPosition
                ?? new Vector3(Flow.CameraManager.Position2D, 0);
        return TryStartCinematic(place, onArrival, shouldMoveCamera: true, row.TransitionDuration, row.Zoom);
    }

    /// <param name="position">Where the camera goes.</param>
    /// <param name="onTransitionComplete">Called when it arrives; never, if it does not move.</param>
    /// <param name="shouldMoveCamera">Otherwise there are only the bars and the zoom.</param>
    /// <param name="transitionTime">In seconds.</param>
    /// <param name="zoom">Half the height of the picture; 0 leaves it.</param>
    /// <returns>False while another one runs.</returns>
    public bool TryStartCinematic(
        Vector3 position, Action? onTransitionComplete, bool shouldMoveCamera = true, float transitionTime = 1, float zoom = 0)
    {
        const float Depth = -10;
        const float GlideOfOneSecond = 0.075f;
        if (_isInCinematicMode)
            return false;

        _isInCinematicMode = true;
        BorrowView();
        Show(true);
        Stage.Motions.Change(SceneObject, 0, 1, new Pace(BarSeconds, Ease.OutQuad), PlaceBars);
        if (zoom > 0)
            ZoomToSize(zoom, transitionTime);
        if (!shouldMoveCamera)
            return true;

        if (Camera is { } camera)
            Stage.Motions.MoveTo(camera.SceneObject, position with { Z = Depth },
                new Pace(transitionTime, Ease.InOutQuad) { Delay = 0.1f, OnPass = onTransitionComplete });
        CameraManager?.SwoopTo(position.X, position.Y, onTransitionComplete, GlideOfOneSecond / transitionTime);
        return true;
    }

    public bool TryStartCinematic(
        SceneObject target, Action? onTransitionComplete, bool shouldMoveCamera = true, float transitionTime = 1, float zoom = 0)
    {
        TakeControl();
        return TryStartCinematic(target.Position, onTransitionComplete, shouldMoveCamera, transitionTime, zoom);
    }

    public bool TryStartCinematic(
        string targetName, Action? onTransitionComplete, bool shouldMoveCamera = true, float transitionTime = 1, float zoom = 0)
    {
        if (Array.Find(CinematicTargets, target => target.Name == targetName) is { } found)
            return TryStartCinematic(found.Position, onTransitionComplete, shouldMoveCamera, transitionTime, zoom);

        Reports.Error($"Cannot start cinematic to target: {targetName}, target not found");
        return false;
    }

    /// <summary>Only the bars, and no interface.</summary>
    public bool TryStartCinematic(Action? onTransitionComplete) =>
        TryStartCinematic(Vector3.One, onTransitionComplete, shouldMoveCamera: false);

    /// <summary>The camera follows a thing. A locked one doesn't, and would zoom past it, so it is sent there.</summary>
    public void Follow(DrawnObject thing, float zoom)
    {
        var camera = Flow.CameraManager.Instance;
        camera?.SetFollowTarget(thing, useGlide: true);
        TryStartCinematic(thing.DrawnCenter, onTransitionComplete: null, shouldMoveCamera: camera is { isLocked: true }, transitionTime: 1, zoom);
    }

    /// <param name="delay">Seconds for which the view still rests.</param>
    public void EndCinematic(float delay)
    {
        SceneObject.Active = true;
        Stage.Motions.Change(SceneObject, 1, 0, new Pace(BarSeconds, Ease.InQuad) { Delay = delay, OnPass = Finish }, PlaceBars);
    }

    /// <summary>The player has seen enough of what took over the screen.</summary>
    public void OnOKClicked()
    {
        ScreenTakeoverUI.Active = false;
        Show(false);
        InputManager.IsZoomDisabled = false;
        GiveViewBack();
        _screenTakeoverAnimation.OrNone()?.Destroy();
        _screenTakeoverAnimation = null;
    }

    /// <param name="zoom">Half the height of the picture; below 1 it stays.</param>
    /// <param name="transitionTime">In seconds.</param>
    public void ZoomToSize(float zoom, float transitionTime)
    {
        if (Camera is not { } camera)
            return;

        var own = Flow.CameraManager.Instance?.LentZoom ?? camera.HalfHeight;
        Flow.CameraManager.Instance?.LentZoom = own;
        Zoom(zoom < 1 ? own : zoom, transitionTime);
    }

    public void ReturnToInitialZoom()
    {
        if (Flow.CameraManager.Instance is { LentZoom: { } own } camera)
            Zoom(own, SecondsToReturn, () => camera.LentZoom = null);
    }

    public void StartCustomAnimation(string id)
    {
        switch (id)
        {
            case "tower_unlock_camp" or "tower_unlock_levelrewards" or "tower_unlock_star" or "tower_unlock_rivu":
                WorldMapManager.Instance.ShootRivedirTowerPulse(id[TowerCall.Length..]);
                break;
            case "zeza_return_to_life" when InLevel_UIEventHandler.Exists:
                InLevel_UIEventHandler.Instance.PlayZezaFireworks();
                break;
            case "gaias_garden_animation":
                HWAnalyticsHelper.SendFirstStepsEvent("Level_Start_4", "meet_rivedirs", "4");
                Globals.CreateFromPrefab("Gaias Garden Intro");
                break;
            case "first_dragon_merge":
                SceneObject.Active = true;
                StartRoutine(GreetFirstDragon());
                break;
        }
    }

    /// <summary>The lock would outlive a scene that is left in the middle of a cinematic.</summary>
    protected override void OnDestroy() => InputManager.IsZoomDisabled = false;

    private void TakeControl()
    {
        ScreenTakeoverUI.Active = false;
        InputManager.IsZoomDisabled = true;
    }

    private void TakeOverScreen(CinematicsData row)
    {
        if (row.screenTakeoverId == "TutorialMerge")
            HWAnalyticsHelper.SendFirstStepsEvent("Level_Start_1", "first_merge", "1");
        BorrowView();
        ZoomToSize(row.Zoom, row.TransitionDuration);
        var camera = (Camera ?? Flow.CameraManager.Camera)?.SceneObject.Position ?? default;
        _screenTakeoverAnimation = Globals.CreateFromPrefabAt(row.screenTakeoverId, camera + Vector3.UnitZ);
        ScreenTakeoverUI.Active = true;
        Show(true);
    }

    private void Show(bool isShowing)
    {
        SceneObject.Active = isShowing;
        foreach (var part in HUD)
            part.Opacity = isShowing ? 0 : 1;
    }

    private void PlaceBars(float share)
    {
        share = Math.Clamp(share, 0, 1);
        TopBlackBar.LocalPosition = Vector3.Lerp(kTopBarOffPosition, kTopBarOnPosition, share);
        BottomBlackBar.LocalPosition = Vector3.Lerp(kBottomBarOffPosition, kBottomBarOnPosition, share);
    }

    private void Zoom(float size, float seconds, Action? onPass = null)
    {
        if (Camera is { } camera && camera.HalfHeight != size)
            Stage.Motions.Change(camera.SceneObject, camera.HalfHeight, size, new Pace(seconds, Ease.InOutQuad) { OnPass = onPass },
                now => camera.HalfHeight = now);
        else
            onPass?.Invoke();
    }

    private void Finish()
    {
        var wasRunning = _isInCinematicMode; // one that couldn't begin is ended all the same
        _isInCinematicMode = false;
        Show(false);
        InputManager.IsZoomDisabled = false;
        if (!Game.InLevelOrHome)
            Flow.CameraManager.Instance?.LentZoom = null;
        else if (wasRunning)
            GiveViewBack();

        var tell = _onCinematicComplete;
        _onCinematicComplete = null;
        tell?.Invoke();
    }

    private static void BorrowView()
    {
        if (Flow.CameraManager.Instance is not { } camera)
            return;

        if (camera is { LentZoom: not null } or { LentPlace: not null })
            camera.Stage.Motions.Stop(camera.SceneObject); // it is still on its way home from the last film
        if (camera.isLocked)
            camera.LentPlace ??= camera.Position;
    }

    /// <summary>Not by a glide of the camera's own, which ends where it is out of bounds, as it may be now.</summary>
    private void GiveViewBack()
    {
        ReturnToInitialZoom();
        if (Flow.CameraManager.Instance is not { LentPlace: { } place } camera)
            return;

        camera.ClearFollowTarget();
        Stage.Motions.MoveTo(camera.SceneObject, place,
            new Pace(SecondsToReturn, Ease.InOutQuad) { OnPass = () => camera.LentPlace = null });
    }

    private IEnumerator<Wait> GreetFirstDragon()
    {
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Celebrate_FirstDragon_AnimationAudio);
        yield return Wait.Seconds(1.5f);

        EndCinematic(0);
        Flow.CameraManager.Instance?.LentPlace = null; // it goes to the middle of the camp instead
        InLevel_UIEventHandler.Instance.PlayFirstDragonAnimation();
        if (Game.Instance?.CurrentLevel?.Data is { HasStartCameraVars: true, StartCameraVars: var start })
            Flow.CameraManager.Instance?.SwoopTo(start.X, start.Y);
        HWAnalyticsHelper.SendFirstStepsEvent(Globals.k_homeLevelID, "first_dragon", "9");
    }
}
