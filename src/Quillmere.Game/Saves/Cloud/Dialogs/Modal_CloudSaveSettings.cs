/*
 * Shows the account, the time of the last sync and the progress of a cloud transfer. OnStep works
 * out which icons and labels are visible from the flags of LoginManager and FilePacketManager,
 * while the events of FilePacketManager drive the progress bar and the packet rows. On each
 * progress event the previous row is ended, and ShowProgress puts a new one into _row unless the
 * transfer is complete. EndProgress clears the bar and brings back the date.
 */
using System.Globalization;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;
using Quillmere.Social;

namespace Quillmere.Saves;

/// <summary>Who is logged in, when the game was last put into the cloud, and how far a transfer has come.</summary>
public sealed class Modal_CloudSaveSettings : ClosingDialog, IModalDialog
{
    private const int FirstTimeGems = 25;

    public SceneObject Container_NotConnected = null!;
    public SceneObject Container_FirstTimeGemBonus = null!;
    public SceneObject Sync_Spinner = null!;
    public SceneObject Container_SyncFailed_Icon = null!;

    /// <summary>Asks for patience while an upload runs.</summary>
    public SceneObject Container_SyncFailed_Label = null!;

    public SceneObject Container_SyncFailedUpload_Label = null!;
    public SceneObject ButtonDisconect = null!;
    public SceneObject LabelWait = null!;
    public SceneObject Label_Active = null!;
    public Label Label_FirstTimeGemBounsAmount = null!;
    public Label Label_LastSave = null!;
    public Label Label_userName = null!;
    public Widget progressWidget = null!;
    public Slider progressbar = null!;
    public Label progressLabel = null!;
    public Component_View_CampProfilePic profilePicture = null!;
    public Template paternItemNamePack = null!;
    public SceneObject rootItemPack = null!;

    private ItemNamePack? _row;

    protected override void OnCreate()
    {
        progressWidget.Opacity = 0;
        // These events are static and can outlive the dialog, so each subscription needs its
        // counterpart in OnDestroy. A handler left behind would keep the destroyed dialog
        // reachable and go on changing its widgets.
        FilePacketManager.OnProgressSendPack += OnSending;
        FilePacketManager.OnProgressGetPack += OnReceiving;
        FilePacketManager.OnSendAllPacks += OnSent;
        FilePacketManager.OnErrorSendAllPacks += EndProgress;
        FilePacketManager.OnGetAllPacks += EndProgress;
        FilePacketManager.OnErrorGetAllPacks += OnDownloadFailed;
        LoginManager.OnChaneProfilePicture += ShowPicture;
    }

    protected override void OnEnable()
    {
        // Clears progress left from before; OnStep is then called directly so that the icons match
        // the flags from the start.
        EndProgress();
        ShowPicture();
        OnStep();
    }

    protected override void OnStep()
    {
        (ButtonDisconect.Active, LabelWait.Active) = (!LoginManager.hideButtonLogOut, LoginManager.hideButtonLogOut);
        var (isLoading, isSaving) = (LoginManager.IsBusyGetPacks, LoginManager.IsBusySetPacks);
        // Loading outranks being cut off, which outranks saving, which outranks a failed upload,
        // so their labels don't contradict each other. An upload while logged out, for example,
        // shows the spinner and the not-connected view, but not the request for patience.
        var isCutOff = !isLoading && (LoginManager.IsStateOffSprite || LoginManager.IsStateNotLogin);
        Container_NotConnected.Active = isCutOff;
        Container_SyncFailed_Icon.Active = isCutOff;
        Container_SyncFailed_Label.Active = isSaving && !isLoading && !isCutOff;
        Container_SyncFailedUpload_Label.Active = FilePacketManager.IsCrashedSending && !isLoading && !isSaving && !isCutOff;
        Sync_Spinner.Active = isLoading || isSaving;
        Label_Active.Active = !isLoading && !isSaving && !isCutOff && !FilePacketManager.IsCrashedSending;
        // Repeated on each step of a download, because RefreshLastSave knows only the saving text
        // and the date and may have written one of them.
        if (isLoading)
            Label_LastSave.Text = ScriptLocalization.Get("Script/CloudSave_LastSave_LoadingNow");
    }

