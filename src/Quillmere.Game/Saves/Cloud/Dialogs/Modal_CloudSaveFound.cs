/*
 * Lets the player choose between the cloud save and the local one after a log-in.
 * InitFromDefinition has to come first, as it supplies the mismatch for the labels and for the
 * upload question. Closing logs out, keeping the local save goes on to that question, and taking
 * the cloud save needs a confirmation before LoginManager.GetAllPacks is called.
 */
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Online;
using Quillmere.Services;

namespace Quillmere.Saves;

/// <summary>After a log-in: the server has a game for this account. Which one is to go on?</summary>
public sealed class Modal_CloudSaveFound : CloudSaveComparison, IModalDialog
{
    public static void Event_CheckForUpdates() => HWUtils.OpenEmberfoldStorePage();

    public static void Event_RetrieveCloudSaveFailed()
    {
        Notices.Tell(
            "Script/Cloud_Modal_RetrieveSaveFailed_Header", "Script/Cloud_Modal_RetrieveSaveFailed_Body", PopupAdditionMode.REPLACE);
        ShowDisconnected();
    }

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        Compare((def as CloudSaveMismatchPopupDefinition)?.Mismatch);
        Reports.Info($"date:{mismatchData?.remoteMetadata?.date:s}");
    }

    public void Event_Close()
    {
        Leave();
        LoginManager.LogOut();
    }

    public void Event_KeepLocalSave() => AskAboutLocalSave();

    public void Event_RetrieveCloudSave()
    {
        Leave();
        // Declining logs out, just as closing does, so the player does not stay logged in with the
        // choice between the saves unmade. Unsent payments change only the body text.
        Ask("Script/RetrieveCloudSave_Header",
            LoginManager.HasUnsentPayments ? "Script/RetrieveCloudSave_Body_Paid" : "Script/RetrieveCloudSave_Body",
            "Script/RetrieveCloudSave_ConfirmButton", Retrieve, LoginManager.LogOut);
    }

    private static void Retrieve()
    {
        Reports.Info("Event_RetrieveCloudSave_Confirmed_Step1");
        LoginManager.GetAllPacks();
    }
}
