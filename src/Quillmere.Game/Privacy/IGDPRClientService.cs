namespace Quillmere.Privacy;

/// <summary>The player's acceptance of the terms and the answer to personalised advertising.</summary>
public interface IGDPRClientService
{
    /// <summary>False when the settings can't be shown now.</summary>
    bool ShowPrivacyPolicySettings();

    /// <summary>The time scale to go back to after the dialogs.</summary>
    void OverrideRollbackTimeScaleValue(float value);

    ConsentStatus GetConsentStatus();

    bool IsEEAUser();
}
