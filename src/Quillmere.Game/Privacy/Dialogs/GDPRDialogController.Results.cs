/*
 * Carries decisions from the dialogs to the subscribers, one event for each kind. The
 * HideDialogWith methods go through HideAfter, which raises the event and then hides the current
 * dialog, and that hiding shows the next queued one. The Handle methods only raise their event and
 * leave the dialog up, passing its type so that the listener knows where the request came from. An
 * event without subscribers is skipped, but the hiding still takes place.
 */
namespace Quillmere.Privacy;

// What the player decides. The event comes before the dialog is hidden, so a listener shows the next one a frame later.
public sealed partial class GDPRDialogController
{
    public event Action<bool>? OnTermOfServiceResult;

    public event Action<bool>? OnConsentResult;

    /// <summary>
    /// The flag tells whether the status differs from the one that the dialog was shown with.
    /// </summary>
    public event Action<bool, ConsentStatus>? OnConsentResultWithImmediateSync;

    public event Action<string>? OnShowMyData;

    public event Action<string, string>? OnConfirmation;

    public event Action<string>? OnRequestNewCode;

    /// <summary>
    /// The address is null when the field held no valid one.
    /// </summary>
    public event Action<string?>? OnRequestCode;

    public event Action? OnShowMyDataRequest;

    /// <summary>
    /// Answers the second question about deletion; OnDeleteDataRequest answers the first.
    /// </summary>
    public event Action<bool>? OnDeleteDataConfirmedRequest;

    public event Action<bool>? OnDeleteDataRequest;

    public event Action? OnDeletedDataResult;

    public event Action<DialogType>? OnTermsOfServiceOpenRequest;

    public event Action<DialogType>? OnPrivacyPolicyOpenRequest;

    public event Action<DialogType>? OnHarrowickPrivacyPolicyOpenRequest;

    public event Action<DialogType>? OnLegalAdsOpenRequest;

    public void HideDialogWithTermsOfServiceResult(bool accepted) => HideAfter(() => OnTermOfServiceResult?.Invoke(accepted));

    public void HideDialogWithConsentResult(bool allowed) => HideAfter(() => OnConsentResult?.Invoke(allowed));

    public void HideDialogWithConsentResultWithImmediateSync(bool changed, ConsentStatus status) =>
        HideAfter(() => OnConsentResultWithImmediateSync?.Invoke(changed, status));

    public void HideDialogWithShowMyDataResult(string email) => HideAfter(() => OnShowMyData?.Invoke(email));

    public void HideDialogWithConfirmationResult(string email, string code) => HideAfter(() => OnConfirmation?.Invoke(email, code));

    public void HideDialogWithNewCodeRequest(string email) => HideAfter(() => OnRequestNewCode?.Invoke(email));

    public void HideDialogWithEnterCodeRequest(string? email) => HideAfter(() => OnRequestCode?.Invoke(email));

    public void HideDialogWithShowMyDataRequest() => HideAfter(() => OnShowMyDataRequest?.Invoke());

    public void HideDialogWithDeleteMyDataResult(bool confirmed) => HideAfter(() => OnDeleteDataConfirmedRequest?.Invoke(confirmed));

    public void HideDialogWithDeleteMyDataRequestResult(bool confirmed) => HideAfter(() => OnDeleteDataRequest?.Invoke(confirmed));

    public void HideDialogWithDeletedDataResult() => HideAfter(() => OnDeletedDataResult?.Invoke());

    public void HandleTermsOfServiceOpenRequest(DialogType type) => OnTermsOfServiceOpenRequest?.Invoke(type);

    public void HandlePrivacyPolicyOpenRequest(DialogType type) => OnPrivacyPolicyOpenRequest?.Invoke(type);

    public void HandleHarrowickPrivacyPolicyOpenRequest(DialogType type) => OnHarrowickPrivacyPolicyOpenRequest?.Invoke(type);

    public void HandleLegalAdsOpenRequest(DialogType type) => OnLegalAdsOpenRequest?.Invoke(type);

    private void HideAfter(Action result)
    {
        // HideDialog acts on whatever is current. A listener that showed another dialog during
        // this call would have that new one hidden by the next line.
        result();
        HideDialog(closeAction: false);
    }
}
