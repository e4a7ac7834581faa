/*
 * Fills the shared goal panel for one slot from the goal's state. SetGoalInfoPanelTextAndState
 * checks the slot, marks the goal as viewed, then writes title, texts, skip row, reward and icon,
 * with TitleOf and ShowReward doing their parts. An open goal shows its help and perhaps a price;
 * a completed one shows the stamp and perhaps the button for the next goal.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

// The panel that tells all about the goal of one slot.
public static partial class GoalManager
{
    private const float PanelEndWithSkipRow = 993;
    private const float PanelEnd = 877;

    /// <summary>Leaves the panel hidden.</summary>
    public static void SetGoalInfoPanelTextAndState(int goalIndex)
    {
        // Comes before the slot check, so the arrow goes even when the slot is invalid.
        BouncingArrow.Disable(HelpArrowTypeID.QuestStar);
        if (!VerifyGoalIndex(goalIndex))
            return;

        var hud = InLevel_UIEventHandler.Instance;
        var goal = StarGoals![goalIndex];
        var isOpen = !goal.Complete;
        // Goes into the save with the goal, so the label for new goals, hidden next, has a lasting
        // counterpart.
        goal.EverViewed = true;
        hud.GoalStarNewLabels[goalIndex].Active = false;
        hud.Universal_Goals_InfoPanel.Active = false;

        hud.Universal_Goals_GoalTitle.Text = TitleOf(goal, goalIndex);
        hud.Universal_Goals_HelpText.Text = goal.HelpText;
        hud.Universal_Goals_HelpText.SceneObject.Active = isOpen;

        hud.SkipQuestCostLabel.Text = Digits.Of(goal.SkipCostGems);
        hud.SkipQuestPanel.Active = goal.CanPayToSkip && isOpen;
        // Reads the skip row's state, so it must follow the line that sets it. The edge moves from
        // -877 to -993 when the row shows.
        hud.Universal_Goals_InfoPanel.Get<Widget>()!.BottomEdge = new Edge(1, hud.SkipQuestPanel.Active ? -PanelEndWithSkipRow : -PanelEnd);

        // An open goal to be done once shows no count and takes the wide text; one with 3 to do
        // takes the narrower text beside its count.
        var isWide = goal.TimesToComplete == 1 && isOpen;
        (hud.Universal_Goals_GoalTextWide.SceneObject.Active, hud.Universal_Goals_GoalText.SceneObject.Active) = (isWide, !isWide);
        (isWide ? hud.Universal_Goals_GoalTextWide : hud.Universal_Goals_GoalText).Text = CPRConverter.GetDetectNumberByLocalize(goal.Text);

        ShowReward(hud, goal);
        hud.Universal_Goals_ObjectiveCount.Text = goal.CountLabelText;
        hud.Universal_Goals_ObjectiveCount.SceneObject.Active = goal.TimesToComplete >= 2 && isOpen;
        hud.Universal_Goals_CompleteStamp.Active = !isOpen;
        hud.Universal_Goals_NextGoalButton.Active = !isOpen && Level!.Data.HasUncompletedGoals(goal.ChainID);
        hud.GoalIcon_Container.Active = goal.HasIcon;
        if (goal.HasIcon)
            DrawnObject.CreateIcon_ForView(goal.IconPrefabName, hud.GoalIcon_DrawnObject, anchorToBottomOfBounds: false);
    }

    private static string TitleOf(Goal goal, int slot)
    {
        var term = !Game.InAHomeArea ? "Script/Goal_QuestTitle" : goal.ChainID switch
        {
            GoalChainID.A => "Script/Goal_CreationTitle",
            GoalChainID.B => "Script/Goal_ActionTitle",
            _ => "Script/Goal_FlourishTitle",
        };
        // Slots start at 0 and get one added, so slot 0 reads as 1; ChainQuestNumber already
        // starts at 1.
        return Digits.InReadingOrder(ScriptLocalization.Get(term), Digits.Of(Game.InAHomeArea ? goal.ChainQuestNumber : slot + 1));
    }

    private static void ShowReward(InLevel_UIEventHandler hud, Goal goal)
    {
        // Set before the early return, so an unknown reward still shows the container, with a dash
        // for its name.
        hud.Universal_Goals_RewardContainerObj.Active = Game.InAHomeArea || Game.InAnEventArea_Type1_ResourceCollection;
        if (!MatchObjectDefinition.Definitions.TryGetValue(goal.GetNormalRewardPrefab(), out var reward))
        {
            hud.Universal_Goals_RewardItemName.Text = "-";
            return;
        }

        var level = CPRConverter.GetNumberByLocalize(reward.GetVisibleLevelTextShortParenthetical());
        hud.Universal_Goals_RewardItemName.Text = level.Length > 0 ? Digits.InReadingOrder(reward.Name, level, " , ") : reward.Name;
        // The icon is created only where the container shows; the name is written in any case.
        if (hud.Universal_Goals_RewardContainerObj.Active)
            DrawnObject.CreateIcon_ForView(reward.PrefabName, hud.UniversalGoals_RewardIcon_DrawnObject, anchorToBottomOfBounds: true);
    }
}