    protected override void OnDestroy()
    {
        FilePacketManager.OnProgressSendPack -= OnSending;
        FilePacketManager.OnProgressGetPack -= OnReceiving;
        FilePacketManager.OnSendAllPacks -= OnSent;
        FilePacketManager.OnErrorSendAllPacks -= EndProgress;
        FilePacketManager.OnGetAllPacks -= EndProgress;
        FilePacketManager.OnErrorGetAllPacks -= OnDownloadFailed;
        LoginManager.OnChaneProfilePicture -= ShowPicture;
    }

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        Label_FirstTimeGemBounsAmount.Text = $"+{Digits.Of(FirstTimeGems)}";
        RefreshLastSave();
    }

    public void ShowSpinner() => SetSpinner(true);

    public void HideSpinner() => SetSpinner(false);

    public void ShowSyncFailed() => Container_SyncFailed_Icon.Active = Container_SyncFailed_Label.Active = true;

    public void HideSyncFailed() => Container_SyncFailed_Icon.Active = Container_SyncFailed_Label.Active = false;

    public void Event_Disconnect()
    {
        Hide();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_OptionToggleOff);
        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                ScriptLocalization.Get("Connect"), ScriptLocalization.Get("WantdisconnectServer"),
                ScriptLocalization.Get("Dialogs/Notifications_Small_Popup_Button_Yes"), obscureScreen: true, modalClosedCallback: null,
                LoginManager.LogOut),
            PopupAdditionMode.REPLACE);
    }

    private static void Reopen() => PopupManager.Show("ModalCloudSettings", PopupAdditionMode.ENQUEUE);

    private static void OnPictureChosen(Picture? picture, string name)
    {
        LoginManager.PictureProfile = name;
        ServerCvlManager.instance?.selectProfilePicture.HideForce();
        LoginManager.SendProfile();
        Reopen();
    }

    /// <summary>"Pack_Camp_3" as the player reads it.</summary>
    private static string Readable(string packetName) => ScriptLocalization.Fill(
        packetName.Contains(FilePacketManager.CampType, StringComparison.Ordinal) ? "Account/Packet_Camp" : "Account/Packet_Level",
        CPRConverter.GetNumberByLocalize(packetName[(packetName.LastIndexOf('_') + 1)..]));

    private void ShowPicture() => profilePicture.Init(LoginManager.PictureProfile, OnPictureClicked);

    private void OnPictureClicked(Picture? picture, string name)
    {
        if (ServerCvlManager.instance is not { } map)
            return;

        // Both ways out of the picker lead to Reopen, choosing by way of OnPictureChosen and
        // cancelling directly. This dialog hides itself, so the player gets back to it only
        // through them.
        map.selectProfilePicture.Show(OnPictureChosen, cancelled: Reopen);
        Hide();
    }

    private void OnSending(float done, float total, string packetName)
    {
        LiveRow()?.Hide();
        ShowProgress(done, total, packetName, ScriptLocalization.Get("Script/CloudSave_LastSave_SavingNow"));
    }

    private void OnReceiving(float done, float total, string packetName)
    {
        // Each event sends off the row of the event before it. complate also clears its active
        // flag, so EndProgress, if this was the last packet, finds no live row to fade again.
        LiveRow()?.complate();
        ShowProgress(done, total, packetName, ScriptLocalization.Get("Script/CloudSave_LastSave_LoadingNow"));
    }

    private void OnSent(long lastUpdate) => EndProgress();

    private void OnDownloadFailed()
    {
        Hide();
        Notices.Tell("Script/Cloud_Modal_ConnectFB_Fail_Header", "Script/Cloud_Modal_ConnectFB_Fail_Body", PopupAdditionMode.REPLACE);
    }

    /// <summary>
    /// A row that is already fading counts as none, which keeps callers from ending it twice.
    /// </summary>
    private ItemNamePack? LiveRow() => _row.OrNone() is { active: true } row ? row : null;

    private void ShowProgress(float done, float total, string packetName, string doing)
    {
        // Catches an empty transfer as well: 0 of 0 ends here, before done / total would divide
        // zero by zero. Of 4 packets, the third moves the bar to 0.75 and the fourth clears it.
        if (done >= total)
        {
            EndProgress();
            return;
        }

        (progressWidget.Opacity, Label_LastSave.Text) = (1, doing);
        // Overwrites the reference to the previous row, so callers have to end that one first;
        // otherwise it would stay in the list with nothing left to remove it.
        _row = paternItemNamePack.Create(rootItemPack).Get<ItemNamePack>()!;
        _row.Init(Readable(packetName), rootItemPack);
        TweenValueProggresbar.Begin(progressbar.SceneObject, 0.2f, done / total, progressLabel);
    }

    private void EndProgress()
    {
        // Has to come before RefreshLastSave, which takes a visible bar as a sign that a transfer
        // is running and would write the saving text instead of the date.
        progressWidget.Opacity = 0;
        LiveRow()?.Hide();
        RefreshLastSave();
    }

    private void SetSpinner(bool isShown)
    {
        Sync_Spinner.Active = isShown;
        RefreshLastSave();
    }

    private void RefreshLastSave()
    {
        Label_userName.Text = Digits.InReadingOrder(ScriptLocalization.Get("Script/username2"), Stage.Widgets.Shape(LoginManager.UserName));
        // Right-to-left languages get the year first and a 24-hour clock, the others a 12-hour
        // clock with AM or PM: five past three in the afternoon is "15 : 05" or "3:05:00 PM". The
        // digits are localized afterwards.
        var pattern = LocalizeDetect.IsRight2Left ? "  yyyy/MM/dd , H : mm  " : "M/d/yyyy , h:mm:ss tt";
        var date = CPRConverter.GetNumberByLocalize(LoginManager.lastSuccessfullSync.ToString(pattern, CultureInfo.InvariantCulture));
        Label_LastSave.Text = progressWidget.Opacity > 0
            ? ScriptLocalization.Get("Script/CloudSave_LastSave_SavingNow")
            : Digits.InReadingOrder(ScriptLocalization.Get("Script/CloudSave_LastSave_Preface"), date);
    }
}
