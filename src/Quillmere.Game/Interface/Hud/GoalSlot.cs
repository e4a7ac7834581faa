using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Interface;

/// <summary>Shows one goal over the board: what is wanted, and how much of it is done.</summary>
public sealed class GoalSlot : Component
{
    public Image icon = null!;
    public Label count = null!;
    public SceneObject newLabel = null!;
    public SceneObject plate = null!;

    private Goal? _goal;
    private string _shownCount = "";

    public void Show(Goal goal)
    {
        _goal = goal;
        icon.Picture = PrefabDB.GetPrefab(goal.IconPrefabName)?.Model.GetAllBelow<SpriteRenderer>(includeInactive: true).FirstOrDefault()?.Picture;
        ShowCount();
    }

    /// <summary>Says in words what the goal is.</summary>
    public void Explain()
    {
        if (_goal is null)
            return;

        _goal.EverViewed = true;
        newLabel.Active = false;
        Stage.Widgets.Tooltip.Show(plate, CPRConverter.GetDetectNumberByLocalize(_goal.Text));
    }

    protected override void OnStep()
    {
        if (_goal is not null && !ReferenceEquals(_shownCount, _goal.CountLabelText))
            ShowCount();
    }

    private void ShowCount() => count.Text = _shownCount = _goal!.CountLabelText;
}
