using System.Text.Json;
using Quillmere.Backend.Offers;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Services;

namespace Quillmere.Market;

/// <summary>An offer of the server that is bought with money. Its pack is empty: the goods stand in the offer.</summary>
internal static class ServerOfferPurchase
{
    public const string KeyPrefix = "ordered_offer/";

    private static ICRMOfferManagementService Offers => HWServices.GetCRMOfferService();

    /// <summary>By the time the payment is known, the game may have been restarted and the offer be over.</summary>
    public static void Remember(PremiumCurrencyPackDefinition pack)
    {
        if (Offers.GetPendingPurchaseOffer() is not { } offer || offer.BundleId != pack.EngineID)
            return;

        Preferences.Current.SetText(KeyOf(pack), Json.Write(offer));
        Preferences.Current.Save();
    }

    public static EFCRMOffer? Find(PremiumCurrencyPackDefinition pack)
    {
        try
        {
            return Json.Read<EFCRMOffer>(Preferences.Current.GetText(KeyOf(pack)))
                ?? Offers.GetOffers().Find(offer => offer.BundleId == pack.EngineID);
        }
        catch (JsonException exception)
        {
            Reports.Error($"The offer that was ordered as {pack.EngineID} can't be read.", exception);
            return null;
        }
    }

    public static void Grant(PremiumCurrencyPackDefinition pack)
    {
        var offer = Find(pack);
        if (pack.IsCRMPremiumLandOffer)
            CRMOfferManager.Instance.OnPurchasePremiumLandOffer(pack.EngineID);
        else if (offer is not null)
            CRMOfferManager.Instance.OnPurchaseCRMOffer(offer);

        if (offer is not null)
        {
            Offers.ExpireOffer(offer.Id);
            Offers.OnOfferPurchased(offer.Id);
        }

        Abandon(pack.EngineID);
    }

    /// <summary>Makes way for the next order.</summary>
    public static void Abandon(string productId)
    {
        if (Offers.GetPendingPurchaseOffer()?.BundleId == productId)
            Offers.SetPendingPurchaseOffer(null);
    }

    private static string KeyOf(PremiumCurrencyPackDefinition pack) => KeyPrefix + pack.EngineID;
}
