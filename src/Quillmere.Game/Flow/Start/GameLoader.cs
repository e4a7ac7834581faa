/*
 * Runs the loading scene from its first text to the opening of the next scene. On creation it
 * registers itself as the static instance, through which LoadScript moves the bar, and fills the
 * labels for version, player and device. Each step then asks whether the game is loaded: until it
 * is, the hint text changes from time to time, and afterwards LoadLevelOrWorld picks what to open.
 * A flag lets that choice be made once, however many steps follow before the scene is gone.
 */
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Flow;

/// <summary>
/// The loading screen. When everything is loaded, it opens the level in which the player left the game, or the world map.
/// </summary>
public sealed class GameLoader : Component
{
    public const string SceneName = "Scene__GameLoader";

    public Slider _loadProgressBar = null!;

    /// <summary>Shines at the end of the bar until that is full.</summary>
    public SceneObject _sliderHandler = null!;

    public Label _loadProgressText = null!;
    public Label _loadingText = null!;
    public Label _playerIdText = null!;
    public Label _deviceIdText = null!;
    public Label _versoinText = null!;

    private static readonly string[] _loadingTexts =
    [
        "LoadText/Load_0", "LoadText/Load_1", "LoadText/Load_2", "LoadText/Load_3", "LoadText/Load_4", "LoadText/Load_5", "LoadText/Load_6",
        "LoadText/Load_7", "LoadText/Load_14",
    ];

    private static GameLoader? _instance;

    /// <summary>
    /// Counts unscaled seconds, so a changed time scale does not alter how long a text stays.
    /// </summary>
    private readonly Timer _textTimer = new(1.2f);
    private string? _textOverride;
    private bool _hasOpenedScene;

    /// <summary>None outside of the loading scene.</summary>
    public static GameLoader? Instance => _instance.OrNone();

    public static bool UseAspect16x9 => Stage.Current.Screen.Aspect >= 1.6777778f;

    /// <summary>
    /// True for every screen narrower than 16:9, not just 4:3: 16:10 gives 1.6 and counts here,
    /// while 21:9 counts as 16:9.
    /// </summary>
    public static bool UseAspect4x3 => !UseAspect16x9;

    public void SetLoadProgressTo(float loadProgress)
    {
        _sliderHandler.Active = loadProgress < 1;
        _loadProgressBar.Value = loadProgress;
        _loadProgressText.Text = Digits.Percent(loadProgress);
    }

    /// <summary>
    /// Ignored once an override is set, so the random texts that keep coming from OnStep cannot
    /// replace it.
    /// </summary>
    public void SetLoadingText(string text)
    {
        if (_textOverride is null)
            _loadingText.Text = text;
    }

    /// <summary>From now on this text stays.</summary>
    public void SetLoadingTextOverride(string text) => _loadingText.Text = _textOverride = text;

    /// <summary>
    /// Without a game instance it returns before the flag is set, so the next step tries again. A
    /// level named in Launch.FirstLevel goes before the player's own and skips the checks on events
    /// and save versions.
    /// </summary>
    public void LoadLevelOrWorld()
    {
        if (_hasOpenedScene || Game.Instance is not { } game)
            return;

        _hasOpenedScene = true;
        if (Launch.FirstLevel is { } wanted)
        {
            game.LoadLevel(wanted);
            return;
        }

        var levelID = game.GamePreviouslyExitedOnLevelID;
        // Here the remembered level ID is kept, unlike in the case of an outdated save below,
        // which clears it.
        if (LevelDataManager.LevelData[levelID] is not { } level || (level.IsEventLevel && !HWEventManager.IsLive(levelID)))
        {
            game.Request_LoadWorldMap();
            return;
        }

        if (Level.IsSaveFileMapVersionCurrent(levelID))
        {
            game.LoadLevel(levelID);
            return;
        }

        // The save has another map version. A home area keeps its files and only reports; the
        // files of any other level are deleted. Both end on the world map.
        if (level.IsAHomeArea)
            ErrorSink.Report("Either the home area was not present, or it was an outdated version. Either way, "
                + "we will not delete the save file or backup if either exist.");
        else
            Level.DeleteSaveFileAndBackup(levelID);
        game.GamePreviouslyExitedOnLevelID = "";
        game.Request_LoadWorldMap();
    }

    internal static void Reset() => _instance = null;

    protected override void OnCreate()
    {
        _instance = this;
        FDebug.LogEnabled = false;
        SetLoadProgressTo(0);
        _versoinText.Text = $"V {HWApp.AppVersion}";
        _playerIdText.Text = $"ID: {LoginManager.UserId}";
        _deviceIdText.Text = $"DI: {Device.Current.UniqueId}";
        Preferences.Current.SetInt("CurrentSessionCount", 0);
    }

    protected override void OnStart()
    {
        SaveLoad.GameRecompiled_SAVE_DISABLED = false;
        ShowRandomText();
    }

    protected override void OnStep()
    {
        if (Game.IsLoaded)
        {
            LoadLevelOrWorld();
            return;
        }

        // The first text from OnStart stays until the services are ready.
        if (!HWServices.isReady)
            return;

        _textTimer.Update(Clock.Current.UnscaledDelta);
        if (!_textTimer.Done)
            return;

        ShowRandomText();
        _textTimer.Reset();
    }

    private void ShowRandomText() => SetLoadingText(ScriptLocalization.Get(_loadingTexts[Globals.RandomInt(0, _loadingTexts.Length - 1)]));
}
