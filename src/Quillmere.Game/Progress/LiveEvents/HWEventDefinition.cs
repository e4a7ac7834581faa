/*
 * Wraps the record of a live event and answers questions about its times, texts and rewards. The
 * constructor converts the timestamps, reads the custom data and builds the reward tiers; most
 * getters then read from these or from the record itself. The state of the event is not stored but
 * worked out from the clock at each call. GetEventProgress turns a total of event currency into a
 * place among the tiers, which HWEventManager compares before and after a gain to see which
 * rewards are due.
 */
using System.Linq;
using Quillmere.Backend.GameServers;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>A live event as its document describes it: when it is held, where, and for which rewards.</summary>
public sealed partial class HWEventDefinition
{
    public enum EventState { Countdown, Live, Finished }

    public readonly DateTime eventStart;
    public readonly DateTime eventEnd;
    public readonly TimeSpan gachaUnlockPeriod = TimeSpan.FromHours(3);
    public readonly HWEventCustomData hwEventCustomData;
    public readonly List<HWEventRewardTier> rewardTiers = [];
    public readonly LiveEventRO liveEventRO;

    public Picture? teaserTexture;
    public Picture? iconTexture;

    /// <summary>Also makes the document's chests of chance those that are on sale.</summary>
    public HWEventDefinition(LiveEventRO record)
    {
        // The timestamps are seconds since the Unix epoch, so both dates are in UTC and can be
        // compared with Clock.Current.UtcNow.
        eventStart = DateTime.UnixEpoch.AddSeconds(record.StartDateTimestamp);
        eventEnd = DateTime.UnixEpoch.AddSeconds(record.EndDateTimestamp);
        hwEventCustomData = LiveEventDocument.ReadCustomData(record.CustomData);
        // Field initializers run before the constructor's body, so the period is already three
        // hours here.
        HWGachaManager.SetGachaUnlockPeriod(gachaUnlockPeriod);
        InitRewards(record.RewardData?.Tiers ?? []);
        HWGachaManager.SetGachaDefinition(record);
        liveEventRO = record;
    }

    /// <summary>In the player's language; empty when the event is newer than the game's texts.</summary>
    public string EventName => ScriptLocalization.Find(hwEventCustomData.event_localized_name_key) ?? "";

    public string GetID() => liveEventRO.ID ?? "";

    public string GetLevelId() => hwEventCustomData.level_name;

    /// <summary>
    /// The name in the record, not translated; EventName is the one in the player's language.
    /// </summary>
    public string GetEventName() => liveEventRO.Name ?? "UNDEFINED";

    public int GetOfferNotificationThreshold() => hwEventCustomData.offer_notification_threshold;

    public int GetShopUnlockThreshold() => hwEventCustomData.shop_unlock_threshold;

    public int GetGachaUnlockThreshold() => hwEventCustomData.gacha_unlock_threshold;

    public int GetDragonPowerThreshold() => hwEventCustomData.dragon_power_threshold;

    public string GetEventTimedOfferIconSpriteName() => hwEventCustomData.event_timed_offer_icon_sprite_name;

    public string GetEventResourceId() => hwEventCustomData.event_resource_id;

    public string GetEventResourceIconSpriteName() => hwEventCustomData.event_resource_icon_sprite_name;

    public string GetEventBackdropSpriteName() => hwEventCustomData.event_backdrop_sprite_name;

    public string GetDragonId() => hwEventCustomData.event_dragon_id;

    public int GetEventCurrency() => hwEventCustomData.event_currency;

    public int GetSoftCurrency() => hwEventCustomData.soft_currency;

    public string[] GetSoftCurrencyRewards() => hwEventCustomData.soft_currency_rewards;

    public string GetEventAtlasName() => hwEventCustomData.event_atlas_name;

    public string[] GetAssetBundleNames() => hwEventCustomData.asset_bundles;

    /// <summary>
    /// With none, HWEventManager.OnGameAction returns at once and no action on the board earns
    /// currency.
    /// </summary>
    public HWEventActionReward? GetActionReward() => hwEventCustomData.action_reward;

