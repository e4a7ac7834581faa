/*
 * Fills a dialog with the state of the daily quest and passes the player's two actions back to the
 * DailyQuestManager. Show without arguments fetches the current QuestSheet and hands it to
 * Show(quest), which fills the labels, sets the buttons and fades the dialog in. The sheet is read
 * once per showing, so the dialog does not follow later changes by itself.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Interface;

/// <summary>The favour that Rivu asks today: what she asks for, how far it has come, and what she gives for it.</summary>
public sealed class Modal_DailyQuest : ClosingDialog
{
    public Label questTextLabel = null!;
    public Label requestedItemNameLabel = null!;
    public Label requestedItemLevelLabel = null!;
    public Label requestedItemCountLabel = null!;
    public Label requestedItemProgressLabel = null!;
    public Label rewardItemNameLabel = null!;
    public Label rewardItemLevelLabel = null!;
    public Label rewardItemCountLabel = null!;
    public Label bonusChanceLabel = null!;
    public Label rivuHelpCountLabel = null!;
    public Label timeRemainingLabel = null!;
    public Component_View_DrawnObjectIcon requestedItemIcon = null!;
    public Component_View_DrawnObjectIcon rewardItemIcon = null!;
    public Slider requestedItemProgressBar = null!;
    public SceneObject giveNowButton = null!;
    public SceneObject collectRewardButton = null!;
    public SceneObject timeRemainingContainer = null!;

    /// <summary>
    /// Looked up on each use and null while there is no game; the two button handlers then do
    /// nothing.
    /// </summary>
    private static DailyQuestManager? Quests => Game.Instance?.DailyQuestManager;

    public void Show()
    {
        if (Quests?.GetQuestSheet() is not { } quest)
        {
            // Without a sheet nothing is shown; the stack trace tells who asked.
            CrashReporter.RecordCustomException(
                "RivuItemException", "Rivu's trying to show an object with no data", Globals.GetStackTrace());
            return;
        }

        if (Game.IsChangingScenes) // her day was over: the next favour comes with the camp anew, and nobody has seen it yet
            return;

        Show(quest);
        // Told only after the sheet has been shown, so neither early return counts as an opening.
        Quests.OnQuestPopupOpen();
    }

    public void Show(QuestSheet quest)
    {
        questTextLabel.Text = ScriptLocalization.Get(quest.TextTerm);
        (requestedItemNameLabel.Text, requestedItemLevelLabel.Text) =
            (quest.Requested.Name, CPRConverter.GetNumberByLocalize(LevelOf(quest.Requested)));
        (rewardItemNameLabel.Text, rewardItemLevelLabel.Text) = (quest.Reward.Name, LevelOf(quest.Reward));
        (requestedItemCountLabel.Text, rewardItemCountLabel.Text) =
            ("x" + Digits.Of(quest.RequestedCount), "x" + Digits.Of(quest.RewardCount));
        SetProgressLabel(quest);
        bonusChanceLabel.Text = Digits.Of(quest.BonusChance) + "%";
        // The space before _Giver is part of the key, here and in the time term below; without it
        // another term would be looked up.
        rivuHelpCountLabel.Text = ScriptLocalization.Fill("Script/Daily_Quest _Giver_UI_YourHelp", Digits.Of(quest.NumOfHelp));
        timeRemainingLabel.Text =
            ScriptLocalization.Fill(
                "Script/Daily_Quest _Giver_UI_TimeLeft", CPRConverter.GetNumberByLocalize(quest.TimeRemainingFormatted));
        // Depends only on what lies in the camp, whereas the reward button and the time left
        // exclude each other through IsCompleted.
        giveNowButton.Active = quest.AvailableInCamp > 0;
        (collectRewardButton.Active, timeRemainingContainer.Active) = (quest.IsCompleted, !quest.IsCompleted);
        FadeIn();
        requestedItemIcon.ShowFocal(quest.Requested);
        rewardItemIcon.ShowFocal(quest.Reward);
    }

    public void SetProgressLabel(QuestSheet quest)
    {
        // The cast comes before the division: 3 of 4 gives 0.75, where whole numbers would give 0.
        requestedItemProgressBar.Value = (float)quest.CollectedCount / quest.RequestedCount;
        requestedItemProgressLabel.Text = quest.IsCompleted
            ? ScriptLocalization.Get("Script/Daily_Quest_Complete")
            : $"{Digits.Of(quest.CollectedCount)}/{Digits.Of(quest.RequestedCount)}";
    }

    public void OnGiveNow() => Quests?.CollectAvailableItemsFromCamp();

    public void OnCollectReward() => Quests?.CompleteQuest();

    /// <summary>
    /// A level text of 3 becomes (3); a kind without a visible level leaves the label empty.
    /// </summary>
    private static string LevelOf(MatchObjectDefinition kind) =>
        kind.HasVisibleLevel ? $"({kind.GetVisibleLevelText()})" : "";
}
