using Quillmere.Devices;
using Quillmere.DevTools;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Services;

namespace Quillmere.Online;

/// <summary>The server's place on the world map: it holds the dialogs of the account, keeps it up to date, and fetches messages.</summary>
public sealed partial class ServerCvlManager : Component
{
    /// <summary>The preference that holds the highest place on the map which the player has opened.</summary>
    internal const string FurthestLevelKey = "indexLevelGame";

    public Modal_Register register = null!;
    public Modal_Login login = null!;
    public SelectProfilePicture selectProfilePicture = null!;
    public Modle_Version version = null!;

    // Panels of the invitations, where a map has them.
    public Component_View_UITransition? invitePanel;
    public Component_View_UITransition? circlePanel;

    private static State _state = new();

    private float _secondsSinceUpdate;
    private bool _hasHandledVersion;

    /// <summary>None anywhere but on the world map.</summary>
    public static ServerCvlManager? instance => _state.Instance.OrNone();

    /// <summary>The level that was opened last.</summary>
    public static string levelID => _state.LevelID;

    /// <summary>Its place on the world map.</summary>
    public static int indexLevel { get => _state.LevelIndex; set => _state.LevelIndex = value; }

    protected override void OnCreate()
    {
        _state.Instance = this;
        VersionManager.OnCheckVersion += ShowDialogVersion;
        Note("showFirstRunEvent");
    }

    protected override void OnEnable() => GetMessages();

    protected override void OnStart()
    {
        circlePanel?.Hide();
        if (Game.Instance is null)
            return; // the scene is only looked at

        LoginManager.Init(register, login);
        if (LogFoStateLevel.instance is null)
            new SceneObject(nameof(LogFoStateLevel)).Add<LogFoStateLevel>();
        if (WorldMapManager.Instance.worldMapLocations is [{ Unlocked: true }, ..])
            Note("IsUnlockedHome");
    }

    protected override void OnLateStep()
    {
        _secondsSinceUpdate += Stage.Clock.Delta;
        if (_secondsSinceUpdate > 1)
        {
            _secondsSinceUpdate = 0;
            LoginManager.Update();
        }

        if (_untold.Count > 0 && Attention.IsFree)
            TellOfGems();
        if (Game.AndroidBackButtonOrESCPressed)
            (circlePanel is { IsShowing: true } ? circlePanel : invitePanel)?.Hide();
    }

    protected override void OnDestroy() => VersionManager.OnCheckVersion -= ShowDialogVersion;

    public static void LevelClicked(WorldMapLocation level)
    {
        _state.LevelID = level.m_levelID;
        if (WorldMapManager.Instance.worldMapLocations.LastIndexOf(level) is >= 0 and var index)
            indexLevel = index;
        if (Preferences.Current.GetInt(FurthestLevelKey, -1) < indexLevel)
            Preferences.Current.SetInt(FurthestLevelKey, indexLevel);
        LogFoStateLevel.instance?.StartScript(indexLevel);
    }

    /// <summary>Opens the page on which the player writes to support.</summary>
    public static void ShowDialogSupport() => Device.Current.Open(SupportAddress(email: null));

    public static void Request_LoadWorldMap() => Game.Instance?.Request_LoadWorldMap();

    /// <summary>Only the first call on a map does anything.</summary>
    public void ShowDialogVersion()
    {
        var isFirst = !_hasHandledVersion;
        _hasHandledVersion = true;
        if (!isFirst || VersionManager.VersionModel is not { } answer)
            return;

        if (answer.HasUpdate)
        {
            version.Init(GetMessages);
            return;
        }

        VersionManager.IsVersionChecked = true;
        GetMessages();
    }

    public void RunInv()
    {
        invitePanel?.Show();
        GetMessages();
    }

    public void ClosePanelInvite() => invitePanel?.Hide();

    internal static void Reset() => _state = new();

    /// <summary>Where the settings name no page, it is the server's own.</summary>
    internal static string SupportAddress(string? email)
    {
        var page = ServiceSettings.Current.SupportPage is { Length: > 0 } named ? named : $"{NetworkService.Config?.Server}/support";
        var address = $"{page}?UserId={Encode(LoginManager.UserId)}&DeviceId={Encode(Device.Current.UniqueId)}";
        return email is null ? address : $"{address}&Email={Encode(email)}";

        static string Encode(string value) => Uri.EscapeDataString(value).Replace("%40", "@", StringComparison.Ordinal);
    }

    /// <summary>As much of a text of the server as a dialog has room for.</summary>
    internal static string Shortened(string? text)
    {
        const int Longest = 400;
        return text?[..Math.Min(text.Length, Longest)] ?? "";
    }

    private static void Note(string key)
    {
        if (Preferences.Current.GetInt(key) == 0)
            Preferences.Current.SetInt(key, 1);
    }

    private sealed class State
    {
        public ServerCvlManager? Instance;
        public InboxMessage[]? Messages;
        public bool IsFetchWanted;
        public bool IsFetching;
        public string LevelID = "";
        public int LevelIndex;
    }
}
