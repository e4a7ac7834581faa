/*
 * Keeps one offer in memory from the loading of an event until it is paid for. LoadTimedOffer
 * builds it from the event's definition and custom data. OnPurchaseEventOffer then records the
 * purchase, adds the event currency and delivers the coins and the dragon: into an orb in a home
 * area, elsewhere into the saved rewards to bring home. A payment with no offer in memory delivers
 * nothing, so loading has to come first.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>Keeps the offer of the live event, and hands it out when it has been paid for.</summary>
public static class HWTimedEventOfferManager
{
    private const string Tag = "[TimedEventOffer]";

    /// <summary>
    /// Null until an event with a dragon is loaded, and again after Reset. A purchase does not
    /// clear it.
    /// </summary>
    private static HWTimedEventOffer? _timedEventOffer;

    /// <summary>Without one, an offer that has been paid for waits.</summary>
    public static bool HasOffer => _timedEventOffer is not null;

    /// <summary>Each event sells its offer once.</summary>
    public static bool IsBought =>
        HWEventManager.eventDefinition is { } held && ShopSaveManager.DidPurchaseEventTimedOffer(GetUniqueEventIdForTimedOffer(held));

    /// <summary>An event without a dragon has no offer, and leaves the last one standing.</summary>
    public static void LoadTimedOffer(HWEventDefinition? definition, HWEventCustomData customData)
    {
        if (definition is null)
        {
            Reports.Error($"{Tag} Tried to load timed offer with null event definition!");
            return;
        }

        if (_timedEventOffer is { } old)
            Reports.Warning($"{Tag} Loaded another timed offer after we already had one in memory: {old.EventCurrencySprite}");
        if (!string.IsNullOrEmpty(definition.GetDragonId()))
            _timedEventOffer = new HWTimedEventOffer(definition, customData);
        CrashReporter.Log($"{Tag} Loaded new timed event offer for event: {definition.GetEventName()}");
    }

    public static HWTimedEventOffer? GetCurrentOffer() => _timedEventOffer;

    /// <summary>
    /// The purchase is saved under this id, so IsBought and OnPurchaseEventOffer must both build it
    /// here. It rests on the level's id, so two events with the same level share one purchase.
    /// </summary>
    public static string GetUniqueEventIdForTimedOffer(HWEventDefinition definition) => "event_timed_offer_" + definition.GetLevelId();

    public static void OnPurchaseEventOffer(HWEventDefinition definition)
    {
        var id = GetUniqueEventIdForTimedOffer(definition);
        Preferences.Current.SetInt("eventShop" + DrawnObject.CurrentLevel?.ID, 1);
        CrashReporter.Log($"{Tag} Purchase event offer: event={definition.GetEventName()}, offerId={id}");
        if (_timedEventOffer is not { } offer)
        {
            CrashReporter.RecordCustomException("NullPurchaseEventOffer", $"{Tag} Called OnPurchaseEventOffer with a null event offer!");
            return;
        }

        // Comes after the check for an offer, so a payment that could deliver nothing is not
        // recorded as bought.
        ShopSaveManager.EventTimedOfferPurchased(id);
        // Read before the currency is added, because ShowIncrease needs the amount that the bar
        // starts from.
        var before = HWEventManager.GetCurrentEventCurrency();
        HWEventManager.RecieveEventCurrency(offer.ResourceAmount, 0, 0); // which delivers the tiers that it reaches
        // A kind that the game doesn't know is null here. DropRewardsInsideOrb reports it, while
        // the other branch skips it through OfType.
        List<MatchObjectDefinition?> things = [.. offer.SoftCurrencyRewards.Select(OfferTexts.KindOf), offer.DragonDefinition];
        if (Game.InAHomeArea)
        {
            DropRewardsInsideOrb(things);
        }
        else
        {
            HWEventManager.ShowIncrease(before, before + offer.ResourceAmount);
            foreach (var kind in things.OfType<MatchObjectDefinition>())
                SaveLoad.AddItemToSavedBringHomeRewards(kind.PrefabName);
        }

        OfferHud.Level?.UpdateTimedEventOfferButton(Game.InAHomeArea, Game.InAnEventArea);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_BuyFromShop);
    }

    /// <summary>
    /// Nulls are allowed: each one is reported and the rest still drop. If nothing is left, no orb
    /// is asked for.
    /// </summary>
    public static void DropRewardsInsideOrb(List<MatchObjectDefinition?> definitions)
    {
        var treasures = new List<SaveData_DrawnObject>();
        foreach (var kind in definitions)
        {
            if (kind is not null && DrawnObject.Create_SaveData(kind) is { } treasure)
                treasures.Add(treasure);
            else
                Reports.Error($"{Tag} Tried to add an undefined prefab to timed event offer reward!");
        }

        if (treasures.Count > 0)
            Level.BringHomeItems_Drop(treasures);
    }

    internal static void Reset() => _timedEventOffer = null;
}
