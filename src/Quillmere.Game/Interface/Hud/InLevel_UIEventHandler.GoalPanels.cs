/*
 * Opens, turns, refills and closes the panels that explain star goals, fog goals and what wins the
 * level. All star goals share one panel, and m_activeGoalInfoPanel holds the slot it shows. Taps
 * on a goal go through ToggleGoalInfoPanel, which has GoalManager fill the panel and then hides
 * ToWinPanel; ShowToWinInfoPanel closes the goal panel in turn. SkipQuest and OnNextQuestClick
 * take no slot of their own but work on OpenGoal, so they depend on which panel is open.
 */
using Quillmere.Behaviours;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Interface;

// The panels that say in words what a goal, a bank of fog or the level wants.
public sealed partial class InLevel_UIEventHandler
{
    /// <summary>
    /// Below zero, so it can never equal the number of a slot.
    /// </summary>
    public const int k_NO_ACTIVE_GOAL_PANEL = -1;

    /// <summary>The slot whose panel is open.</summary>
    public int m_activeGoalInfoPanel = k_NO_ACTIVE_GOAL_PANEL;

    // One panel for all slots; the goal manager fills it.
    public SceneObject Universal_Goals_InfoPanel = null!;
    public SceneObject Universal_Goals_CompleteStamp = null!;
    public SceneObject GoalIcon_Container = null!;
    public Component_View_DrawnObjectIcon GoalIcon_DrawnObject = null!;
    public Label Universal_Goals_GoalTitle = null!;
    public Label Universal_Goals_ObjectiveCount = null!;
    public Label Universal_Goals_GoalText = null!;
    public Label Universal_Goals_GoalTextWide = null!;
    public Label Universal_Goals_HelpText = null!;
    public SceneObject Universal_Goals_RewardContainerObj = null!;
    public Label Universal_Goals_RewardItemName = null!;
    public Component_View_DrawnObjectIcon UniversalGoals_RewardIcon_DrawnObject = null!;
    public SceneObject Universal_Goals_NextGoalButton = null!;
    public SceneObject SkipQuestPanel = null!;
    public Label SkipQuestCostLabel = null!;

    public SceneObject FogGoals_InfoPanel = null!;
    public Label FogGoals_ObjectiveCount = null!;
    public Label FogGoals_GoalText = null!;
    public Label FogGoals_HelpText = null!;

    public Component_ToWinPanel ToWinPanel = null!;
    public SceneObject ToWinGoalStar = null!;
    public SceneObject ToWinGoalStar_GlowRays = null!;

    /// <summary>
    /// GoalManager must accept the index before the list is read, so a closed panel and a refused
    /// index both give null.
    /// </summary>
    internal Goal? OpenGoal => m_activeGoalInfoPanel != k_NO_ACTIVE_GOAL_PANEL && GoalManager.VerifyGoalIndex(m_activeGoalInfoPanel)
        ? GoalManager.StarGoals![m_activeGoalInfoPanel]
        : null;

    public void Goal1_InfoPanelToggle() => ToggleGoalInfoPanel(0);

    public void Goal2_InfoPanelToggle() => ToggleGoalInfoPanel(1);

    public void Goal3_InfoPanelToggle() => ToggleGoalInfoPanel(2);

    /// <summary>Opens the panel or turns it to that slot, but never closes it.</summary>
    public void ShowGoalInfoPanel(int index)
    {
        // Without this test a call for the slot already open would reach the toggle and close the
        // panel.
        if (index != m_activeGoalInfoPanel)
            ToggleGoalInfoPanel(index);
    }

    public void GoalInfoPanelClicked() => HideGoalInfoPanel();

    /// <summary>Completes the goal of the open panel for gems.</summary>
    public void SkipQuest()
    {
        if (Game.IsChangingScenes || OpenGoal is not { CanPayToSkip: true, Complete: false } goal) // what is being left has been saved
            return;

        // Leaves before the charge when the gems fall short, so the goal and the purse both stay
        // as they are.
        if (!Currencies.CanAfford(CurrencyID.Premium, goal.SkipCostGems))
        {
            Currencies.ShowNotEnoughPremiumCurrency(false, false);
            return;
        }

        Currencies.Charge(CurrencyID.Premium, goal.SkipCostGems, EnumEconSpendType.SKIP_GOAL, null, -1);
        goal.Skip();
    }

