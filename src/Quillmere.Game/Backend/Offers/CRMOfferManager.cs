/*
 * Decides whether an offer fits this player and may show now, and hands out its contents once it
 * is bought. Bundles come in two sorts, and both IsValidOffer and OnPurchaseCRMOffer tell them
 * apart: those that hold items and currencies, and those that unlock premium lands, which
 * CRMOfferConstants.LandsOf lists by number. A purchase doesn't ask IsValidOffer again; an item of
 * unknown kind is passed over, and a land already owned is left as it is. The object keeps no
 * state of its own and reads the catalogue, the islets, the screens and the stored values afresh
 * at each call.
 */
using System.Linq;
using Quillmere.Backend.GameServers;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Logging;
using Quillmere.Services.Utilities;

namespace Quillmere.Backend.Offers;

/// <summary>The game's side of an offer: whether it makes sense for this player, when it may show, and what it gives.</summary>
public sealed class CRMOfferManager
{
    private CRMOfferManager() { }

    public static CRMOfferManager Instance { get; } = new();

    private static LogWriter Logger => HWLogger.GetLogWriter(typeof(CRMOfferManager));

    public bool IsValidOffer(EFCRMOffer offer)
    {
        switch (PremiumCurrencyPackDefinition.GetCRMOffer(offer.BundleId))
        {
            case { IsCRMOffer: true }:
                // Currency lines are checked as well, so coins without a known ItemId make the
                // whole offer invalid. An empty list passes.
                var unknown = offer.OfferedItems.Find(static item => KindOf(item) is null);
                if (unknown is not null)
                    Logger.Warning($"'{unknown.ItemId}' is not a valid item ID.");
                return unknown is null;
            case { IsCRMPremiumLandOffer: true }:
                var lands = CRMOfferConstants.LandsOf(offer.BundleId);
                // One owned land is enough to refuse the bundle, since GrantLand would skip it and
                // the player would pay for something they have. Land 3 alone is valid for a player
                // who owns land 1 but not 3.
                return lands.Count > 0 && !lands.Any(OwnsLand) && (!lands.Contains(3) || OwnsLand(1)); // the third lies behind the first
            default:
                return false;
        }
    }

    /// <summary>On the map or in a camp, while no other offer shows.</summary>
    public bool CanShowPopup(string? offerType)
    {
        // Each flag needs both the place and its screen handler, so Instance is read below only
        // where a handler exists. With neither flag set, no type of offer may show.
        var inCamp = Game.InAHomeArea && InLevel_UIEventHandler.Exists;
        var onMap = Game.InWorld && WorldMap_UIEventHandler.Exists;
        if ((inCamp && InLevel_UIEventHandler.Instance.ModalCRMOffer?.IsShowingOffer() == true)
            || (onMap && WorldMap_UIEventHandler.Instance.ModalCRMOffer?.IsShowingOffer() == true))
        {
            return false;
        }

        // A null or unlisted type falls to the last arm and doesn't show.
        return offerType switch
        {
            CRMOfferConstants.CampEntryOffer => inCamp,
            CRMOfferConstants.DragonPowerOffer or CRMOfferConstants.LevelOffer or CRMOfferConstants.LoyaltyOffer
                or CRMOfferConstants.WelcomeBackOffer => inCamp || onMap,
            _ => false,
        };
    }

