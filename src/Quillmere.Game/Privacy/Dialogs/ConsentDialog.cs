/*
 * Collects the answer in one of two ways, chosen by the SHOW_WITH_ALLOW_DENY option. Answer
 * reports a plain yes or no at once. The switch only records a pending status, which Confirm
 * compares with the status given at showing before it reports both the result and whether it
 * changed.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Privacy;

/// <summary>Asks about personalised advertising: with two buttons at first, later with a switch.</summary>
public sealed class ConsentDialog() : GDPRDialog(DialogType.Consent)
{
    public Label body = null!;
    public SceneObject allowDenyFooter = null!;
    public SceneObject okFooter = null!;
    public SwitchButton statusSwitch = null!;
    public Label statusLine = null!;

    private ConsentStatus _consentStatus;

    /// <summary>What the switch was moved to, before it is confirmed.</summary>
    private ConsentStatus? _wipConsentStatus;

    public void Answer(bool allowed) => Controller.HideDialogWithConsentResult(allowed);

    public void Confirm()
    {
        // With the switch untouched the old status stands, so even NO_RESPONSE is reported as
        // unchanged. Moving it from ACCEPT to DENY and back also gives changed as false.
        var status = _wipConsentStatus ?? _consentStatus;
        _wipConsentStatus = null;
        Controller.HideDialogWithConsentResultWithImmediateSync(changed: status != _consentStatus, status);
    }

    protected override void Prepare()
    {
        (_consentStatus, _wipConsentStatus) = (Option<ConsentStatus>(DialogOptions.CONSENT_STATUS), null);
        // Detached while the switch is set from the options, so that this does not count as the
        // player's choice. Removing before adding also keeps a single subscription over repeated
        // showings.
        statusSwitch.onToggle -= Switch;
        statusSwitch.IsChecked = _consentStatus == ConsentStatus.ACCEPT;
        statusSwitch.onToggle += Switch;
        allowDenyFooter.Active = Option<bool>(DialogOptions.SHOW_WITH_ALLOW_DENY);
        okFooter.Active = !allowDenyFooter.Active;
    }

    protected override void FillTexts()
    {
        // In this text every link about privacy leads to the page about advertising.
        body.Text = Translator.Instance.GetPhrase(Phrase.Consent_Body, GDPRClientServiceConsts.COMPANY_NAME)
            .Replace("<link=\"privacyPolicyLink\">", "<link=\"legalAds\">", StringComparison.Ordinal)
            .Replace("<link=\"harrowickPrivacyPolicyLink\">", "<link=\"legalAds\">", StringComparison.Ordinal);
        var isOn = (_wipConsentStatus ?? _consentStatus) == ConsentStatus.ACCEPT;
        statusLine.Text = Translator.Instance.GetPhrase(isOn ? Phrase.Consent_On : Phrase.Consent_Off);
    }

    private void Switch(bool isOn)
    {
        _wipConsentStatus = isOn ? ConsentStatus.ACCEPT : ConsentStatus.DENY;
        FillTexts();
    }
}
