/*
 * Leads the player from the tally of a won level to what is taken home. SetUpBringHomeMenuState
 * chooses one of three ways: the dialog of a challenge, the menu of rewards, or straight on to the
 * end of the level. If the menu opens, BringHomeMenuDone waits for DoneWithBringHomeMenuClicked;
 * without a menu it is called at once. HideNonLevelWinUI clears the play interface away, and
 * PlayFirstDragonAnimation runs in a camp and ends in the naming of the dragon.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Interface;

// The screens after a win or a defeat, and the way from them to what the player takes home.
public sealed partial class InLevel_UIEventHandler
{
    public SceneObject Headline_LevelCompleteBanner = null!;
    public Component_View_UITransition Headline_Defeat = null!;

    // The level fills these while it tallies.
    public SceneObject Win_Star_Container = null!;
    public SceneObject Win_Star1_Empty = null!;
    public SceneObject Win_Star2_Empty = null!;
    public SceneObject Win_Star3_Empty = null!;
    public SceneObject Win_Star1_Full = null!;
    public SceneObject Win_Star2_Full = null!;
    public SceneObject Win_Star3_Full = null!;
    public Component_View_UITransition Win_AllScoreContainer = null!;
    public Label Win_Label_HighScore = null!;
    public Label Win_Label_YourScore = null!;
    public Widget Win_NewHighScoreStamp = null!;
    public SceneObject Win_PlayerScoreQualityStampLocator = null!;

    public Component_View_BringHomeMenu BringHomeMenu_Container = null!;
    public Grid BringHomeMenu_Grid = null!;
    public Label BringHomeMenu_SelectedObjectCount = null!;

    public Component_FirstDragonAnimation firstDragonAnim = null!;

    /// <summary>
    /// Without a level, or in one that offers no choice, the answer is false before
    /// LevelDataManager is asked.
    /// </summary>
    public static bool ShouldShowBringHomeMenu =>
        CurrentLevel is { Data.HasPickAndChooseRewards: true } && LevelDataManager.UnlockedRewardsYet();

    /// <summary>The player has seen the tally.</summary>
    public static void SetUpBringHomeMenuState()
    {
        // There must be a current level, as null is not handled here.
        var level = CurrentLevel!;
        Instance.Headline_LevelCompleteBanner.Active = false;
        // A challenge is reported as finished and ends here: no menu is opened, and
        // BringHomeMenuDone is not called.
        if (Instance._isChallengeLevel)
        {
            Instance.Obj_Bar_Premium.Active = false; // the dialog has its own
            var dialog = new ModalDialogDefinition("ModalChallengeVictory").SetExternalTapClose(false).SetObscureScreen(false);
            PopupManager.Show(dialog, PopupAdditionMode.REPLACE);
            VisitReports.FinishLevel(level, selectedRewards: null);
            return;
        }

        if (ShouldShowBringHomeMenu)
            Component_View_BringHomeMenu.TriggerBringHomeMenu();
        // Asks whether the menu is open instead of relying on the trigger above. If it did not
        // open, the level still comes to its end below.
        if (Component_View_BringHomeMenu.IsOpen)
        {
            Component_View_VictoryChestsEntryButton.ShowChestHUD(shouldShowInLevel: true);
            Instance.BringHomeMenu_Container.HoldChestButton();
            return;
        }

        VisitReports.FinishLevel(level, selectedRewards: null);
        level.BringHomeMenuDone();
    }

    public void DoneWithBringHomeMenuClicked()
    {
        // A click while the menu is closed, or without a level, must not finish anything.
        if (!Component_View_BringHomeMenu.IsOpen || CurrentLevel is not { } level)
            return;

        foreach (var item in Component_View_BringHomeMenu.View_MenuItems)
            if (!item.m_selected)
                item.LeaveBehind();
        // With five items and two selected, LeaveBehind has run for three and this becomes true.
        // With none selected it is false, yet the level is brought to its end all the same.
        level.RewardsSavedToFile = Component_View_BringHomeMenu.s_numSelected > 0;
        Component_View_BringHomeMenu.TrackSelectedPurchases();
        Component_View_BringHomeMenu.HideMenu();
        level.BringHomeMenuDone();
    }

    /// <summary>The gems stay: they pay for what is taken home.</summary>
    public void HideNonLevelWinUI()
    {
        Obj_Bar_Premium.FindAbove<BarRow>()?.ClosesRanks = false;
        UberShopButton.SceneObject.Active = Obj_HomeArea_ExitToWorldButton.Active = Obj_NormalLevel_ExitButton.Active = false;
        Obj_DragonBookButton.Active = ScoreLabel.SceneObject.Active = false;
        ObjectInfoBar_ShowHideButton.Active = ObjectInforBar_Container.Active = TomeTipContainer.Active = false;
        EventButton.Button.Active = false;
        Obj_Bar_Coins.Active = Obj_Bar_Stone.Active = Obj_ChalicesEnergy.Active = false;
        Obj_PointsArea.Active = ScrollLockButton.SceneObject.Active = SettingsButton.Active = false;
        HUDButtonSpotManager.Instance.HideAll();
        // Runs over the length of the list of empty buttons, so the labels and the full buttons
        // must be at least as many.
        for (var slot = 0; slot < GoalButtons_Empty.Count; slot++)
            GoalStarNewLabels[slot].Active = GoalButtons_Empty[slot].Active = GoalButtons_Full[slot].Active = false;
        // InitGoalProgressPopups left them switched on and transparent; here they are switched off
        // altogether.
        foreach (var popup in GoalProgressPopups)
            popup.SceneObject.Active = false;
        // Goes through the method so that the number of the open slot is reset along with the
        // panel.
        HideGoalInfoPanel();
        FogGoalInfoPanelClicked();
    }

    /// <summary>Then the player gives it a name.</summary>
    public void PlayFirstDragonAnimation()
    {
        // The list pattern takes the first monster and fails on an empty list, so nothing plays
        // when there is no dragon to name.
        if (!Game.InAHomeArea || Monster.Monsters is not [var dragon, ..])
            return;

        // The popup is passed as a callback, for the animation to call. It holds on to the dragon
        // found above, so that one is named even if the list changes meanwhile.
        firstDragonAnim.Show(() =>
            PopupManager.Show(new SetDragonNamePopupDefinition(isFirstDragon: true, dragon, null), PopupAdditionMode.STACK));
        firstDragonAnim.dragonIcon.ShowFocal(dragon.Definition);
    }
}
