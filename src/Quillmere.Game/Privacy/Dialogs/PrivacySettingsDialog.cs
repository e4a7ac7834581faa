/*
 * Leads on in three ways: a legal page is requested and the dialog then hides itself, consent and
 * deletion replace it directly through ShowDialog, and the request for the data is reported as a
 * result.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Privacy;

/// <summary>The way to the legal pages, the consent and the player's data.</summary>
public sealed class PrivacySettingsDialog() : GDPRDialog(DialogType.PrivacySettings)
{
    /// <summary>Its two heights are counted on a screen 720 high.</summary>
    private const float UnitsOfLayout = UiRoot.ContentHeight / 720;

    public Widget book = null!;
    public SceneObject changeConsent = null!;

    private ConsentStatus _consentStatus;

    public void OpenTermsOfService()
    {
        Controller.HandleTermsOfServiceOpenRequest(DialogType.PrivacySettings);
        // The request alone leaves the dialog up, unlike the HideDialogWith methods.
        Hide();
    }

    public void OpenPrivacyPolicy()
    {
        Controller.HandlePrivacyPolicyOpenRequest(DialogType.PrivacySettings);
        Hide();
    }

    /// <summary>
    /// Passing the status lets the switch start at the present answer; with no SHOW_WITH_ALLOW_DENY
    /// the footer with the single button appears.
    /// </summary>
    public void ChangeConsent() => Controller.ShowDialog(DialogType.Consent, new() { [DialogOptions.CONSENT_STATUS] = _consentStatus });

    public void DeleteMyData() => Controller.ShowDialog(DialogType.DeleteMyData);

    public void ShowMyData() => Controller.HideDialogWithShowMyDataRequest();

    protected override void Prepare()
    {
        changeConsent.Active = !Option<bool>(DialogOptions.SKIP_CONSENT);
        book.Height = (changeConsent.Active ? 647 : 547) * UnitsOfLayout;
        _consentStatus = Option<ConsentStatus>(DialogOptions.CONSENT_STATUS);
    }
}
