using Quillmere.Analytics;
using Quillmere.Backend.Identity;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Events;
using Quillmere.Services.Utilities;
using static Quillmere.Privacy.GDPRClientServiceConsts;

namespace Quillmere.Privacy;

/// <summary>
/// Keeps what the player answered and reports it to the data-policy server. Shortly after its start it says so with an
/// event that the start of all other services waits for.
/// </summary>
public sealed partial class GDPRClientService(Action? onDeleteDataFromDevice = null) : AbstractService, IService, IGDPRClientService
{
    /// <summary>In game time: while the game stands still, the other services wait.</summary>
    private const float SecondsUntilReport = 0.2f;

    [ServiceDependency] internal IPersistencyService persistenceService = null!;
    [ServiceDependency] internal IUserService userService = null!;
    [ServiceDependency] internal IAnalyticsService analyticsService = null!;

    private string? _originalLocale;
    private string _currentLocale = "";

    internal IGDPRClientAPIAdapter Adapter { get; set; } = null!;

    /// <summary>The time scale to go back to after the dialogs.</summary>
    internal float RollbackTimeScale { get; private set; } = 1;

    /// <summary>Erases the player's data on this device; none in a game that has nothing to erase.</summary>
    internal Action? OnDeleteDataFromDevice { get; } = onDeleteDataFromDevice;

    public void Awake() => Adapter = new HarrowickGDPRClientAPIAdapter();

    public void Start()
    {
        _originalLocale = persistenceService.GetString(PERSISTENCY__ORIGINAL_LOCALE, null);
        _currentLocale = AppSettings.CurrentLocale;
        Translator.SwitchTranslationViaSystemLanguage();
        ReadRollbackTimeScale();

        CompleteProcess();
        persistenceService.SetString(PERSISTENCY__ORIGINAL_LOCALE, _currentLocale, flush: false);
        persistenceService.SetString(PERSISTENCY__LAST_LOCALE, _currentLocale, flush: false);
    }

    public void Destroy() { }

    public void OverrideRollbackTimeScaleValue(float value) => RollbackTimeScale = value;

    public ConsentStatus GetConsentStatus() => (ConsentStatus)persistenceService.GetInt(PERSISTENCY__CONSENT_STATUS, 0);

    /// <summary>No player counts as one of the region whose law asks for more.</summary>
    public bool IsEEAUser() => false;

    private void ReadRollbackTimeScale()
    {
        if (Context.GetInstance().GetData(CONTEXT, KEY__ROLLBACK_TIME_SCALE) is float scale)
            RollbackTimeScale = scale;
        else
            Logger.Warning("Context has not been initialised with rollback time scale value. It will be set to 1f.");
    }

    /// <summary>Runs at the start, and again whenever the player has gone through the dialogs.</summary>
    private void CompleteProcess()
    {
        if (Device.Current.IsOnline)
            Sync();
        if (GetConsentStatus() == ConsentStatus.NO_RESPONSE || !persistenceService.GetBool(PERSISTENCY__CONSENT_SHOWED_ONCE, false))
            ListenForPauses();
        SceneAttachment.AttachCoroutine(Report());
    }

    private void ListenForPauses()
    {
        var notifier = SceneAttachment.GetInstance().SceneObject.GetOrAdd<ApplicationPauseNotifier>();
        notifier.OnApplicationPauseStatus -= OnApplicationPauseStatus; // once, however often the player goes through the dialogs
        notifier.OnApplicationPauseStatus += OnApplicationPauseStatus;
    }

    private IEnumerator<Wait> Report()
    {
        yield return Wait.Seconds(SecondsUntilReport);
        EventDispatcher.DispatchEvent(BOOT_COMPLETE_EVENT, new()
        {
            [BOOT_COMPLETE_PAYLOAD__CONSENT_STATUS] = (int)GetConsentStatus(),
            [PAYLOAD__SDK_VERSION] = SDK_VERSION,
        });
    }

    /// <summary>The server hears of the terms first, then of the consent; what it has confirmed isn't told again.</summary>
    private void Sync()
    {
        if (persistenceService.GetBool(PERSISTENCY__TERMS_SYNCED, false))
        {
            SyncConsent();
            return;
        }

        Adapter.AcceptToS(
            Fill(new AcceptToSRESTRequest()),
            (_, _) =>
            {
                persistenceService.SetBool(PERSISTENCY__TERMS_SYNCED, true, flush: true);
                SyncConsent();
            },
            (_, _) => Logger.Warning("AcceptToSRESTRequest sync wasn't successfull."));
    }

    private void SyncConsent()
    {
        if (persistenceService.GetBool(PERSISTENCY__CONSENT_SYNCED, false))
            return;

        var status = GetConsentStatus();
        Logger.Debug($"[GDPR] Syncing Consent Status : {status}");
        if (status == ConsentStatus.ACCEPT)
            Adapter.AcceptConsent(WithLocale(new AcceptConsentRESTRequest()), (_, _) => Confirmed("Accept"),
                (_, _) => Logger.Warning("AcceptConsent sync failed."));
        else if (status == ConsentStatus.DENY)
            Adapter.DenyConsent(WithLocale(new DenyConsentRESTRequest()), (_, _) => Confirmed("Deny"),
                (_, _) => Logger.Warning("DenyConsent sync failed."));

        void Confirmed(string answer)
        {
            Logger.Debug($"[GDPR] {answer} Consent Sync Succeed");
            persistenceService.SetBool(PERSISTENCY__CONSENT_SYNCED, true, flush: true);
        }

        T WithLocale<T>(T request) where T : AcceptConsentRESTRequest
        {
            request.Locale = persistenceService.GetString(PERSISTENCY__LAST_LOCALE, null);
            return Fill(request);
        }
    }

    private T Fill<T>(T request) where T : AcceptToSRESTRequest
    {
        request.AppID = HWApp.AppID;
        request.AppVersion = HWApp.AppVersion;
        request.Platform = HWApp.PlatformStr;
        request.SDKVersion = SDK_VERSION;
        request.UserID = userService.GetUserID();
        request.Language = Device.Current.LanguageName;
        return request;
    }

    /// <summary>The player may have changed the system's language meanwhile.</summary>
    private void OnApplicationPauseStatus(bool paused)
    {
        var locale = AppSettings.CurrentLocale;
        if (paused || locale == _currentLocale)
            return;

        persistenceService.SetString(PERSISTENCY__LAST_LOCALE, locale, flush: false);
        persistenceService.SetString(PERSISTENCY__ORIGINAL_LOCALE, _currentLocale, flush: false);
        (_originalLocale, _currentLocale) = (_currentLocale, locale);
        if (BuildDialogQueue(hasAcceptedTerms: true))
            Dialogs?.Dequeue();
    }
}
