/*
 * Turns a paid pack into goods. CanGrant is to be asked first, since Grant relies on what it
 * checks; postProcessPurchase then records the purchase, lets Grant choose the goods by the kind
 * of pack, and updates the statistics. Grant leaves gems to GrantGems and locked chests to Unlock,
 * and bonus items are dropped in the camp or saved for the way home.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Market;

// What each kind of pack gives.
public static partial class Billing
{
    /// <summary>False while the goods would be lost; the purchase then waits.</summary>
    public static bool CanGrant(PremiumCurrencyPackDefinition pack) => pack switch
    {
        { IsSubscription: true } => DailyPass.Instance is null,
        { IsEventOffer: true } => HWEventManager.eventDefinition is not null && HWTimedEventOfferManager.HasOffer,
        { IsCRMOffer: true } => ServerOfferPurchase.Find(pack) is not null,
        _ => true,
    };

    /// <summary>Hands out a pack that has been paid for.</summary>
    public static void postProcessPurchase(PremiumCurrencyPackDefinition pack)
    {
        // A timed bundle is recorded by its SaveID and other packs as a hard coin purchase. Islets
        // and starter packs get neither record; the starter pack has a flag of its own, set in
        // Grant.
        if (pack.IsTimedBundle)
            ShopSaveManager.PurchasedTimedBundleChest(pack.SaveID);
        else if (pack.Islet is null && !pack.IsStarterPack)
            ShopSaveManager.HardCoinPurchaseMade(pack);

        Grant(pack);
        // A pack that went through GrantGems has been counted there already: from 4, its first
        // event carries 5 and this one 6. A pack that did not goes from 4 to 5.
        InnerMetrics.NumPurchasesMade++;
        InnerMetrics.MostRecentSpend = TimeStamp.Current;
        Track.PurchaseGems(pack, InnerMetrics.NumPurchasesMade, pack.NumberOfGems);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_PremiumPurchased);
        // Comes last, when goods, records and counts are all in place.
        HWSaveLoad.SaveSoon();
    }

    private static void Grant(PremiumCurrencyPackDefinition pack)
    {
        // The first case that fits wins, so the order matters: a subscription that also had an
        // islet would be handled as a subscription alone.
        switch (pack)
        {
            case { IsSubscription: true }:
                DailyPass.NewDailyPassPurchased(pack);
                DropBonusItemsFromGemPack(pack);
                break;
            case { Islet: { } islet }:
                Reports.Info($"buyed {islet.Goal}");
                islet.Give();
                ReportSuccess(islet.ShopName, pack, Camp);
                break;
            case { IsStarterPack: true }:
                ShopSaveManager.DidPurchaseStarterPack = true;
                ReportSuccess("starter_pack", pack, Camp);
                // The time left is read before Unlock stops the timer. Without a timer, 0 is sent.
                ReportBundle(pack, "purchase_success", SecondsLeft(BundleService.StarterPack) ?? 0);
                Unlock(BundleService.StarterPack, CategoryID.StarterBundle_1, static _ => true);
                break;
            case { IsBabyDragonPack: true } or { IsBabyDragonPack2: true }:
                Modal_TimedBundle.Award(HWServices.GetBundleService().GetBundle(BundleService.BabyDragons)!);
                // Outside the world this says "camp", where Screen would say "in_game".
                ReportSuccess("iap", pack, Game.InWorld ? "map" : Camp);
                break;
            case { IsTimedBundle: true }:
                BundleService.Mark(pack.EngineID.ToLowerInvariant(), BundleStatus.PURCHASED);
                ReportBundle(pack, "purchase_success", SecondsLeft(pack.EngineID.ToLowerInvariant()) ?? 0);
                Unlock(pack.SaveID, CategoryID.TreasureChests, chest => chest.Equals(pack.SaveID, StringComparison.OrdinalIgnoreCase));
                break;
            case { IsAlarmBonus: true }:
                ReportSuccess("iap", pack, Camp);
                HWAlarmClockManager.OnPurchaseAlarm(pack.EngineID);
                break;
            case { IsEventOffer: true }:
                // The definition is not null as long as CanGrant has just said yes; it holds event
                // offers back while there is none.
                HWTimedEventOfferManager.OnPurchaseEventOffer(HWEventManager.eventDefinition!);
                break;
            case { IsCRMOffer: true } or { IsCRMPremiumLandOffer: true }:
                ServerOfferPurchase.Grant(pack);
                // An offer may have no gems. GrantGems would still count a purchase and show the
                // popup for bought gems.
                if (pack.NumberOfGems > 0)
                    GrantGems(pack);
                break;
            default:
                GrantGems(pack);
                break;
        }
    }

    private static void Unlock(string bundleId, CategoryID category, Predicate<string> isItsChest)
    {
        // Done before the chests are looked for, so the timer stops even when none of that
        // category is present.
        HWServices.GetBundleService().StopBundleTimer(bundleId);
        if (!DrawnObject.CategoryObjects.TryGetValue(category, out var chests))
            return;

        // FindAll makes a new list, so the loop holds even if unlocking changes the category's
        // own.
        foreach (var chest in chests.FindAll(chest => isItsChest(chest.Definition.PrefabName)))
        {
            chest.TryRemoveLock(playUnlockVFXandAudio: true);
            chest.DetachProgressBar();
        }
    }

    /// <summary>Gems are counted here and again with every pack: the statistics have always had them twice.</summary>
    private static void GrantGems(PremiumCurrencyPackDefinition pack)
    {
        Currencies.Credit(CurrencyID.Premium, pack.NumberOfGems, EnumEconEarnType.IAP, i_source: null, pack);
        ReportSuccess("iap", pack, Screen);
        InnerMetrics.GemsPurchased += pack.NumberOfGems;
        InnerMetrics.NumPurchasesMade++;
        AdjustEvents.OnPurchase();
        Track.PurchaseGems(pack, InnerMetrics.NumPurchasesMade, pack.NumberOfGems);
        PopupManager.Show(new BoughtGemsPopupDefinition(pack), PopupAdditionMode.STACK);
        DropBonusItemsFromGemPack(pack);
    }

    private static void DropBonusItemsFromGemPack(PremiumCurrencyPackDefinition def)
    {
        // In any other state the bonus items are passed over, while gems are credited all the
        // same.
        if (EmberfoldAppConfig.PREMIUM_SHOP_2_STATE != 1)
            return;

        DrawnObject? last = null;
        foreach (var item in def.BundleItems)
        {
            for (var i = 0; i < item.Amount; i++)
            {
                // Asked for each single item, so an amount of 3 means three drops or three saved
                // rewards. A drop that gives null leaves the earlier one in last.
                if (Game.InHomeCampArea)
                    last = Delivery.Drop(item.BundleItemID) ?? last;
                else
                    SaveLoad.AddItemToSavedBringHomeRewards(item.BundleItemID);
            }
        }

        // Once, after all drops, so the view goes to the last object that appeared. Nothing
        // happens if the items were saved instead.
        if (last is not null)
            Delivery.LookAt(last);
    }
}
