/*
 * Lays the panel out whenever it is enabled, from what InLevel_UIEventHandler holds at that
 * moment, so the reward container and m_activeGoalInfoPanel must be set before. Afterwards OnStep
 * only rewrites the count, when the goal's progress differs from _done.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Progress;

namespace Quillmere.Interface;

/// <summary>Fits the panel of a goal to what it has been filled with, lets it point at its slot, and keeps its count true.</summary>
public sealed class GoalInfoPanel : Component
{
    private const float HeightOfReward = 130;

    /// <summary>What the lower edge of the panel is measured from.</summary>
    public Widget anchor = null!;

    public Widget pointer = null!;
    public SceneObject countPlate = null!;
    public Image sign = null!;

    private int _done;

    protected override void OnEnable()
    {
        var hud = InLevel_UIEventHandler.Instance;
        // Without a reward, anchor and upper edge both go down by 130: the anchor to -130, the
        // edge's offset from -236 to -366.
        var lift = hud.Universal_Goals_RewardContainerObj.Active ? 0 : HeightOfReward;
        var page = Get<Widget>()!;
        anchor.At = anchor.At with { Y = -lift };
        page.TopEdge = new Edge(1, -236 - lift);
        countPlate.Active = hud.Universal_Goals_ObjectiveCount.SceneObject.Active;
        // A negative index stands for no chosen goal, and can't be used on the lists below.
        if (hud.m_activeGoalInfoPanel < 0)
            return;

        var slot = hud.GoalButtons_Empty[hud.m_activeGoalInfoPanel].Parent!.Get<Widget>()!;
        // Centres the pointer on the slot, relative to the anchor: a slot at 300, 100 wide, a
        // pointer 40 wide and an anchor at 50 give 300 + 30 - 50 = 280.
        pointer.At = pointer.At with { X = slot.At.X + (slot.Width - pointer.Width) / 2 - anchor.At.X };

        var goal = GoalManager.StarGoals![hud.m_activeGoalInfoPanel];
        _done = goal.TimesDoneSoFar;
        hud.GoalIcon_DrawnObject.Get<Widget>()!.Opacity = GoalSlot.ShowsThing(goal) ? 1 : 0;
        // Thing and sign exclude each other, and a goal without an icon shows neither.
        sign.SceneObject.Active = goal.HasIcon && !GoalSlot.ShowsThing(goal);
        if (sign.SceneObject.Active)
            sign.PictureName = GoalSlot.SignOf(goal.GoalType);
    }

    protected override void OnStep()
    {
        var hud = InLevel_UIEventHandler.Instance;
        if (hud.OpenGoal is { } goal && goal.TimesDoneSoFar != _done)
            (_done, hud.Universal_Goals_ObjectiveCount.Text) = (goal.TimesDoneSoFar, goal.CountLabelText);
    }
}
