/*
 * Sells chests with random contents during a live event, for premium currency or, for the small
 * one, for nothing once a waiting time has run out. The tiers and the waiting time are set from
 * outside into _state; the time of the last free chest lives in the event's saved record instead.
 * TryPurchaseGacha leads through a sale: it finds the tier and the chest, checks the price, asks
 * the player unless the chest is free, then pays with TryPay, rolls the contents with Fill and
 * places them with Deliver. SetGachaDefinition has to run before that, as GetTier finds nothing
 * without it.
 */
using System.Linq;
using Quillmere.Backend.GameServers;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Progress;

/// <summary>Sells chests of chance during a live event. The smallest is free every few hours.</summary>
public static class HWGachaManager
{
    private static State _state = new();

    public enum GachaLevel { Small, Medium, Large, ExtraLarge }

    /// <summary>None until an event has been accepted.</summary>
    public static LiveEventGachaRO? gachaDefinition => _state.Definition;

    public static TimeSpan gachaUnlockPeriod => _state.UnlockPeriod;

    private static DateTime Now => HWServices.GetTimerService().UtcNow();

    /// <summary>
    /// The server's tiers are copied into new objects with nulls replaced by empty texts and
    /// arrays, so the sale need not test for them. Without gacha data the map is empty, and GetTier
    /// returns null for every size.
    /// </summary>
    public static void SetGachaDefinition(LiveEventRO record) => SetGachaDefinition(new LiveEventGachaRO
    {
        GachaTierMap = (record.GachaData?.GachaTierMap ?? []).ToDictionary(static size => size.Key, static size => Copy(size.Value)),
    });

    public static void SetGachaDefinition(LiveEventGachaRO definition) => _state.Definition = definition;

    public static LiveEventGachaRO? GetGachaDefinition() => gachaDefinition;

    /// <summary>
    /// Until this is called the period is zero, and the wait is over as soon as any time has passed
    /// since the last free chest.
    /// </summary>
    public static void SetGachaUnlockPeriod(TimeSpan span) => _state.UnlockPeriod = span;

    /// <summary>None for a size that the event does not sell.</summary>
    public static LiveEventGachaTierRO? GetTier(GachaLevel level) => gachaDefinition?.GachaTierMap.GetValueOrDefault(level switch
    {
        GachaLevel.Small => HWEventConsts.EVENT_GACHA_TIER_SMALL,
        GachaLevel.Medium => HWEventConsts.EVENT_GACHA_TIER_MEDIUM,
        GachaLevel.Large => HWEventConsts.EVENT_GACHA_TIER_LARGE,
        _ => HWEventConsts.EVENT_GACHA_TIER_EXTRA_LARGE,
    });

    /// <summary>Long ago if there was none, or if the time is damaged.</summary>
    public static DateTime GetTimeOfLastFreeGacha()
    {
        if (HWEventManager.GetEventSaveDataForCurrentEvent() is not { } record)
            return DateTime.FromFileTimeUtc(0);

        // Reading also writes: what StoredTime.Past gives back replaces the time in the record,
        // without a save being asked for.
        record.m_timeOfLastFreeGacha = StoredTime.Past(record.m_timeOfLastFreeGacha, Now.ToFileTimeUtc());
        // FromFileTimeUtc throws on a negative number, which Math.Max keeps out.
        return DateTime.FromFileTimeUtc(Math.Max(record.m_timeOfLastFreeGacha, 0));
    }

    /// <summary>
    /// Starts the wait for the next free chest from now. The time is kept as UTC file time, the
    /// form that GetTimeOfLastFreeGacha reads.
    /// </summary>
    public static void ResetGachaTimer()
    {
        HWEventManager.GetEventSaveDataForCurrentEvent()?.m_timeOfLastFreeGacha = Now.ToFileTimeUtc();
        HWEventManager.SavePlayer();
    }

