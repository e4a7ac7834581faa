/*
 * Moves the player between logged out and logged in. TryLogin and TryRegister ask the server and,
 * when an account id comes back, hand over to Enter, which stores the identity and then either
 * asks about the save on the server or prepares this game's data. Init reaches a similar state
 * through Resume when the stored log-in still holds. LogOut sends the last changes and ends in
 * Leave, which clears the log-in again. Requests go through WhenOpen, which drops them, rather
 * than queueing them, while the version is unchecked.
 */
using System.Threading.Tasks;
using Quillmere.Analytics;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Saves;
using Quillmere.Social;

namespace Quillmere.Online;

// Who is logged in. The operations return at once, and do nothing before the version has been checked.
public static partial class LoginManager
{
    /// <summary>A request for a lost password is on its way.</summary>
    public static bool isSendEmailForget { get => _account.IsRecovering; set => _account.IsRecovering = value; }

    private static string Wealth => AnalyticeInitializing.GetCurrencyParameters();

    /// <summary>Takes the dialogs of this world map; the first time, it also goes on where the last run stopped.</summary>
    public static void Init(Modal_Register registerPanel, Modal_Login loginPanel)
    {
        (_account.RegisterPanel, _account.LoginPanel) = (registerPanel, loginPanel);
        // The dialogs are replaced on each call, but what follows runs once per account object.
        // Without a server IsInited stays false.
        if (_account.IsInited || !HasServer)
            return;

        _account.IsInited = true;
        CheckInternetInternal();
        // Resume needs both: with the version unchecked its requests would be dropped, and without
        // a stored log-in there is nothing to go on with.
        if (VersionManager.IsVersionChecked && IsAutorized)
            Resume();
        else
            StateInternet = EnumStateInternet.offSprite;
    }

    /// <summary>Calls <paramref name="hide"/> when the answer is there, good or bad.</summary>
    public static void TryLogin(string userName, string password, string tell, string email, Action hide) => WhenOpen(async () =>
    {
        // TryRegister lowers name and password in the same way, so "Anna" and "anna" reach the
        // server as one name. UserName keeps what was typed.
        var response = await NetworkService.Player.Login(userName.ToLowerInvariant(), password.ToLowerInvariant(), tell, email);
        hideButtonLogOut = false;
        hide();
        if (response.Data is { UserId.Length: > 0 } player)
        {
            // The answer is dropped if IsAutorized is false when it comes; Enter sets that flag as
            // soon as the request has begun.
            GetProfile();
            Enter(userName, player, isNew: false);
            return;
        }

        // The server's messages are compared word for word; another code or text gives null, and
        // so the general notice. The panel is looked up when the action runs, so it is the one
        // from the latest Init.
        TellFailure(static () => _account.LoginPanel.OrNone()?.Show(), response.Error switch
        {
            { Code: 401, Message: "Player Not Found" } => "UserNameNotFound",
            { Code: 401, Message: "Password Not Found" } => "Passworddoesnotexit",
            _ => null,
        });
    });

    /// <summary>Calls both actions when the answer is there, good or bad.</summary>
    public static void TryRegister(
        string userName, string password, string email, string tell, Action hideRegisterpanel, Action Hide_spinner) =>
        WhenOpen(async () =>
        {
            var response = await NetworkService.Player.Register(userName.ToLowerInvariant(), password.ToLowerInvariant(), tell, email);
            hideButtonLogOut = false;
            hideRegisterpanel();
            Hide_spinner();
            if (response.Data is { UserId.Length: > 0 } player)
            {
                // An empty CampName reads as UserName, so the name of an earlier player doesn't
                // linger on the new account.
                CampName = "";
                Enter(userName, player, isNew: true);
                SendProfile();
                return;
            }

            TellFailure(
                static () => _account.RegisterPanel.OrNone()?.Show(),
                response.Error is { Code: 400, Message: "Player Has Exist" } ? "UsernameAlreadyExist" : null);
        });

    public static void LogOut() => WhenOpen(async () =>
    {
        const float Patience = 5;
        // Stays true during the wait below, so that FinishLogOut can recognize a log-out that was
        // cut short; Leave clears it.
        _account.IsLeaving = true;
        // Whichever ends first lets the log-out go on: an upload of 2 seconds costs 2, one that
        // hangs costs 5.
        await Task.WhenAny(SendLastChanges(), Errand.Pause(Wait.Seconds(Patience)));
        await Leave();
        Notices.Tell("Script/Cloud_Modal_DisconnectFB_Success_Header", "Script/Cloud_Modal_DisconnectFB_Success_Body");
    });

    /// <summary>Logs out without telling the player.</summary>
    public static void LogOutWithoutPayam() => WhenOpen(Leave);

    /// <summary>When the game ends: a log-out may still wait for a slow server, and the next run would begin logged in.</summary>
    internal static void FinishLogOut()
    {
        // Leave runs up to its first await within this call, so the stored log-in is cleared even
        // if the server's answer comes too late for this run.
        if (_account.IsLeaving)
            LogOutWithoutPayam();
    }

