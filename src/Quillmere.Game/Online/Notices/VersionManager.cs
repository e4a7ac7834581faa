using System.Threading.Tasks;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Languages;
using Quillmere.Social;

namespace Quillmere.Online;

/// <summary>Opens the gate of all online features when the game starts, and can ask the server whether this version is current.</summary>
public sealed class VersionManager : Component
{
    private static readonly VersionModel _withoutAnswer =
        new(UpdateType.none, "0.36", new TimeSpan(362325), "hey you have Update", "https://example.org/quillmere");

    private static bool _isVersionChecked;

    /// <summary>The server is asked nothing before this is set.</summary>
    public static bool IsVersionChecked
    {
        get => _isVersionChecked;
        set
        {
            _isVersionChecked = value;
            if (value)
                LoginManager.CheckInternetInternal();
        }
    }

    /// <summary>The last answer; none before the first check.</summary>
    public static VersionModel? VersionModel { get; private set; }

    /// <summary>Raised after every check, answered or not.</summary>
    public static Action? OnCheckVersion { get; set; }

    public static void CheckVersion() => Errand.Start(Check());

    internal static void Reset() => (_isVersionChecked, VersionModel, OnCheckVersion) = (false, null, null);

    protected override void OnCreate()
    {
        SceneObject.SurvivesScenes = true;
        OnCheckVersion = null;
    }

    protected override void OnStart() => OpenGate();

    private static void OpenGate()
    {
        IsVersionChecked = Component_View_FriendHub.RefreshOtherSeance = true;
    }

    private static async Task Check()
    {
        var response = await NetworkService.Version.CheckVersion(
            LoginManager.Version, Device.Current.UniqueId, LoginManager.UserId, LocalizeDetect.Language);
        VersionModel = response.Data ?? _withoutAnswer;
        if (response.Data is not null)
            OpenGate();
        OnCheckVersion?.Invoke();
    }
}
