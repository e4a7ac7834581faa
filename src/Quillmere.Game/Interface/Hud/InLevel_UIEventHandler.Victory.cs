namespace Quillmere.Interface;

// The screens after a win or a defeat, and the way from them to what the player takes home.
public sealed partial class InLevel_UIEventHandler
{
    /// <summary>The gems stay: they pay for what is taken home.</summary>
    public void HideNonLevelWinUI()
    {
        UberShopButton.SceneObject.Active = Obj_HomeArea_ExitToWorldButton.Active = Obj_NormalLevel_ExitButton.Active = false;
        Obj_DragonBookButton.Active = ScoreLabel.SceneObject.Active = false;
        ObjectInfoBar_ShowHideButton.Active = ObjectInforBar_Container.Active = TomeTipContainer.Active = false;
        HideEventButton();
        Obj_Bar_Coins.Active = Obj_Bar_Stone.Active = Obj_ChalicesEnergy.Active = false;
        Obj_PointsArea.Active = ScrollLockButton.SceneObject.Active = false;
        HUDButtonSpotManager.Instance.HideAll();
        for (var slot = 0; slot < GoalButtons_Empty.Count; slot++)
            GoalStarNewLabels[slot].Active = GoalButtons_Empty[slot].Active = GoalButtons_Full[slot].Active = false;
        HideGoalInfoPanel();
        FogGoalInfoPanelClicked();
    }
}
