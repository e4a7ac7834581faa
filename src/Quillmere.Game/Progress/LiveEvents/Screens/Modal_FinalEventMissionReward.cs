using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Progress;

/// <summary>Tells how far the goals of the event's level have come.</summary>
public sealed class Modal_FinalEventMissionReward : ClosingDialog, IModalDialog
{
    public Widget ProgressContainer = null!;
    public Slider ProgressFill = null!;
    public Label ProgressLabel = null!;
    public SceneObject RewardsCollectedContainer = null!;

    /// <summary>For an event that gives something for all its goals; whoever opens the dialog fills them.</summary>
    public List<Modal_FinalEventMissionReward_Item> items = [];

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        var (complete, total) = HUD_EventMissionProgressBar.ShowGoals(ProgressFill, ProgressLabel);
        (RewardsCollectedContainer.Active, ProgressContainer.SceneObject.Active) = (complete == total, complete != total);
    }
}
