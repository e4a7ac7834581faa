/*
 * Puts the dialogs of the account, the cloud save, support and updates on the stage, one state for
 * each sample method. The samples start on the map, where ServerCvlManager.instance holds the
 * dialogs or serves as the parent for those made from templates. Some build on others: Portraits
 * continues Register, and Uploading goes through Cloud to CloudOffline. What a dialog shows partly
 * comes from the static state of LoginManager, which is therefore set before the dialog opens.
 */
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market.Receipts;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.Tests.Online;

public static class AccountSamples
{
    private static ServerCvlManager Map => ServerCvlManager.instance!;

    /// <summary>
    /// Gives a new pair at each call, with the two sides well apart: 3 stars here against 41 in the
    /// cloud. The local side leaves its other values at their defaults.
    /// </summary>
    private static HWCloudSaveMismatch TwoSaves => new()
    {
        localMetadata = new() { stars = 3 },
        remoteMetadata = new() { date = new DateTime(2026, 11, 7, 9, 5, 0), stars = 41, dragonPower = 136, appVersion = "2.0" },
    };

    [Sample(Place.Map)]
    public static void Login(ScreenStage stage)
    {
        Map.login.Show();
        (Map.login._nameInputField.Text, Map.login._passwordInpoutField.Text) = ("Marigold", "teacups");
    }

    [Sample(Place.Map)]
    public static void LostPassword(ScreenStage stage)
    {
        Map.login.Show();
        // The dialog has to come to rest before a widget in it is tapped.
        stage.Settle();
        stage.Tap("Forgot");
    }

    [Sample(Place.Map)]
    public static void Register(ScreenStage stage)
    {
        Map.register.Show();
        (Map.register._nameInputField.Text, Map.register._tellEmail.Text) = ("Marigold", "mari@example.org");
    }

    [Sample(Place.Map)]
    public static void Portraits(ScreenStage stage)
    {
        Register(stage);
        stage.Settle();
        stage.Tap("Choose");
    }

    [Sample(Place.Map)]
    public static void Account(ScreenStage stage)
    {
        LoginManager.UserName = "Marigold";
        stage.Templates.Find("ModalShowAccount")!.Create(Map.SceneObject).Get<Modal_ShowAccount>()!.Show();
    }

    [Sample(Place.Map)]
    public static void Gems(ScreenStage stage) => Map.ReferralGemReceived(25);

    [Sample(Place.Map)]
    public static void Update(ScreenStage stage)
    {
        Map.version.Init(runOnClose: null);
        Map.version.message.ShowPlayerText("Zeza has written six new islands, and one of them purrs.");
    }

    [Sample(Place.Map)]
    public static void Support(ScreenStage stage)
    {
        stage.Open("ModalSupport");
        stage.Widget("Message").Get<TextField>()!.Text = "One of my dragons has fallen asleep in the teapot and won't come out.";
    }

    [Sample(Place.Map)]
    public static void SaveFound(ScreenStage stage) =>
        stage.Open(new CloudSaveMismatchPopupDefinition(CloudSaveMismatchPopupDefinition.Type.SAVE_FOUND, TwoSaves));

    [Sample(Place.Map)]
    public static void OtherVersion(ScreenStage stage) =>
        stage.Templates.Find("ModalCloudVersionIncompatible")!.Create(Map.SceneObject)
            .Get<Modal_CloudSaveVersionIncompatible>()!.Show(TwoSaves);

    [Sample(Place.Map)]
    public static void TakingTheCloudsGame(ScreenStage stage)
    {
        // The note is added before the dialog opens. Accounts.FetchCloudSave would tap Confirm
        // after Fetch; the sample stops before that, so the step in between stays on the screen.
        HandoutNotes.Add("a payment");
        stage.Open(new CloudSaveMismatchPopupDefinition(CloudSaveMismatchPopupDefinition.Type.SAVE_FOUND, TwoSaves));
        stage.Tap("Fetch");
    }

    [Sample(Place.Map)]
    public static void LocalChoice(ScreenStage stage) => LoginManager.QestUpload();

    [Sample(Place.Map)]
    public static void CloudOffline(ScreenStage stage)
    {
        LoginManager.UserName = "Marigold";
        stage.Open("ModalCloudSettings");
    }

    [Sample(Place.Map)]
    public static void Cloud(ScreenStage stage)
    {
        LoginManager.IsAvailableInternet = LoginManager.IsAutorized = true;
        // Comes after both flags and before the dialog, so that LoginManager has taken the online
        // state in when CloudOffline opens the settings.
        LoginManager.Update();
        CloudOffline(stage);
    }

    [Sample(Place.Map)]
    public static void Uploading(ScreenStage stage)
    {
        LoginManager.IsBusySetPacks = LoginManager.hideButtonLogOut = true;
        Cloud(stage);
        // Comes last, because invoking the delegate throws as long as nobody has subscribed to it.
        // It reports packet 3 of 10.
        FilePacketManager.OnProgressSendPack!(3, 10, "Pack_Camp_3");
    }
}
