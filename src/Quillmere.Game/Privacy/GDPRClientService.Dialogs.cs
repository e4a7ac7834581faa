/*
 * Joins the dialog canvas to the stored answers, the analytics and the web pages. The controller
 * is created on first need, and CreateDialog subscribes the service to its events. From then on
 * each decision comes back through a handler here, which stores it, tracks a funnel step and may
 * open a page. Handlers run before their dialog is hidden, so whatever they show must wait a
 * frame, which ShowNext and ConnectionErrorOccured do through After.
 */
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Events;
using static Quillmere.Privacy.GDPRClientServiceConsts;

namespace Quillmere.Privacy;

// The dialogs: the way in, and what the answers about terms and consent lead to.
public sealed partial class GDPRClientService
{
    private const string Canvas = "GDPRCanvas_Legacy";

    /// <summary>None until the player opens the settings, and again after the scene has changed.</summary>
    internal GDPRDialogController? Dialogs { get => field.OrNone(); private set; }

    public bool ShowPrivacyPolicySettings()
    {
        Dialogs ??= CreateDialog();
        if (!Device.Current.IsOnline)
        {
            if (Dialogs is null)
                Logger.Critical("Internet is not reachable and DialogController is not instantiating.");
            Dialogs?.ShowDialog(DialogType.Error, new() { [DialogOptions.CONNECTION_ERROR] = true });
            // False means that the settings did not open, even though the error dialog may be up.
            return false;
        }

        var status = GetConsentStatus();
        // A player without an answer who was never shown the question gets no consent entry in the
        // settings. Once it has been shown, or a status exists, only the context flag can hide the
        // entry.
        var wasNeverAsked = status == ConsentStatus.NO_RESPONSE && !persistenceService.GetBool(PERSISTENCY__CONSENT_SHOWED_ONCE, false);
        Dialogs?.ShowDialog(DialogType.PrivacySettings, new()
        {
            [DialogOptions.SKIP_CONSENT] = wasNeverAsked || Context.GetInstance().GetData(CONTEXT, KEY__SKIP_CONSENT_APPROVAL) is true,
            [DialogOptions.CONSENT_STATUS] = status,
        });
        return Dialogs is not null;
    }

    /// <summary>Queues the notice for a player who has not accepted the terms, or did so before the locale was kept.</summary>
    internal bool BuildDialogQueue(bool hasAcceptedTerms)
    {
        // Accepted terms with a stored locale need nothing. Accepted terms without a locale queue
        // the notice in its wording for existing players, and terms not accepted queue the one for
        // new players.
        if (hasAcceptedTerms && !string.IsNullOrEmpty(_originalLocale))
            return false;

        // This only fills the queue; the notice appears when the controller's Dequeue is called.
        Dialogs ??= CreateDialog();
        Dialogs?.BuildQueue()
            .Add(DialogType.Notice, new() { [DialogOptions.EXISTING_PLAYER_FIRST_TIME_AFTER_TELLURANT] = hasAcceptedTerms }, onLoad: null);
        // The earlier acceptance loses its synced mark, since the notice is about to ask for it
        // again.
        if (hasAcceptedTerms)
            persistenceService.SetBool(PERSISTENCY__TERMS_SYNCED, false, flush: true);
        return true;
    }

    private static void After(Wait wait, Action action)
    {
        // The action becomes the step after the wait in a coroutine, so After itself returns at
        // once.
        SceneAttachment.AttachCoroutine(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return wait;
            action();
        }
    }

    private GDPRDialogController? CreateDialog()
    {
        // Null covers both a missing template and a created object that has no controller.
        if (Stage.Current.Templates.Create(Canvas, Stage.Current.Widgets.Root?.SceneObject)?.Get<GDPRDialogController>() is not { } dialogs)
        {
            Logger.Debug($"No Resources found as {Canvas}");
            return null;
        }

        // No dialog is current yet, so this deactivates the whole canvas as well as the indicator,
        // until something is shown.
        dialogs.HideLoading();
        dialogs.OnQueueCompleted += CompleteProcess;
        dialogs.OnShow += OnDialogShow;
        dialogs.OnHide += OnDialogHide;
        dialogs.OnTermOfServiceResult += OnTermOfServiceResult;
        dialogs.OnConsentResult += OnConsentResult;
        dialogs.OnConsentResultWithImmediateSync += OnConsentResultWithImmediateSync;
        dialogs.OnTermsOfServiceOpenRequest += OnTermsOfServiceOpenRequest;
        dialogs.OnPrivacyPolicyOpenRequest += _ => OpenPage(ServiceSettings.Current.PrivacyPolicyPage);
        // Both privacy events open the same page, and neither tracks a funnel step as the terms
        // do.
        dialogs.OnHarrowickPrivacyPolicyOpenRequest += _ => OpenPage(ServiceSettings.Current.PrivacyPolicyPage);
        dialogs.OnLegalAdsOpenRequest += _ => OpenPage(ServiceSettings.Current.LegalAdsPage);
        dialogs.OnShowMyDataRequest += OnShowMyDataRequest;
        dialogs.OnShowMyData += OnShowMyData;
        dialogs.OnRequestCode += OnRequestCode;
        dialogs.OnConfirmation += OnConfirmation;
        dialogs.OnRequestNewCode += OnRequestNewCode;
        dialogs.OnDeleteDataRequest += OnDeleteDataRequest;
        dialogs.OnDeleteDataConfirmedRequest += OnDeleteDataConfirmedRequest;
        dialogs.OnDeletedDataResult += OnDeletedDataRequest;
        return dialogs;
    }

