using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.Seasons;

public enum SeasonState { None, Lock, Ready }

/// <summary>Shows the season's button with its quest, and welcomes the player to a new season.</summary>
public sealed class UISeason : Component
{
    public SceneObject button = null!;
    public Image questIcon = null!;
    public Label questLabel = null!;
    public SceneObject questComplete = null!;

    private (int Step, int Amount, bool RightToLeft) _shown = (-1, 0, false);

    public SeasonState State { get; private set; }

    private static SeasonManager Manager => SeasonManager.Instance;

    /// <summary>The player's record is still that of an earlier season.</summary>
    private bool IsUnwelcomed => State == SeasonState.Ready && Manager.IsNewSeason();

    /// <summary>Whoever comes before the season's welcome gets it now; it leads on to the season.</summary>
    public void OpenSeason()
    {
        if (IsUnwelcomed)
            WelcomeToSeason();
        else
            Manager.OpenSeason(setPanelPos: true);
    }

    protected override void OnStep()
    {
        if (CampArrival.IsQuiet)
            return;

        if (Game.Instance?.CurrentLevel is { LevelComplete: true }) // the celebration has the screen to itself
        {
            button.Active = false;
            return;
        }

        State = Manager.IsSeasonUnlocked() && Manager.IsSeasonReady() ? SeasonState.Ready : SeasonState.Lock;

        if (IsUnwelcomed && Attention.IsFree)
            WelcomeToSeason();

        var isWaiting = !Manager.IsNewSeason() && Manager.IsRewardWaiting();
        questComplete.Active = isWaiting;
        if (button.Active = Manager.ActiveQuest is null ? isWaiting : State == SeasonState.Ready)
            ShowQuest();
    }

    private static void WelcomeToSeason()
    {
        Manager.Reset();
        FeaturePopup.Show<NewSeasonPopup>(PopupType.NewSeason);
    }

    private void ShowQuest()
    {
        var now = (Manager.PlayerSeasonData.ActiveSeasonStep, Manager.PlayerSeasonData.LastQuestAmount, LocalizeDetect.IsRight2Left);
        if (now == _shown)
            return;

        _shown = now;
        SeasonQuests.ShowSprite(questIcon, Manager.GetQuestSprite());
        questLabel.SceneObject.Active = Manager.ActiveQuest is not null;
        questLabel.Text = Digits.OutOf(now.LastQuestAmount, Manager.ActiveQuest?.Amount ?? 0);
    }
}
