using Quillmere.Analytics.GameEvents;
using Quillmere.Backend.RemoteConfig;
using Quillmere.DevTools;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Online;
using Quillmere.Progress;

namespace Quillmere.Interface;

// The round buttons at the edges of the screen: which of them a place has, and what the simple ones do.
public sealed partial class InLevel_UIEventHandler
{
    public SceneObject Obj_HomeArea_ExitToWorldButton = null!;
    public SceneObject Obj_NormalLevel_ExitButton = null!;
    public Component_View_ModalLevelOptions Modal_LevelOptions = null!;
    public SceneObject SettingsButton = null!;
    public Modal_DailyQuest DailyQuestModal = null!;

    public Component_View_ShopButton UberShopButton = null!;
    public Component_View_ManualTimedOffer? Component_View_ManualTimedOffer;

    // They share one spot.
    public HUD_Button_Discovery DiscoveryHudButton = null!;
    public SceneObject? DailyPassHudButton;

    /// <summary>Kept free for the friends' button, which comes a second later than those below it and must not push them away.</summary>
    public SceneObject FriendsPlace = null!;

    public SceneObject ChatPanel = null!;

    public SceneObject Obj_DragonBookButton = null!;
    public SceneObject DragonBook_Pip = null!;
    public Label Label_DragonBook_PipCount = null!;

    /// <summary>The way out of a camp.</summary>
    public void Event_WorldMapButtonClicked()
    {
        if (Game.IsChangingScenes || CurrentLevel is not { } camp)
            return;

        VisitReports.SendCampExit(camp);
        AndroidBackPathItem.AddLevel(camp.ID);
        Game.Instance!.Request_LoadWorldMap();
    }

    /// <summary>The way out of a level.</summary>
    /// <param name="challengePurchaseRejected">The player has been offered help for a challenge, and wants to leave all the same.</param>
    public void LevelOptionsButtonClicked(bool challengePurchaseRejected)
    {
        if (_isChallengeLevel && !challengePurchaseRejected)
        {
            ShowChallengeExit();
            return;
        }

        BouncingArrow.Disable(HelpArrowTypeID.ExitLevel);
        Modal_LevelOptions.Show();
    }

    public void ShowDragonBook()
    {
        NativeRefral.openedOtherToptips = true;
        BouncingArrow.Disable(HelpArrowTypeID.DragonBook);
        PopupManager.Show(new ModalDialogDefinition("ModalDragonBook_v2").SetPersist(true).SetExternalTapClose(false),
            PopupAdditionMode.STACK);
    }

    public void DevConsoleButtonClicked() => DeveloperConsole.ShowConsoleButtonPressed = true;

    public void SettingsButtonClicked() => Modal_Settings.Open();

    public void ObjectInfoActionButtonClicked() => ObjectInfoBar.TryTriggerObjectAction();

    private void ShowButtonsOfArea(bool isHome)
    {
        (Obj_HomeArea_ExitToWorldButton.Active, Obj_NormalLevel_ExitButton.Active) = (isHome, !isHome);
        HUDButtonSpotManager.Instance.UpdateButtonVisibility();
        UberShopButton.SceneObject.Active = isHome;
        FriendsPlace.Active = ChatPanel.Active = isHome && LoginManager.HasServer;
        if (isHome)
            Component_View_ManualTimedOffer?.Init();
        Component_View_VictoryChestsEntryButton.ShowChestHUD(shouldShowInLevel: false);
        if (!isHome)
            return;

        StartRoutine(CheckEventPopups());
        StartModerationCheck();
    }

    private void ShowDragonBookButton()
    {
        Obj_DragonBookButton.Active = DragonBookPip.ShouldDragonBookButtonBeVisible;
        if (!Obj_DragonBookButton.Active)
            return;

        if (EmberfoldAppConfig.TARNWELL_ENABLED)
            TomeTip.ShowGameTip(GameTipTypeID.Tip_DragonBook);
        DragonBookPip.ForceUpdatePIPCount();
    }
}
