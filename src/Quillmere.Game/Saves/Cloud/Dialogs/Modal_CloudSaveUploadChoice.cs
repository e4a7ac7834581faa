/*
 * Asks what is to happen to the cloud once the player has kept the local save. Closing logs out,
 * Event_KeepLocal settles for the local save without asking for an upload, and Event_Upload wants
 * a confirmation before TrySendLocal runs. The two static methods report how an upload ended and
 * refresh the settings button.
 */
using Quillmere.Interface;
using Quillmere.Online;

namespace Quillmere.Saves;

/// <summary>The player keeps the game on this device. Is it to go into the cloud at once?</summary>
public sealed class Modal_CloudSaveUploadChoice : CloudSaveDialog, IModalDialog
{
    public static void Event_UploadSuccessful()
    {
        Notices.Tell("Account/Uploaded_Header", "Account/Uploaded_Body", PopupAdditionMode.REPLACE);
        ShowDisconnected();
    }

    public static void Event_UploadFailed()
    {
        Notices.Tell("Account/UploadFailed_Header", "Account/UploadFailed_Body", PopupAdditionMode.REPLACE);
        ShowDisconnected();
    }

    public void InitFromDefinition(ModalDialogDefinition def) => mismatchData = (def as CloudSaveMismatchPopupDefinition)?.Mismatch;

    public void Event_Close()
    {
        LoginManager.LogOut();
        Leave();
    }

    public void Event_KeepLocal()
    {
        LoginManager.KeepLocalSave();
        Leave();
        ShowDisconnected();
    }

    /// <summary>
    /// Cancelling has no callback here, so it does not log the player out, unlike the confirmation
    /// in Modal_CloudSaveFound.
    /// </summary>
    public void Event_Upload() => Ask(
        "Dialogs/CloudSave_Upload_Header", "Script/CloudSave_Upload_UploadConfirm_Body", "Script/CloudSave_Upload_UploadConfirm_Button",
        LoginManager.TrySendLocal, declined: null);
}
