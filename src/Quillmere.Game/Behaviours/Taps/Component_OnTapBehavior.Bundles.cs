/*
 * Settles what a tapped bundle chest does from two facts: whether its bundle was bought, and
 * whether the timer of the same id still runs. Both dialog calls only supply the id and the
 * purchase flag. Opening the gold chest starts the starter pack's timer, which a later dialog call
 * looks up. Loot has to be on the owner before DropEverythingInOrbs, which packs it into orbs and
 * destroys the object.
 */
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Behaviours;

// Chests that come with an offer: bought in time they hold what was promised, later only bones.
public sealed partial class Component_OnTapBehavior
{
    private const string StarterPack = "starter_pack_bundle";

    public void CustomCall_StarterPackDialogOpen() =>
        OpenDialogForTimedBundleOrStarterPack(StarterPack, ShopSaveManager.DidPurchaseStarterPack);

    public void CustomCall_TimedBundleDialogOpen()
    {
        // The lower-case prefab name is the id for bundle, purchase and timer alike, so a prefab
        // named Spring_Chest is looked up as spring_chest.
        var id = m_owner.Definition.PrefabName.ToLowerInvariant();
        LogChest();
        OpenDialogForTimedBundleOrStarterPack(id, ShopSaveManager.HasPurchasedTimedBundleChest(id));
    }

    public void OpenDialogForTimedBundleOrStarterPack(string bundleId, bool wasBundlePurchased)
    {
        LogChest();
        var bundle = HWServices.GetBundleService().GetBundle(bundleId);
        // A purchase outranks the timer, so a bought bundle is handed out even after its time is
        // up. Without a purchase, a missing timer fails the pattern below and counts as expired.
        if (wasBundlePurchased)
        {
            if (bundle is null)
                ErrorSink.Report($"The bundle \"{bundleId}\" was bought but is unknown. Its chest stays closed.");
            else
                HandOut(bundle);
        }
        else if (HWServices.GetTimerService().GetTimer(bundleId) is { Status: not EnumTimerStatus.EXPIRED })
        {
            if (bundle is not null)
                Hud?.ShowTimedBundle(bundle);
        }
        else
        {
            CustomCalls.SetLootFromBundle(m_owner, "starter_pack_expired_bundle");
            DropEverythingInOrbs();
        }
    }

    /// <summary>Begins the time in which the starter pack can be bought.</summary>
    public void CustomCall_StarterPackGoldChestOpen()
    {
        Reports.Info("CustomCall_StarterPackGoldChestOpen---------------------------------------- 0001 ");
        if (m_owner.HasCustomLoot)
        {
            DropLoot_NotInOrbs();
            // The first drop stops when the board or the purse is full. The rest goes into orbs,
            // since the chest is destroyed below with whatever it still holds.
            if (m_owner.HasCustomLoot)
                DropLoot_UseLootOrbs();
            HWServices.GetDB().SetInt(StarterPack, 1, flush: false);
            HWServices.GetBundleService().StartBundleTimer(StarterPack, listen: true);
        }

        m_owner.DestroyDrawnObject();
    }

    private void HandOut(BundleData bundle)
    {
        HWServices.GetBundleService().CreateLootContentsFromBundle(bundle, m_owner);
        foreach (var item in bundle.BundleItems)
        {
            var currency = item.Type switch
            {
                BundleItemType.COIN => CurrencyID.Emblems,
                BundleItemType.STONE => CurrencyID.Stone,
                BundleItemType.GEM => CurrencyID.Premium,
                _ => CurrencyID.NONE,
            };
            // Other item types map to NONE and are not credited. A COIN item with Amount 500
            // credits 500 Emblems, and KeepInCamp gets what Credit returns.
            if (currency != CurrencyID.NONE)
                Currencies.KeepInCamp(currency, Currencies.Credit(currency, item.Amount));
        }

        DropEverythingInOrbs();
    }

    private void DropEverythingInOrbs()
    {
        SetDropCountToItemsLeftInCustomLootBundleIfAvailable();
        DropLoot_UseLootOrbs();
        m_owner.DestroyDrawnObject();
    }

    private void LogChest() => Reports.Info(
        ">>>>>>>>>>>>>>>>>>>>>>>>>>>>>>> "
            + $"CustomCall_BundlePurchaseDialogOpen : {m_owner.Definition.PrefabName} -- {m_owner.HasCustomLoot}");
}