    /// <summary>A free chest that was taken after the event's end was the last.</summary>
    public static bool IsGachaFree() =>
        HWEventManager.eventDefinition is { } held && GetTimeOfLastFreeGacha() <= held.eventEnd && GetTimeUntilFree() < TimeSpan.Zero;

    /// <summary>
    /// With a period of 4 hours and the last free chest 3 hours ago, 1 hour is left; after 5 hours
    /// it is minus 1. Only a value below zero counts as free, so exactly zero still waits.
    /// </summary>
    public static TimeSpan GetTimeUntilFree() => gachaUnlockPeriod - (Now - GetTimeOfLastFreeGacha());

    public static string GetGachaCountdownText() => GetTimeUntilFree() is var left && left < TimeSpan.Zero
        ? ScriptLocalization.Get("Script/Event_Gacha_Free_Label")
        : ScriptLocalization.Format("Script/Event_Gacha_Free_In", HWEventDefinition.FormatTimeSpan(left));

    /// <param name="level">The size.</param>
    /// <param name="onComplete">Hears whether a chest was placed, unless the player declines to pay.</param>
    public static void TryPurchaseGacha(GachaLevel level, Action<bool>? onComplete)
    {
        // The price is checked last because CheckPrice itself shows the notice about missing
        // currency; this way a size that isn't sold fails without one.
        if (GetTier(level) is not { } tier || OfferTexts.KindOf(tier.PrefabName) is not { } chest || !CheckPrice(level, tier))
        {
            onComplete?.Invoke(false);
            return;
        }

        if (IsFree(level))
        {
            Confirmed();
            return;
        }

        var question = ScriptLocalization.Get("Script/Dialog_ConfirmPurchase_Body").Replace("{NAME}", chest.Name, StringComparison.Ordinal);
        PopupManager.Show(
            ModalDialogDefinition.Presets.PurchaseConfirmation(ScriptLocalization.Get("Script/Dialog_ConfirmPurchase_Header"), question,
                CurrencyID.Premium, tier.Cost, obscureScreen: true, chest, showSpinningRaysForFocalObject: true, Confirmed, null),
            PopupAdditionMode.STACK);

        // Runs at once for a free chest, otherwise when the player agrees. The contents are rolled
        // only after TryPay has succeeded, so a refused payment draws nothing.
        void Confirmed()
        {
            var isPaid = TryPay(level, tier);
            if (isPaid)
                Deliver(chest, Fill(tier));
            onComplete?.Invoke(isPaid);
        }
    }

    /// <summary>One pick by weight. A roll on the border between two entries goes to the earlier one.</summary>
    public static (string RewardId, int Quantity) GetRewardsFromGachaEntries(LiveEventGachaEntryRO[] entries)
    {
        // The weights are summed as long, so that large ones don't overflow an int. With weights
        // 10, 30 and 60 a Value of 0.5 gives a roll of 50; it falls to 40, then 10, then -50, so
        // the third entry is picked. A roll of 10 reaches 0 at the first entry, which takes it.
        var roll = (long)(Chance.Current.Value * (double)entries.Sum(static entry => (long)entry.Weight));
        foreach (var entry in entries)
            if ((roll -= entry.Weight) <= 0)
                return (entry.RewardId, entry.Quantity);
        // With no entries the total is 0 and the loop doesn't run, which leaves a pick of quantity
        // 0.
        return ("", 0);
    }

    /// <summary>Pays an amount in things, beginning with the last of the map. What is less than any of them is dropped.</summary>
    public static List<string> GetCurrencyRewards(Dictionary<int, string> map, int amount)
    {
        // The map has to list its worths from small to large, and none may be 0, as each divides
        // the amount. With 1, 5 and 20 an amount of 47 gives two things worth 20 and leaves 7,
        // then one worth 5 and leaves 2, then two worth 1. Without the entry for 1 those last 2
        // would be lost.
        var things = new List<string>();
        foreach (var (worth, kind) in map.Reverse())
        {
            things.AddRange(Enumerable.Repeat(kind, amount / worth));
            amount %= worth;
        }

        return things;
    }