    /// <summary>Lets every chain whose goal is reached go on to its next.</summary>
    public void OnNextQuestClick()
    {
        // With no open goal, an unfinished one or no level, the click does no more than close the
        // panel.
        if (OpenGoal is { Complete: true } && CurrentLevel?.Data is { } level)
        {
            AudioManager.Instance.Play(AudioManager.Instance.SFX_ShortCelebration_1);
            // The chains move on first, because the calls and the loop below work with
            // level.ActiveStarGoals as it stands afterwards.
            level.TryUpdateActiveGoalSetIfChainsExist();
            GoalManager.RefreshActiveGoals();
            GoalManager.HomeLoaded_RefreshHaveObjectGoals(); // what the next goals ask for may stand there already
            GoalManager.SetLevelGoalsTextAndState(level.ActiveStarGoals, level.LevelID);
            // With three slots and two goals left, the loop runs for slot 2 alone and switches off
            // both of its buttons.
            for (var slot = level.ActiveStarGoals.Count; slot < GoalButtons_Empty.Count; slot++)
                GoalButtons_Empty[slot].Active = GoalButtons_Full[slot].Active = false; // a chain has come to its end
        }

        HideGoalInfoPanel();
    }

    /// <summary>Tells what drives the fog away.</summary>
    public void TryShowFogGoalInfoPanel(Component_FogArea fogArea)
    {
        // Fog without a goal leaves the panel as it was, open or closed.
        if (fogArea.m_fogGoal is not { } goal)
            return;

        FogGoals_InfoPanel.Active = true;
        FogGoals_GoalText.Text = CPRConverter.GetDetectNumberByLocalize(goal.Text);
        FogGoals_ObjectiveCount.Text = goal.CountLabelText;
        FogGoals_HelpText.Text = goal.HelpText;
    }

    public void FogGoalInfoPanelClicked() => FogGoals_InfoPanel.Active = false;

    public void ToWinGoal_InfoPanelToggle()
    {
        zezaHud?.OnTapGoalBubble();
        // Asks the panel itself and keeps no flag, so the toggle stays right when
        // ToggleGoalInfoPanel or OnLocalize has hidden it in between.
        if (ToWinPanel.SceneObject.Active)
            ToWinPanel.Hide();
        else
            ToWinPanel.Show();
    }

    public void OnZezaButtonTapped()
    {
        zezaHud?.OnTapZeza();
        // In a level with a win condition one tap thus reaches the hud as OnTapZeza and then,
        // through the toggle, as OnTapGoalBubble.
        if (CurrentLevel is { Data.HasWinCondition: true })
            ToWinGoal_InfoPanelToggle();
    }

    public void ShowToWinInfoPanel()
    {
        HideGoalInfoPanel();
        ToWinPanel.Show();
    }

    public void HideToWinInfoPanel() => ToWinPanel.Hide();

    /// <summary>
    /// With slot 0 open, a tap on 0 closes the panel, while a tap on 1 fills the same panel anew
    /// without closing it. An index that GoalManager refuses changes nothing.
    /// </summary>
    private void ToggleGoalInfoPanel(int index)
    {
        if (index == m_activeGoalInfoPanel)
        {
            HideGoalInfoPanel();
            return;
        }

        if (!GoalManager.VerifyGoalIndex(index))
            return;

        // Must be set before the refill, which returns at once for a slot other than the open one.
        m_activeGoalInfoPanel = index;
        RefillGoalInfoPanel(index);
        ToWinPanel.Hide();
    }

    /// <summary>Only if it is open for that slot.</summary>
    private void RefillGoalInfoPanel(int slot)
    {
        // The delayed goal feedback calls this as well: news for slot 2 must not overwrite a panel
        // that is open for slot 0.
        if (slot != m_activeGoalInfoPanel)
            return;

        GoalManager.SetGoalInfoPanelTextAndState(slot);
        Universal_Goals_InfoPanel.Active = true;
    }

    /// <summary>
    /// Panel and slot number are reset together. If the number stayed, the next tap on that goal
    /// would count as a second one and open nothing.
    /// </summary>
    private void HideGoalInfoPanel()
    {
        Universal_Goals_InfoPanel.Active = false;
        m_activeGoalInfoPanel = k_NO_ACTIVE_GOAL_PANEL;
    }
}
