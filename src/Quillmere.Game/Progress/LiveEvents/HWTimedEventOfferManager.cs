using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>What is on offer during an event.</summary>
public static class HWTimedEventOfferManager
{
    /// <summary>Without one, an offer that has been paid for waits.</summary>
    [Pending]
    public static bool HasOffer => false;

    [Pending]
    public static void LoadTimedOffer(HWEventDefinition? definition, HWEventCustomData customData) { }

    public static string GetUniqueEventIdForTimedOffer(HWEventDefinition definition) => "event_timed_offer_" + definition.GetLevelId();

    [Pending]
    public static void OnPurchaseEventOffer(HWEventDefinition definition) { }
}
