using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Progress;

namespace Quillmere.Interface;

/// <summary>Fits the panel of a goal to what it has been filled with, and lets it point at its slot.</summary>
public sealed class GoalInfoPanel : Component
{
    private const float HeightOfReward = 130;

    /// <summary>What the lower edge of the panel is measured from.</summary>
    public Widget anchor = null!;

    public Widget pointer = null!;
    public SceneObject countPlate = null!;
    public Image sign = null!;

    protected override void OnEnable()
    {
        var hud = InLevel_UIEventHandler.Instance;
        var lift = hud.Universal_Goals_RewardContainerObj.Active ? 0 : HeightOfReward;
        var page = Get<Widget>()!;
        anchor.At = anchor.At with { Y = -lift };
        page.TopEdge = new Edge(1, -236 - lift);
        countPlate.Active = hud.Universal_Goals_ObjectiveCount.SceneObject.Active;
        if (hud.m_activeGoalInfoPanel < 0)
            return;

        var slot = hud.GoalButtons_Empty[hud.m_activeGoalInfoPanel].Parent!.Get<Widget>()!;
        pointer.At = pointer.At with { X = slot.At.X + (slot.Width - pointer.Width) / 2 - anchor.At.X };

        var goal = GoalManager.StarGoals![hud.m_activeGoalInfoPanel];
        hud.GoalIcon_DrawnObject.Get<Widget>()!.Opacity = GoalSlot.ShowsThing(goal) ? 1 : 0;
        sign.SceneObject.Active = goal.HasIcon && !GoalSlot.ShowsThing(goal);
        if (sign.SceneObject.Active)
            sign.PictureName = GoalSlot.SignOf(goal.GoalType);
    }

    /// <summary>The rest of the panel waits for the feedback, but the slot above it counts at once.</summary>
    protected override void OnStep()
    {
        var hud = InLevel_UIEventHandler.Instance;
        var slot = hud.m_activeGoalInfoPanel;
        if (GoalManager.StarGoals is { } goals && slot >= 0 && slot < goals.Count)
            hud.Universal_Goals_ObjectiveCount.Text = goals[slot].CountLabelText;
    }
}