    internal static void Reset() => _state = new();

    private static LiveEventGachaTierRO Copy(Backend.GameServers.LiveEventGachaTierRO tier) => new()
    {
        PrefabName = tier.PrefabName ?? "",
        Cost = tier.Cost,
        MinResource = tier.MinResource,
        MaxResource = tier.MaxResource,
        MinRewards = tier.MinRewards,
        MaxRewards = tier.MaxRewards,
        Items = Array.ConvertAll(tier.Items ?? [], static item =>
            new LiveEventGachaEntryRO { RewardId = item.RewardId ?? "", Weight = item.Weight, Quantity = item.Quantity }),
    };

    private static bool IsFree(GachaLevel level) => level == GachaLevel.Small && IsGachaFree();

    /// <summary>
    /// More than a test: on failure it also shows the player the notice about missing currency. A
    /// free chest passes whatever its Cost.
    /// </summary>
    private static bool CheckPrice(GachaLevel level, LiveEventGachaTierRO tier)
    {
        if (IsFree(level) || Currencies.CanAfford(CurrencyID.Premium, tier.Cost))
            return true;

        Currencies.ShowNotEnoughPremiumCurrency();
        return false;
    }

    /// <summary>Decides anew: while the player thought about it, the chest may have become free, or the gems fewer.</summary>
    private static bool TryPay(GachaLevel level, LiveEventGachaTierRO tier)
    {
        if (!CheckPrice(level, tier))
            return false;

        // A free chest is paid for with the timer: starting it again is what keeps the next one
        // from being free at once.
        if (IsFree(level))
            ResetGachaTimer();
        else
            Currencies.Charge(CurrencyID.Premium, tier.Cost);
        return true;
    }

    private static LootBundle Fill(LiveEventGachaTierRO tier)
    {
        var loot = new LootBundle();
        // Both upper bounds in this method are passed one above the tier's maximum, so that the
        // maximum itself can be drawn.
        var amount = Chance.Current.Range(tier.MinResource, tier.MaxResource + 1);
        // Without an event the map is empty, and the amount brings nothing.
        foreach (var kind in GetCurrencyRewards(HWEventManager.eventDefinition?.GetCurrencyToPrefabNameDict() ?? [], amount))
            loot.AddLoot(kind);
        // Each pick rolls over the full list again, so the same entry can come more than once.
        for (var picks = Chance.Current.Range(tier.MinRewards, tier.MaxRewards + 1); picks > 0; picks--)
        {
            var (kind, quantity) = GetRewardsFromGachaEntries(tier.Items);
            loot.AddLoot(kind, quantity);
        }

        return loot;
    }

    private static void Deliver(MatchObjectDefinition chest, LootBundle loot)
    {
        if (Delivery.Drop(chest.PrefabName) is not { } placed)
            return;

        if (placed.Get<LootOrb>() is { } orb) // no room: the chest waits in a bubble, and what it holds must wait in the chest
        {
            // Here placed is the bubble, not the chest. The loot therefore goes into the saved
            // form of a new chest, which is handed to the bubble as its treasure once the bubble's
            // own bundle has been emptied.
            var filled = DrawnObject.Create_SaveData(chest)!;
            (filled.m_exists_customLootBundle, filled.m_customLootData) = (true, loot.GetSaveDataObject());
            placed.CustomLootBundle.Clear();
            orb.AddTreasure(filled);
        }
        else
        {
            placed.m_customLootBundle = loot;
        }

        AudioManager.Instance.Play(AudioManager.Instance.SFX_Moon_GachaHit);
        Delivery.LookAt(placed);
        // Asked for after the loot is in its place, so that the save holds the chest together with
        // its contents.
        HWSaveLoad.SaveSoon();
    }

    private sealed class State
    {
        public LiveEventGachaRO? Definition;
        public TimeSpan UnlockPeriod;
    }
}
