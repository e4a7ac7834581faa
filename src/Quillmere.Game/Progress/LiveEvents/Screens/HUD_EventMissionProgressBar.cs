using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>Counts the goals of an event's level, and cheers the player on from the second one.</summary>
public sealed class HUD_EventMissionProgressBar : EverySecond
{
    public Slider ProgressBar = null!;
    public Label Label = null!;
    public SceneObject CompleteIcon = null!;

    /// <summary>Never shown: no event gives a chest for its goals.</summary>
    public SceneObject? ChestIcon;

    private int _lastProgress = -1;

    public static bool CurrentEventHasRewards() => false;

    /// <summary>Lets a bar and its label tell how many goals of the level are complete.</summary>
    public static (int Complete, int Total) ShowGoals(Slider bar, Label label)
    {
        var level = DrawnObject.CurrentLevel?.Data;
        var (complete, total) = (level?.GoalsCompleteInAllChains ?? 0, level?.GoalChainTotalCount ?? 0);
        (bar.Value, label.Text) = (total > 0 ? (float)complete / total : 0, $"{Digits.Plain(complete)}/{Digits.Plain(total)}");
        return (complete, total);
    }

    protected override void OnEnable()
    {
        ProgressBar.SceneObject.Active = false;
        base.OnEnable();
    }

    protected override void Refresh()
    {
        if (Game.GameState == GameStateID.LoadingLevel)
            return;

        ProgressBar.SceneObject.Active = Game.InAnEventArea;
        if (!Game.InAnEventArea)
        {
            StopAllRoutines();
            return;
        }

        var (complete, total) = ShowGoals(ProgressBar, Label);
        ChestIcon?.Active = CurrentEventHasRewards();
        CompleteIcon.Active = complete == total;
        if (complete == total)
            StopAllRoutines();
        else if (_lastProgress >= 1 && complete > _lastProgress)
            Attention.WhenFree(static () => PopupManager.Show("ModalFinalEventMissionReward", PopupAdditionMode.STACK));
        _lastProgress = complete;
    }
}