    /// <summary>
    /// Empty both when the record has no resources and when it has none called "icon".
    /// </summary>
    public string GetEventButtonIconPath() => liveEventRO.ExternalResources?.GetValueOrDefault("icon") ?? "";

    public string GetEventTeaserPath() => liveEventRO.ExternalResources?.GetValueOrDefault("teaser") ?? "";

    public Picture? GetEventButtonIconTexture() => iconTexture;

    public void SetEventButtonIconTexture(Picture? texture) => iconTexture = texture;

    public Picture? GetEventTeaserTexture() => teaserTexture;

    public void SetEventTeaserTexture(Picture? texture) => teaserTexture = texture;

    /// <summary>For each amount of the currency the kind of thing that is worth it.</summary>
    public Dictionary<int, string> GetCurrencyToPrefabNameDict() => liveEventRO.CurrencyToPrefabNameDict ?? [];

    public string[] GetCurrenciesPrefabName() => [.. GetCurrencyToPrefabNameDict().Values];

    public List<HWEventRewardTier> GetRewardTiers() => rewardTiers;

    /// <summary>
    /// None for an index below 0 or past the last tier.
    /// </summary>
    public HWEventRewardTier? GetRewardTierAtIndex(int index) => rewardTiers.ElementAtOrDefault(index);

    public string[] GetRewardsIds() => [.. rewardTiers.Select(static tier => tier.rewardId)];

    /// <summary>
    /// In the same order as GetRewardsIds, so equal positions in both arrays belong to the same
    /// tier.
    /// </summary>
    public int[] GetRewardTierSegments() => [.. rewardTiers.Select(static tier => tier.pointsInTier)];

    public int GetMaxLevel() => rewardTiers.Count;

    public DateTime GetEventEndTime() => eventEnd;

    public long GetEventEndTimeEpoch() => liveEventRO.EndDateTimestamp;

    public TimeSpan GetTimeUntilEventStarts() => eventStart - Clock.Current.UtcNow;

    public TimeSpan GetTimeUntilEventEnds() => eventEnd - Clock.Current.UtcNow;

    /// <summary>
    /// The start itself already counts as live, and the end itself as finished.
    /// </summary>
    public EventState GetEventState() =>
        GetTimeUntilEventStarts() > TimeSpan.Zero ? EventState.Countdown
        : GetTimeUntilEventEnds() > TimeSpan.Zero ? EventState.Live
        : EventState.Finished;

    /// <summary>A tier is reached with its threshold, but the last only with one more. None without tiers.</summary>
    public HWEventProgress? GetEventProgress(int eventCurrency)
    {
        foreach (var tier in rewardTiers)
        {
            // Skips the tiers already reached, but never the last, so that a total beyond every
            // threshold still gives a result.
            if (tier.scoreThreshold <= eventCurrency && tier.level < rewardTiers.Count - 1)
                continue;

            // With thresholds 10 and 30 the widths are 10 and 20. A total of 10 gives level 1 with
            // 0 of 20, 30 gives level 1 with 20 of 20, and 31 gives level 2, still shown as 20 of
            // 20. Level 2 equals GetMaxLevel, at which RecieveEventCurrency stops giving.
            var (width, inside) = (tier.pointsInTier, eventCurrency - (tier.scoreThreshold - tier.pointsInTier));
            return new HWEventProgress(inside > width ? tier.level + 1 : tier.level, width, Math.Min(inside, width), tier.rewardId);
        }

        return null;
    }

    private void InitRewards(List<LiveEventRewardTierRO> tiers)
    {
        // The record holds running totals, so a tier's width is its total less the one before: 10
        // and 30 become 10 and 20. The totals must rise in the order of the list, or a width would
        // be zero or negative. The number of tiers added so far serves as the level, which
        // therefore starts at 0 and matches the index.
        var before = 0;
        foreach (var tier in tiers)
        {
            rewardTiers.Add(new HWEventRewardTier(rewardTiers.Count, tier.Tier, tier.RewardObjectID ?? "", tier.Tier - before));
            before = tier.Tier;
        }
    }
}
