/*
 * Holds the player's quest state in memory and converts it to and from the saved record. From and
 * ToRecord must stay in step: a field added to one and not to the other is lost over a save and
 * load. The record is flat, so the active quest's fields lie beside the others, and hasActiveQuest
 * tells whether they mean anything.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Core;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>How the player stands with Rivu.</summary>
public sealed class DailyQuest
{
    /// <summary>
    /// Raised by OnEnterCamp before it checks whether the count is high enough for the ship to
    /// come.
    /// </summary>
    public int numOfTimesPlayerEnteredCamp;
    public int numOfQuestsCompleted;

    /// <summary>She has come to the camp.</summary>
    public bool isEnabled;

    /// <summary>
    /// A new player takes this from the config; From sets it to true for a player with a record,
    /// whatever the record says.
    /// </summary>
    public bool hasFeature = EmberfoldAppConfig.DAILY_QUEST_ENABLED;
    /// <summary>
    /// Set when the dialog opens and cleared with each new quest. It switches the ship from the
    /// new-quest mark to the progress sign.
    /// </summary>
    public bool playerHasLookedAtQuest;

    /// <summary>The start of 1970 means never.</summary>
    public DateTime lastRefreshTime = DateTime.UnixEpoch;

    /// <summary>None from the payout until the next refresh.</summary>
    public DailyQuestActiveInfo? activeQuestInfo;

    /// <summary>
    /// The quest last paid or timed out, which GetPool leaves out of the next draw if others
    /// remain.
    /// </summary>
    public string previousQuestId = "";

    /// <summary>
    /// A stored time that cannot be read becomes the start of 1970, which makes a refresh due at
    /// once.
    /// </summary>
    public static DailyQuest From(SaveData_DailyQuest record) => new()
    {
        numOfTimesPlayerEnteredCamp = record.numOfTimesPlayerEnteredCamp,
        numOfQuestsCompleted = record.numOfQuestsCompleted,
        isEnabled = record.isEnabled,
        hasFeature = true,
        playerHasLookedAtQuest = record.playerHasLookedAtQuest,
        lastRefreshTime = StoredTime.FromFileTime(record.lastRefreshTime) ?? DateTime.UnixEpoch,
        previousQuestId = record.previousQuestId ?? "",
        activeQuestInfo = !record.hasActiveQuest ? null : new()
        {
            questId = record.questId,
            questTextKey = record.questTextKey,
            requestedItemId = record.requestedItemId,
            requestedItemCount = record.requestedItemCount,
            collectedItemCount = record.collectedItemCount,
            rewardedItemId = record.rewardedItemId,
            rewardItemCount = record.rewardItemCount,
            bonusChance = record.bonusChance,
            bonusItemId = record.bonusItemId,
            bonusItemCount = record.bonusItemCount,
        },
    };

    public SaveData_DailyQuest ToRecord()
    {
        // Without a quest an empty one lends its default values, and From ignores them because
        // hasActiveQuest is false.
        var active = activeQuestInfo ?? new();
        return new()
        {
            numOfTimesPlayerEnteredCamp = numOfTimesPlayerEnteredCamp,
            numOfQuestsCompleted = numOfQuestsCompleted,
            isEnabled = isEnabled,
            hasFeature = hasFeature,
            playerHasLookedAtQuest = playerHasLookedAtQuest,
            lastRefreshTime = lastRefreshTime.ToFileTimeUtc(),
            previousQuestId = previousQuestId,
            hasActiveQuest = activeQuestInfo is not null,
            questId = active.questId,
            questTextKey = active.questTextKey,
            requestedItemId = active.requestedItemId,
            requestedItemCount = active.requestedItemCount,
            collectedItemCount = active.collectedItemCount,
            rewardedItemId = active.rewardedItemId,
            rewardItemCount = active.rewardItemCount,
            bonusChance = active.bonusChance,
            bonusItemId = active.bonusItemId,
            bonusItemCount = active.bonusItemCount,
        };
    }
}
