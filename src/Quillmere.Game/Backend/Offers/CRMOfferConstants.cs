using System.Linq;

namespace Quillmere.Backend.Offers;

/// <summary>The kinds of offers, the experiments that hand them out, and the events that screens follow them by.</summary>
public static class CRMOfferConstants
{
    public const string DragonPowerOffer = "dragon_power_offer";
    public const string LevelOffer = "level_offer";
    public const string LoyaltyOffer = "loyalty_offer";
    public const string WelcomeBackOffer = "welcome_back_offer";
    public const string CampEntryOffer = "camp_entry_offer";

    public const string DragonPowerExperiment = "ef_dragon_power_offer";
    public const string LevelCompleteExperiment = "ef_level_complete_offer";
    public const string LoyaltyExperiment = "ef_loyalty_offer";
    public const string WelcomeBackExperiment = "ef_welcome_back_offer";
    public const string CampEntryExperiment = "ef_camp_entry_offer";

    public const string UpdateEvent = "crm_offer_event_update";
    public const string ExpireEvent = "crm_offer_event_expire";
    public const string OfferIdKey = "offer_id";

    /// <summary>The seconds left, as a double.</summary>
    public const string TimerKey = "timer";

    private static readonly string[] _variants = ["one", "two", "three", "four", "five"];

    private static readonly Dictionary<string, int[]> _landsOfBundle = new (string Name, int Variants, int[] Lands)[]
        {
            ("1", 4, [1]), ("2", 3, [2]), ("3", 4, [3]), ("1and2", 5, [1, 2]), ("2and3", 5, [2, 3]),
        }
        .SelectMany(
            static list => _variants[..list.Variants].Select(variant => ($"crm_premium_land_offer_{list.Name}_{variant}", list.Lands)))
        .ToDictionary();

    /// <summary>The numbers of the islets that a bundle sells; none for any other bundle.</summary>
    public static IReadOnlyList<int> LandsOf(string bundleId) => _landsOfBundle.GetValueOrDefault(bundleId, []);
}