    /// <summary>Hands out what the offer holds. The caller saves it together with the price.</summary>
    public void OnPurchaseCRMOffer(EFCRMOffer offer)
    {
        // Lands come first and end the method: the OfferedItems of such a bundle are not handed
        // out.
        if (CRMOfferConstants.LandsOf(offer.BundleId).Count > 0)
        {
            OnPurchasePremiumLandOffer(offer.BundleId);
            return;
        }

        foreach (var item in offer.OfferedItems)
        {
            switch (item.Type)
            {
                case OfferItemType.COIN: Credit(CurrencyID.Emblems, item.Amount); break;
                case OfferItemType.STONE: Credit(CurrencyID.Stone, item.Amount); break;
                case OfferItemType.GEM: Credit(CurrencyID.Premium, item.Amount); break;
                // The guard covers both types. An item whose kind isn't found matches no case and
                // gives nothing, without stopping the rest.
                case OfferItemType.IN_GAME_ITEM or OfferItemType.MONSTER when KindOf(item) is { } kind:
                    // Each unit becomes an object of its own: an amount of 3 calls HandOut three
                    // times, and 0 gives none.
                    for (var i = 0; i < item.Amount; i++)
                        HandOut(kind);
                    break;
            }
        }

        // The credit has to run first, because KeepInCamp takes its result.
        void Credit(CurrencyID currency, int amount) =>
            Currencies.KeepInCamp(currency, Currencies.Credit(currency, amount, EnumEconEarnType.CRM_OFFER, null, offer: offer));
    }

    public void OnPurchasePremiumLandOffer(string bundleId)
    {
        foreach (var land in CRMOfferConstants.LandsOf(bundleId))
            GrantLand(land);
        Logger.Info($"Purchased Premium Land Offer '{bundleId}'.");
    }

    /// <summary>In UTC; a player who has none stored is here for the first time now.</summary>
    public DateTime GetLastLoginDate(DateTime now) =>
        HWServices.GetDB().GetLong("crm_lastlogindate", -1) is >= 0 and var fileTime ? DateTime.FromFileTimeUtc(fileTime) : now;

    /// <summary>Calls back with the time in UTC, if the server tells it.</summary>
    public void GetServerTime(Action<DateTime> onTime) =>
        HWServices.GetGameBackendService().GetModule<CommonGBSModule>()?.GetCurrentServerUTC(
            payload: null,
            (_, seconds, _) => onTime(TimeUtils.Epoch.AddSeconds(seconds ?? 0)),
            static error => Logger.Warning($"Couldn't get server time Reason: {error}"));

    private static MatchObjectDefinition? KindOf(OfferItem item) =>
        string.IsNullOrEmpty(item.ItemId) ? null : MatchObjectDefinition.Definitions[item.ItemId];

    /// <summary>
    /// Makes one object and brings it to the player: onto the board in a home area, otherwise into
    /// the saved rewards to be brought home.
    /// </summary>
    private static void HandOut(MatchObjectDefinition kind)
    {
        if (DrawnObject.Create_SaveData(kind) is not { } record)
            return;

        // Set before the ways part, so that both the saved reward and the object loaded from the
        // record carry it.
        record.m_onTapCostPaid = true;
        if (!Game.InAHomeArea)
        {
            SaveLoad.AddItemToSavedBringHomeRewards(record);
        }
        else if (DrawnObject.LoadFromSave_Entity(record, droppedFromInstanceLoot: true) is { } thing)
        {
            // The jump to a free cell starts from here, so the position must be set before the
            // move.
            thing.SetDrawnPosition(Globals.GetScreenCenter_WorldSpace());
            Globals.MoveDropToFreeMetaCell_OrShoveIntoOrb(thing, wasObjectCreatedThisFrame: true, ObjectPlacementMoveTypeID.Jump)
                .AttachParticles(PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_ShopBuyImpact), particleZPush: 1.5f);
        }
    }

    /// <summary>
    /// Lands count from 1 and the list from 0: land 3 is Islet.All[2]. A land number must be at
    /// least 1.
    /// </summary>
    private static bool OwnsLand(int land) => Islet.All[land - 1].IsOwned;

    private static void GrantLand(int land)
    {
        // Makes a repeated grant harmless to the rest of a bundle: this land is skipped and the
        // loop in OnPurchasePremiumLandOffer goes on.
        if (OwnsLand(land))
        {
            Logger.Info($"User already has premium land {land}");
            return;
        }

        Islet.All[land - 1].Give();
        Logger.Info($"Purchased Premium Land {land} via CRM Offer.");
    }
}
