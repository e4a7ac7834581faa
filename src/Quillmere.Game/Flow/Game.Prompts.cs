/*
 * Asks the player two kinds of question, each held back until enough levels are won. The rating
 * goes through a question of its own first: a yes leads on to RatingPrompt, while a no or a close
 * is recorded there as declined. The notification question has two rounds, each with its own text
 * and its own flag that it was shown, and the answer ends up in NativeRefral.IsNotification.
 * StartRatingPrompt counts the use and listens for rating errors.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Services;

namespace Quillmere.Flow;

// Questions that come on the world map after a win: how the player likes the game, and whether it may send notifications.
public sealed partial class Game
{
    /// <summary>
    /// These are lowest counts, compared with &gt;=. At exactly 24 wins only the rating can be due;
    /// from 25 on, a notification question can be due as well.
    /// </summary>
    private const int WinsForRating = 24;
    private const int WinsForFirstNotificationPrompt = 25;
    private const int WinsForSecondNotificationPrompt = 40;
    private const string PreRatingScreen = "PreRatingDialog";

    /// <returns>True when the question was due.</returns>
    public bool TryShowRatingDialog()
    {
        if (!RatingPrompt.Current.IsPromptDue || LevelDataManager.GetNumLevelsWon() < WinsForRating)
            return false;

        ShowPreRateDialog();
        return true;
    }

    /// <summary>Only those who like the game are asked for a rating.</summary>
    public void ShowPreRateDialog() => PopupManager.Show(
        ModalGeneric2ButtonDefinition.Presets.Simple2Button(
            ScriptLocalization.Get("Script/Dialog_PreRate_Title"), ScriptLocalization.Get("Script/Dialog_PreRate_Body"),
            Digits.InReadingOrder(ScriptLocalization.Get("Script/Dialog_PreRate_Lots"), ":)"),
            Digits.InReadingOrder(ScriptLocalization.Get("Script/Dialog_PreRate_Meh"), ":|"),
            Event_PreRatingDialog_Response_YES, Event_PreRatingDialog_Response_NO, Event_PreRatingDialog_Response_Close,
            closeWithExternalTap: true, obscureScreen: true),
        PopupAdditionMode.STACK);

    /// <summary>
    /// Takes neither the number of wins nor IsPromptDue into account. Where a review inside the app
    /// is supported, the question whether the player likes the game is left out too.
    /// </summary>
    public void ShowSimpleAppRateFlowiOS()
    {
        if (HWAppRateUtils.SupportsInsideAppReview())
            RatingPrompt.Current.OpenRatePage();
        else
            ShowPreRateDialog();
    }

    public void Event_PreRatingDialog_Response_YES()
    {
        HWAnalyticsHelper.SendUIEvent(PreRatingScreen, "Yes");
        Track.PreRatingPopup_LoveIt();
        RatingPrompt.Current.PromptIfNetworkAvailable();
    }

    /// <summary>
    /// Declined is recorded here and no rating is asked for; the player gets a notice about
    /// feedback instead.
    /// </summary>
    public void Event_PreRatingDialog_Response_NO()
    {
        HWAnalyticsHelper.SendUIEvent(PreRatingScreen, "No");
        RatingPrompt.Current.Declined();
        Track.PreRatingPopup_Meh();
        Notices.Tell("Script/Dialog_SendFeedback_Title", "Script/Dialog_SendFeedback_Body");
    }

    /// <summary>Follows the other answers too, so the question comes once in a version.</summary>
    public void Event_PreRatingDialog_Response_Close()
    {
        HWAnalyticsHelper.SendUIEvent(PreRatingScreen, "Close");
        RatingPrompt.Current.Declined();
    }

    public void Event_EmailNegativeFeedbackRequested() => Globals.SendFeedbackEmail_Negative();

    /// <summary>Asks twice in the life of a player.</summary>
    public void TryAskForNotificationPermission()
    {
        // Leaves before a flag is set, so a device that cannot show notifications uses up neither
        // round.
        if (!Device.Current.Notifications.CanShow)
            return;

        var wins = LevelDataManager.GetNumLevelsWon();
        string body;
        // The flag is set before the dialog opens, so a round counts as used whatever the answer.
        // The first round goes first even for a late player: with 45 wins and no flag set, this
        // call takes body 1 and the next one body 2. With 30 wins and the first flag set, nothing
        // is asked until win 40.
        if (wins >= WinsForFirstNotificationPrompt && !NotificationPermissionPromptShown_1)
            (NotificationPermissionPromptShown_1, body) = (true, "Script/Notifications_AskPermission_Body_1");
        else if (wins >= WinsForSecondNotificationPrompt && !NotificationPermissionPromptShown_2)
            (NotificationPermissionPromptShown_2, body) = (true, "Script/Notifications_AskPermission_Body_2");
        else
            return;

        Notices.Ask("Script/Notifications_AskPermission_Header", body,
            green: ("Script/Notifications_AskPermission_ButtonYes", TryAskForNotificationPermission_PreRequestDialog_CONFIRMED),
            red: ("Script/Notifications_AskPermission_ButtonNo", TryAskForNotificationPermission_PreRequestDialog_DENIED),
            closeWithExternalTap: false);
    }

    public void TryAskForNotificationPermission_PreRequestDialog_CONFIRMED()
    {
        NativeRefral.IsNotification = true;
        // REPLACE rather than STACK, as this popup follows from the question and is not meant to
        // lie on top of it.
        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                ScriptLocalization.Get("Script/Notifications_Ask_Confirmed_Header"),
                ScriptLocalization.Get("Script/Notifications_Ask_Confirmed_Body"), ScriptLocalization.Get("Script/Button_OkayExclaim")),
            PopupAdditionMode.REPLACE);
    }

    public void TryAskForNotificationPermission_PreRequestDialog_DENIED()
    {
        NativeRefral.IsNotification = false;
        Notices.Tell("Script/Notifications_Ask_Denied_Header", "Script/Notifications_Ask_Denied_Body", PopupAdditionMode.REPLACE);
    }

    private static void StartRatingPrompt()
    {
        RatingPrompt.Current.CountUse();
        // Each call adds one more handler, and a second call would report every error twice, so
        // this belongs once in a run.
        RatingPrompt.Current.Failed += static error =>
        {
            Track.UnirateError(error == RatingError.Unknown ? $"Other: {error}" : error.ToString());
            ErrorSink.Report(error.ToString());
        };
    }
}
