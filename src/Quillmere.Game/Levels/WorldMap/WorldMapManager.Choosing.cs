/*
 * Handles the choice of a level on the map. A first click goes through Choose, which sends the
 * pawn and the camera to the place, opens the panel and plays a sound; a quick second click
 * presses the panel's button. The pawn's target is kept in templevelID while it walks, and
 * SettlePawn makes it the most recent level once the walk is over. Unknown level IDs are ignored
 * by the methods that look up a place.
 */
using System.Numerics;
using Quillmere.Effects;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Motion;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;

namespace Quillmere.Levels;

// The player chooses a level: the pawn walks there, the camera follows, and the panel tells of it.
public sealed partial class WorldMapManager
{
    public const float k_newLevelSlideOutAndPawnMoveSeconds = 0.75f;

    /// <summary>A second tap within so many seconds enters the level.</summary>
    public const float k_DOUBLE_CLICK_TIME = Gesture.TapSeconds;

    /// <summary>
    /// Slightly longer than the walk of 0.75 seconds, so the pawn has arrived before it is set down
    /// exactly.
    /// </summary>
    private const float SecondsUntilPawnSettles = 0.8f;

    /// <summary>
    /// The pending call of SettlePawn. At most one should be waiting, so a new walk stops the one
    /// before.
    /// </summary>
    private Glide? _settling;

    /// <summary>
    /// Set by the click that opens the panel for a level, and the start from which the second click
    /// is timed.
    /// </summary>
    public double lastClickTime { get; private set; }

    /// <summary>The level to which the pawn was sent last.</summary>
    public string templevelID { get; private set; } = "";

    public void LevelClicked(WorldMapLocation location) => LevelClicked(location.ActiveLevelID, location);

    public void LevelClicked(string levelID, WorldMapLocation location)
    {
        if (location == Hud.EzrasLevel)
            Hud.EzrasLevelArrow?.Active = false;
        if (location == Hud.Location_Home)
        {
            Hud.CampLevelArrow?.Active = false;
            Hud.ToggleCampLevelButtonArrow(false);
        }

        ServerCvlManager.LevelClicked(location);
        var panel = Hud.LevelInfoPanelScript;
        // The panel tells a first click from a second: if it shows another level, or none, this
        // click chooses. If it shows this level already, the click enters only within
        // k_DOUBLE_CLICK_TIME of the one that opened it.
        if (!panel.IsShowingFor(levelID))
        {
            lastClickTime = Stage.Clock.Time;
            Choose(levelID, location);
        }
        else if (Stage.Clock.Time - lastClickTime <= k_DOUBLE_CLICK_TIME)
        {
            panel.PlayLevelButtonClicked();
        }
    }

    /// <summary>With the panel that tells what it costs.</summary>
    public void ShowLevel(string levelID)
    {
        if (GetLocationForLevelID(levelID) is { } location)
            Choose(levelID, location);
    }

    /// <summary>Shows the furthest level that the player has reached.</summary>
    public void JumpToHighestUnlockedLevel()
    {
        if (GetHighestUnlockedLevel() is { } location)
            Choose(location.ActiveLevelID, location);
    }

    public void MovePawnTo(string levelID)
    {
        if (GetLocationForLevelID(levelID) is not { } location)
            return;

        // Stored before the walk starts, because SettlePawn reads it at the end. A choice made on
        // the way replaces it, and the pawn then settles at the newer level.
        templevelID = levelID;
        MovePawnTo(location.m_originalPosition.X, location.m_originalPosition.Y);
    }

    public void MovePawnTo(float x, float y)
    {
        // A hidden pawn neither walks nor settles, so mostRecentLevelId is left as it was.
        if (!markerPawn.Active)
            return;

        Tween.MoveTo(markerPawn, "WorldPawnMoveToLevel", isLocal: true, k_newLevelSlideOutAndPawnMoveSeconds, x, y);
        _settling?.Stop(); // it would put the pawn down in the middle of its new way
        _settling = Stage.Motions.Call(SceneObject, SecondsUntilPawnSettles, SettlePawn);
    }

    public void PositionMarkerPawnAtMostRecentLevel() => TeleportPawnTo(mostRecentLevelId);

    public void TeleportPawnTo(string levelID)
    {
        // The pawn keeps its own depth; taking that of the place could change what is drawn in
        // front.
        if (GetLocationForLevelID(levelID) is { } location)
            markerPawn.Position = location.m_originalPosition with { Z = markerPawn.Position.Z };
    }

    /// <summary>
    /// Depth is ignored and each axis is judged by itself: 0.04 off in both X and Y still counts as
    /// there, 0.06 in one does not.
    /// </summary>
    public bool IsPawnAtLocation(WorldMapLocation location)
    {
        const float Near = 0.05f;
        var way = Vector3.Abs(markerPawn.Position - location.SceneObject.Position);
        return way.X < Near && way.Y < Near;
    }

    /// <summary>Brings a level into the part of the screen that the panel leaves free.</summary>
    public void MoveCameraTo(string levelID)
    {
        if (GetLocationForLevelID(levelID) is not { } location)
            return;

        var covered = (int)GuiManager.GuiPixelsToScreenPixels(Hud.LevelInfoPanelScript.CameraScreenOffsetWidthMarker.Width);
        // The panel covers the right side, or the left in languages written from right to left.
        // With 300 pixels covered the offsets are 0 and -300, or 300 and 0.
        var (left, right) = LocalizeDetect.IsRight2Left ? (covered, 0) : (0, -covered);
        cameraManager.SwoopTo(location.m_originalPosition.X, location.m_originalPosition.Y, left, right, 0, 0);
    }

    private static void PlaySelectionSound(WorldMapLocation location)
    {
        if (location.IsSecret)
            Audio.Play(Audio.SFX_SelectSecretLevel);
        else
            Audio.Play(Audio.SFX_Bundle_PageFlipSound, BundlePlayTypeID.Random);
    }

    private void Choose(string levelID, WorldMapLocation location)
    {
        MovePawnTo(levelID);
        MoveCameraTo(levelID);
        Hud.LevelInfoPanelScript.ShowForLevel(levelID);
        PlaySelectionSound(location);
    }

    private void SettlePawn()
    {
        // Empty when the pawn was moved by coordinates before any level was chosen; then there is
        // no place to settle at.
        if (templevelID.Length == 0)
            return;

        // Must be set first, since the next call reads it to find the place.
        mostRecentLevelId = templevelID;
        PositionMarkerPawnAtMostRecentLevel();
    }
}
