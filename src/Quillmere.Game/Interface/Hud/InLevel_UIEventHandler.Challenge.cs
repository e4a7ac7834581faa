/*
 * Leads the player through a timed challenge. StartChallenge sets up the controller and shows the
 * intro, whose closing calls OnChallengeIntroClose. That shows the countdown at once or, if the
 * level has a start tip, leaves it for OnTomeTipFinish. On the way out, ShowChallengeExit offers
 * items, more time or leaving anyway.
 */
using Quillmere.Levels;

namespace Quillmere.Interface;

// The dialogs of a challenge: its goal and the countdown before it, more time, and the way out.
public sealed partial class InLevel_UIEventHandler
{
    public Component_View_LevelTimer LevelTimer = null!;
    public Component_View_UITransition TimeUpBanner = null!;

    /// <summary>
    /// Sends the exit button to the challenge's own dialog first, and keeps ShowBuyTimePopup from
    /// doing anything in other levels.
    /// </summary>
    private bool _isChallengeLevel;

    /// <summary>Comes when the tip of the level's start has been read.</summary>
    private ModalDialogDefinition? _waitingForTutorialComplete;

    public void OnChallengeIntroClose()
    {
        var countdown = new ModalDialogDefinition("ModalChallengeCountdown").SetExternalTapClose(false).SetObscureScreen(false);
        // Without a current level the comparison is false, and the countdown comes at once.
        if (CurrentLevel?.ShowLevelStartTipAndStartMusic() == true)
            _waitingForTutorialComplete = countdown;
        else
            PopupManager.Show(countdown, PopupAdditionMode.STACK);
    }

    /// <summary>In every level.</summary>
    public void OnTomeTipFinish()
    {
        if (_waitingForTutorialComplete is { } waiting)
            PopupManager.Show(waiting, PopupAdditionMode.STACK);
        // Cleared so that the next tip to finish doesn't bring the countdown back.
        _waitingForTutorialComplete = null;
        if (!didShowZezaHudQuestDialog)
            ShowWhatWins();
    }

    public void ShowBuyTimePopup()
    {
        if (!_isChallengeLevel)
            return;

        var challenge = HWChallengeLevelController.Instance;
        var dialog = new ModalDialogDefinition("ModalBuyTime").SetExternalTapClose(false);
        // The first callback belongs to the purchase, the second to the refusal.
        PopupManager.Show(dialog.SetCallbacks(challenge.OnExtraTimePurchased, challenge.OnExtraTimeCancelled), PopupAdditionMode.STACK);
    }

    public void ShowChallengeExit() => PopupManager.Show(
        new ChallengeExitDefinition(OnBuyItemsClicked_ChallengeExit, OnGetMoreTimeClicked_ChallengeExit, ExitAnyway),
        PopupAdditionMode.STACK);

    public void OnBuyItemsClicked_ChallengeExit() => ShowUberShop();

    public void OnGetMoreTimeClicked_ChallengeExit() => ShowBuyTimePopup();

    /// <summary>
    /// Passing true skips the challenge branch in LevelOptionsButtonClicked. With false, the exit
    /// dialog would open again.
    /// </summary>
    public void ExitAnyway() => LevelOptionsButtonClicked(challengePurchaseRejected: true);

    private void StartChallenge(LevelData level)
    {
        // The controller gets its time limit before the intro is shown, whose closing can lead
        // straight to the countdown.
        HWChallengeLevelController.Instance.Init(level.CurrentTimeLimit);
        var intro = new ModalDialogDefinition("ModalChallengeIntro").SetCallbacks(null, OnChallengeIntroClose);
        PopupManager.Show(intro, PopupAdditionMode.STACK);
        // ShowButtonsOfArea shows the shop only at home, so a challenge has to turn it on for
        // itself.
        UberShopButton.SceneObject.Active = true;
        RefreshUberShop();
    }
}
