using System.Threading.Tasks;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Market;

namespace Quillmere.Online;

/// <summary>The player's account: who is logged in, and whether the server can be reached.</summary>
public static partial class LoginManager
{
    private const float CheckPeriod = 30;
    private const float CheckPeriodAfterFailure = 20;

    private static Account _account = new();

    public enum EnumStateInternet { offSprite, notLogin, loggined, Spinner }

    public enum EnumLogginState { none, inProgress }

    /// <summary>Without the address of a server nothing leads to one.</summary>
    public static bool HasServer => NetworkService.HasServer;

    /// <summary>Online and logged in, when last we looked.</summary>
    public static bool IsAvailable { get => _account.IsAvailable; set => _account.IsAvailable = value; }

    /// <summary>The server answered the last check.</summary>
    public static bool IsAvailableInternet { get => _account.IsAvailableInternet; set => _account.IsAvailableInternet = value; }

    public static bool IsRequestCheckInternet => _account.IsChecking;

    /// <summary>Something was bought for money since the last upload.</summary>
    public static bool IsBuyedPacket { get => _account.HasBought; set => _account.HasBought = value; }

    /// <summary>Packets are on their way.</summary>
    public static bool hideButtonLogOut { get => _account.HidesLogOut; set => _account.HidesLogOut = value; }

    public static CVLBuildManager? _CvlBuildManager
    {
        get => _account.Build ??= Stage.Current.Content.Asset<CVLBuildManager>(nameof(CVLBuildManager));
        set => _account.Build = value;
    }

    public static Action? OnChaneProfilePicture { get => _account.PictureChanged; set => _account.PictureChanged = value; }

    public static EnumStateInternet StateInternet
    {
        get => _account.State;
        set
        {
            _account.State = value;
            RefreshObjectState();
        }
    }

    public static bool IsStateOffSprite => StateInternet == EnumStateInternet.offSprite;

    public static bool IsStateNotLogin => StateInternet == EnumStateInternet.notLogin;

    public static bool IsStateLoggined => StateInternet == EnumStateInternet.loggined;

    public static bool IsStateSpinner => StateInternet == EnumStateInternet.Spinner;

    /// <summary>False while a log-in is said to be in progress; the cloud button spins then.</summary>
    public static bool LoginState
    {
        get => _account.LoginState == EnumLogginState.none;
        set
        {
            _account.LoginState = value ? EnumLogginState.none : EnumLogginState.inProgress;
            ShowLook(_account.Spinner, !value);
        }
    }

    /// <summary>Hands over the looks of the cloud button.</summary>
    public static void InitUIState(SceneObject? connected, SceneObject? disconnected, SceneObject? syncFailed, SceneObject? spinner)
    {
        (_account.Connected, _account.Disconnected, _account.SyncFailed, _account.Spinner) = (connected, disconnected, syncFailed, spinner);
        RefreshObjectState();
    }

    /// <summary>Looks whether the player is online. The device's word is enough, and so is the server's last answer.</summary>
    public static void Update()
    {
        if (!VersionManager.IsVersionChecked)
        {
            StateInternet = EnumStateInternet.offSprite;
            return;
        }

        var isOnline = IsAvailableInternet || (HasServer && Device.Current.IsOnline);
        IsAvailable = isOnline && IsAutorized;
        StateInternet = !isOnline ? EnumStateInternet.offSprite
            : !IsAutorized ? EnumStateInternet.notLogin
            : IsStateSpinner ? EnumStateInternet.Spinner
            : EnumStateInternet.loggined;
    }

    public static void RefreshObjectState()
    {
        if (!IsStateSpinner)
            IsLoginedState = IsStateLoggined;
        ShowLook(_account.Connected, IsStateLoggined);
        ShowLook(_account.Disconnected, IsStateOffSprite);
        ShowLook(_account.SyncFailed, IsStateNotLogin);
        ShowLook(_account.Spinner, IsStateSpinner);
    }

    /// <summary>Asks whether the server is there, now and from then on.</summary>
    public static void CheckInternetInternal()
    {
        if (VersionManager.IsVersionChecked && !IsRequestCheckInternet && HasServer)
            Errand.Start(CheckServer());
    }

    internal static void Reset() => _account = new();

    private static async Task CheckServer()
    {
        _account.NextCheck?.Stop();
        _account.IsChecking = true;
        var response = await NetworkService.General.CheckInternet();
        (_account.IsChecking, IsAvailableInternet) = (false, response.IsSuccess);
        _account.NextCheck = Errand.Later(CheckInternetInternal, response.IsSuccess ? CheckPeriod : CheckPeriodAfterFailure);
        Update();
    }

    private static void ShowLook(SceneObject? look, bool shown)
    {
        if (look.IsAlive())
            look.Active = shown;
    }

    /// <summary>What lasts for one run.</summary>
    private sealed partial class Account
    {
        public EnumStateInternet State;
        public EnumLogginState LoginState;
        public bool IsAvailable;
        public bool IsAvailableInternet;
        public bool IsChecking;
        public bool HasBought;
        public bool HidesLogOut;
        public Routine? NextCheck;
        public CVLBuildManager? Build;
        public Action? PictureChanged;

        // The looks of the cloud button.
        public SceneObject? Connected;
        public SceneObject? Disconnected;
        public SceneObject? SyncFailed;
        public SceneObject? Spinner;
    }
}