    /// <summary>
    /// Asks for a letter, or for a text message when there is a number. <paramref name="hide"/> gets none after a failure.
    /// </summary>
    public static void TrySendEmailForgetPassword(string tell, string email, Action<bool?> hide, bool isemail, SceneObject modalLogin) =>
        WhenOpen(async () =>
        {
            // One request at a time: a second one returns without calling hide.
            if (isSendEmailForget)
                return;

            isSendEmailForget = true;
            var language = LocalizeDetect.IsRight2Left ? "fa" : "en";
            var response = await (tell.Length == 0
                ? NetworkService.Player.ForgetPasswordEmail(email, language)
                : NetworkService.Player.ForgetPasswordTell(tell, language));
            isSendEmailForget = false;
            hide(response.IsSuccess ? isemail : null);
            // No notice follows a success, another error code, or a failure while the dialog is
            // still open; hide has already been called by then.
            if (response.Error is not { Code: 0 or 401 } error || (modalLogin.IsAlive() && modalLogin.Active))
                return;

            if (error.Message == "Not Find Email")
                Notices.Tell("Send", "NotFindEmail");
            else if (error.Message == "Not Find PhoneNumber")
                Notices.Tell("Send", "NotFindPhonNumber", closed: static () => _account.LoginPanel.OrNone()?.OnForgetPassword());
        });

    /// <summary>
    /// The operation runs within this call up to its first await, and Errand gets the task for the
    /// rest. When the version is unchecked, the callbacks inside the operation are not called
    /// either.
    /// </summary>
    private static void WhenOpen(Func<Task> operation)
    {
        if (VersionManager.IsVersionChecked)
            Errand.Start(operation());
    }

    /// <summary>
    /// Goes on with the stored log-in, without asking the server for name and password again.
    /// </summary>
    private static void Resume()
    {
        if (IsAvailable)
            ValidatePurchase();
        GetProfile();
        if (!IsStateSpinner)
            StateInternet = EnumStateInternet.loggined;
        // Reads the preference itself, because IsBusyGetPacks knows only this run, and has to come
        // before the next line, which stores false over it. The |= keeps a question open that the
        // last run left open.
        CloudSave.IsUndecided |= Flag(ISBISY); // a download was cut off, and since then this game may have gone on
        IsBusyGetPacks = false;
        PrepareData();
        AnalyticsManager.Instance.LoginEvent(Wealth);
    }

    /// <summary>
    /// Callers have checked that UserId is not empty. IsUndecided is set before the account counts
    /// as logged in, so that a save on the server is guarded against uploads from the start.
    /// </summary>
    private static void Enter(string userName, LoginModel player, bool isNew)
    {
        CloudSave.IsUndecided = player.HasSave;
        IsBusyGetPacks = IsBusySetPacks = FilePacketManager.IsCrashed = false;
        (UserName, UserId, IsAutorized) = (userName, player.UserId!, true);
        AnalyticsManager.Instance.ChangeUserId(Wealth, UserId);
        // Zero or a negative size from the server becomes 5000.
        PackSize = player.PackSize > 0 ? player.PackSize : UsualPackSize;
        Note(player);
        Packets.ClearAllFiles();
        SavelastDate();
        if (player.HasSave)
        {
            CampName = "";
            Reports.Info($"PackCountCamp={PackCountCamp}");
            Reports.Info($"PackCount={PackCount}");
            AskWhichSave(player);
        }
        else
        {
            PrepareData();
            ShowCloudSettings();
            AnalyticsManager.Instance.RegisterEvent(Wealth);
        }

        if (player.HasSave || isNew)
            AnalyticsManager.Instance.LoginEvent(Wealth);
        (StateInternet, IsAvailable) = (EnumStateInternet.loggined, true);
        ReferralManager.SetReferralCode();
    }

    /// <summary>
    /// Puts the two games side by side by date, stars and dragon power; the local one is dated now.
    /// LastUpdate holds UTC ticks and is clamped because DateTime throws outside its range: -1
    /// becomes 0, the first moment of year 1.
    /// </summary>
    private static HWCloudSaveMismatch Compare(LoginModel player) => new()
    {
        localMetadata = new HWSaveMetaData
        {
            date = Clock.Current.LocalNow,
            stars = LevelDataManager.TotalStarsEarned,
            dragonPower = LevelDataManager.GetTotalDragonPowerInAllCamps(),
        },
        remoteMetadata = new HWSaveMetaData
        {
            date = Clock.Current.LocalTimeAt(new DateTime(Math.Clamp(player.LastUpdate, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc)),
            stars = player.StarCamp,
            dragonPower = player.PowerDragon,
        },
    };

    /// <summary>
    /// A null reason gives the general header and body. Setting the state also redraws the cloud
    /// button, so no spinner state is left after a failed try.
    /// </summary>
    private static void TellFailure(Action reopen, string? reason)
    {
        Notices.Tell(
            reason is null ? "Script/Cloud_Modal_RetrieveSaveFailed_Header" : "Error",
            reason ?? "Script/Cloud_Modal_RetrieveSaveFailed_Body",
            PopupAdditionMode.REPLACE, reopen);
        StateInternet = EnumStateInternet.notLogin;
    }

    /// <summary>The save files stay, and so do the id and what is known of the cloud save.</summary>
    private static async Task Leave()
    {
        Packets.ClearAllFiles();
        WithdrawQuestion();
        // The request begins before the flags are cleared and is awaited only afterwards, so a
        // slow server can't keep the player logged in on this device.
        var leaving = NetworkService.Player.Logout();
        IsAutorized = IsAvailable = IsBusySetPacks = IsBusyGetPacks = CloudSave.IsUndecided = _account.IsLeaving = false;
        UserName = "";
        await leaving;
        StateInternet = EnumStateInternet.notLogin;
        (PictureProfile, hideButtonLogOut) = ("", false);
    }

    private sealed partial class Account
    {
        /// <summary>
        /// Both dialogs belong to the world map of the last Init and may be gone when an answer
        /// comes, hence the OrNone at their uses.
        /// </summary>
        public Modal_Register? RegisterPanel;
        public Modal_Login? LoginPanel;
        /// <summary>
        /// Not stored, so that each run can resume once.
        /// </summary>
        public bool IsInited;
        public bool IsLeaving;
        public bool IsRecovering;
    }
}