    /// <summary>Not at once: the dialog whose result this follows is still to be hidden.</summary>
    private void ShowNext(DialogType type, Dictionary<DialogOptions, object>? options = null) =>
        After(Wait.NextFrame, () => Dialogs?.ShowDialog(type, options));

    /// <summary>Says so when there is no connection; a question that it interrupts comes back afterwards.</summary>
    private bool ConnectionErrorOccured()
    {
        if (Device.Current.IsOnline)
            return false;

        // A caller may be inside a result event, after which the current dialog is hidden; an
        // error shown at once would be hidden in its place.
        After(Wait.NextFrame, () =>
        {
            // Must come before ShowDialog, which overwrites the current dialog and its options. At
            // the front of the queue, the question returns as soon as the error is hidden; dialogs
            // of other types are simply replaced.
            if (Dialogs?.CurrentDialogType is DialogType.Notice or DialogType.Consent)
                Dialogs.PromoteCurrentIntoQueue();
            Dialogs?.ShowDialog(DialogType.Error, new() { [DialogOptions.CONNECTION_ERROR] = true });
        });
        return true;
    }

    private void Funnel(string type, string step) => analyticsService.TrackEvent(
        "gdpr_funnel", new Dictionary<string, string> { ["type"] = type, ["step"] = step, [PAYLOAD__SDK_VERSION] = SDK_VERSION });

    private void OnDialogShow(DialogType type)
    {
        // Types without a name here, such as Confirmation or Success, are shown without a funnel
        // step.
        var name = type switch
        {
            DialogType.Notice => "tos_notice",
            DialogType.Consent => "consent_notice",
            DialogType.PrivacySettings => "privacy_settings",
            DialogType.ShowMyData => ShowMyData,
            DialogType.DeleteMyData => DeleteMyData,
            _ => null,
        };
        if (name is not null)
            Funnel(name, "visible");
    }

    private void OnDialogHide(DialogType type, bool closeAction)
    {
        // Hiding after an answer passes false for closeAction, so leaving the settings for a legal
        // page is not tracked as a close.
        if (closeAction && type is DialogType.Error or DialogType.PrivacySettings)
            Funnel(type == DialogType.Error ? "error" : "privacy_settings", "close");
    }

    private void OnTermOfServiceResult(bool accepted)
    {
        persistenceService.SetBool(PERSISTENCY__TERMS_STATUS, true, flush: true); // the notice has no other answer
        Funnel("tos_notice", "accept");
    }

    private void OnConsentResult(bool allowed)
    {
        // This flag and the network list are written with flush off; PersistData at the end covers
        // them together. Unlike the switch in the settings, this path does not call SyncConsent.
        persistenceService.SetBool(PERSISTENCY__CONSENT_SHOWED_ONCE, true, flush: false);
        SetLastReadAdNetworks();
        SetConsent(allowed ? ConsentStatus.ACCEPT : ConsentStatus.DENY);
        Funnel("consent_notice", allowed ? "accept" : "deny");
        persistenceService.PersistData();
    }

    private void OnConsentResultWithImmediateSync(bool changed, ConsentStatus status)
    {
        // An unchanged status is neither stored, synced nor announced, but the "ok" step is
        // tracked either way.
        if (changed)
        {
            SetConsent(status);
            // Follows SetConsent, so that the new status is already stored and marked as unsynced.
            SyncConsent();
            Funnel("change_consent_status", status == ConsentStatus.ACCEPT ? "consent_on" : "consent_off");
        }

        Funnel("change_consent_status", "ok");
    }

    private void SetConsent(ConsentStatus status)
    {
        // Cleared before the status is written, so that a new status never stands beside the
        // synced mark of the old one.
        persistenceService.SetBool(PERSISTENCY__CONSENT_SYNCED, false, flush: true);
        // Stored as the enum's number, ACCEPT as 1 and DENY as 2, so reordering ConsentStatus
        // would change the meaning of saved answers.
        persistenceService.SetInt(PERSISTENCY__CONSENT_STATUS, (int)status, flush: true);
        EventDispatcher.DispatchEvent(
            CONSENT_CHANGE_EVENT, new() { [CONSENT_CHANGE_PAYLOAD__CONSENT_STATUS] = (int)status, [PAYLOAD__SDK_VERSION] = SDK_VERSION });
    }

    /// <summary>Keeps what the player has answered about.</summary>
    private void SetLastReadAdNetworks()
    {
        // Without the list the previously saved one stays, and OnConsentResult still goes on to
        // store the answer.
        if (Stage.Current.Content.Text("NetworkList") is not { } list)
        {
            Logger.Debug("[GDPR] Network list is null");
            return;
        }

        Logger.Debug("[GDPR] Last read ad network list saved");
        persistenceService.SetString(PERSISTENCY__AD_NETWORK_LIST, list, flush: false);
        persistenceService.SetString(PERSISTENCY__AD_NETWORK_LIST_APP, HWApp.AppID, flush: false);
    }

    private void OnTermsOfServiceOpenRequest(DialogType type)
    {
        // Counted only when the page was opened; offline, OpenPage returns false and the error
        // dialog follows.
        if (OpenPage(ServiceSettings.Current.TermsOfServicePage))
            Funnel("tos_notice", "terms_of_services");
    }

    private bool OpenPage(string address)
    {
        if (ConnectionErrorOccured())
            return false;

        Device.Current.Open(address);
        return true;
    }
}
