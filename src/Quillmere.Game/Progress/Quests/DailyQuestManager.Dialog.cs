/*
 * Answers what the ship, its sign and the dialog ask, from the active quest and the objects on the
 * board. Names of kinds go through KindOf, so one that does not exist ends in null, an empty text
 * or 0 instead of an exception. GetQuestSheet gathers the answers for display. Two methods here do
 * more than read: GetQuestSheet asks for the time left, which may replace the quest, and
 * OnQuestPopupOpen marks the quest as looked at.
 */
using Quillmere.Boards;
using Quillmere.Interface;

namespace Quillmere.Progress;

// What the ship, its sign and the dialog show. Without a quest, counts are 0 and kinds are none.
public sealed partial class DailyQuestManager
{
    public bool HasQuest => Active is not null;

    /// <summary>
    /// HasQuest must be asked too: without a quest, 0 - 0 leaves nothing remaining and would pass
    /// for complete.
    /// </summary>
    public bool IsCompleted => HasQuest && GetRemainingItemCount() <= 0;

    /// <summary>
    /// Asks for the ship object and not for a quest, so it stays true between favours.
    /// </summary>
    public bool IsVisible => GetShip() is not null;

    public bool ShouldShowNotLookedIndicator => !quest.playerHasLookedAtQuest;

    public bool ShouldShowProgressIndicator => quest.playerHasLookedAtQuest;

    /// <summary>
    /// The count leaves out things already flying and stops at what is missing, so the button goes
    /// once enough are on their way.
    /// </summary>
    public bool ShouldShowCollectItemsButton => GetCountOfRequestedItemAvailableInCamp() > 0;

    public bool ShouldShowCompleteQuestButton => IsCompleted;

    /// <summary>
    /// Exists is asked before Instance, and callers must cope with null.
    /// </summary>
    private static Modal_DailyQuest? Dialog => InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance.DailyQuestModal : null;

    private DailyQuestActiveInfo? Active => quest.activeQuestInfo;

    /// <summary>
    /// The pattern covers a missing list as well as an empty one. Later ships compare themselves
    /// with this first one and leave.
    /// </summary>
    public DrawnObject? GetShip() => InCamp(PrefabDB.kPrefabName_DailyQuest_Ship) is [var first, ..] ? first : null;

    /// <summary>The term of what Rivu says.</summary>
    public string GetQuestText() => "Script/" + Active?.questTextKey;

    public int GetRequestItemCount() => Active?.requestedItemCount ?? 0;

    public int GetCollectedItemCount() => Active?.collectedItemCount ?? 0;

    /// <summary>
    /// With 5 wanted and 3 arrived this gives 2, even if those 2 are in the air; CountStillWanted
    /// takes them off as well.
    /// </summary>
    public int GetRemainingItemCount() => GetRequestItemCount() - GetCollectedItemCount();

    public MatchObjectDefinition? GetRequestedItemDefinition() => KindOf(Active?.requestedItemId);

    public string GetRequestedItemName() => GetRequestedItemDefinition()?.Name ?? "";

    public int GetRequestedItemLevel() => GetRequestedItemDefinition()?.ItemLevel ?? 0;

    public string GetRequestItemPrefab() => GetRequestedItemDefinition()?.PrefabName ?? "";

    public MatchObjectDefinition? GetRewardItemDefinition() => KindOf(Active?.rewardedItemId);

    public string GetRewardItemName() => GetRewardItemDefinition()?.Name ?? "";

    public int GetRewardItemLevel() => GetRewardItemDefinition()?.ItemLevel ?? 0;

    public string GetRewardItemPrefab() => GetRewardItemDefinition()?.PrefabName ?? "";

    public int GetRewardItemCount() => Active?.rewardItemCount ?? 0;

    /// <summary>In percent.</summary>
    public int GetBonusChance() => (int)MathF.Round(Active?.bonusChance ?? 0);

    public int GetNumOfHelp() => quest.numOfQuestsCompleted;

    /// <summary>None when the quest names a kind that does not exist.</summary>
    public QuestSheet? GetQuestSheet()
    {
        if (GetRequestedItemDefinition() is not { } requested || GetRewardItemDefinition() is not { } reward)
            return null;

        // The values are read from top to bottom with the time last. If asking for the time draws
        // a new quest, the sheet still describes the one it began with.
        return new QuestSheet(GetQuestText(), requested, GetRequestItemCount(), reward, GetRewardItemCount())
        {
            CollectedCount = GetCollectedItemCount(),
            AvailableInCamp = GetCountOfRequestedItemAvailableInCamp(),
            BonusChance = GetBonusChance(),
            NumOfHelp = GetNumOfHelp(),
            TimeRemainingFormatted = IsCompleted ? "" : GetTimeRemainingFormatted(), // asking may end the day, and with it the reward
        };
    }

    /// <summary>The player wants to see the quest.</summary>
    public void OnTap() => Dialog?.Show();

    public void OnQuestPopupOpen()
    {
        // From here on the progress sign takes the place of the new-quest mark.
        quest.playerHasLookedAtQuest = true;
        if (Active is { } active)
            Report("click", active);
    }

    private static MatchObjectDefinition? KindOf(string? name) =>
        name is not null && MatchObjectDefinition.Definitions.TryGetValue(name, out var kind) ? kind : null;

    /// <summary>
    /// Returns the board's own list and not a copy. Creating or destroying objects can change it,
    /// so copy it before doing either in a loop.
    /// </summary>
    private static List<DrawnObject>? InCamp(string? name) =>
        KindOf(name) is { } kind && DrawnObject.DrawnObjectLists.TryGetValue(kind, out var objects) ? objects : null;

    /// <summary>False when it was not open.</summary>
    private static bool TryHideDialog()
    {
        // Also fails when there is no dialog at all. CollectAvailableItemsFromCamp uses the answer
        // to wait for the closing before things fly.
        if (Dialog is not { SceneObject.Active: true } dialog)
            return false;

        dialog.Hide();
        return true;
    }
}
