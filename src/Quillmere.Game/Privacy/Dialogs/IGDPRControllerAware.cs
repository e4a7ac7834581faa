namespace Quillmere.Privacy;

public enum DialogType
{
    None, Notice, Consent, PrivacySettings, ShowMyData, Confirmation, Success, DeleteMyData, DeleteMyDataConfirmation, DeletedData, Error,
}

/// <summary>The keys of what a dialog is told when it is shown. What is missing counts as false, empty or no response.</summary>
public enum DialogOptions
{
    SHOW_WITH_ALLOW_DENY,
    EXISTING_PLAYER_FIRST_TIME_AFTER_TELLURANT,
    SKIP_CONSENT,
    CONFIRMATION_EMAIL,
    SHOW_ENTER_EMAIL_ERROR,
    CONSENT_STATUS,
    CONNECTION_ERROR,
}

/// <summary>One of the dialogs of a <see cref="GDPRDialogController"/>.</summary>
public interface IGDPRControllerAware
{
    void SetGDPRDialogController(GDPRDialogController controller);

    GDPRDialogController GetGDPRDialogController();

    /// <summary>False when it declines; it may have asked for another dialog instead.</summary>
    bool RequestShow(Dictionary<DialogOptions, object>? options);

    /// <summary>False keeps it up.</summary>
    bool RequestHide();

    DialogType GetDialogType();
}
