using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>What is on offer during an event.</summary>
public static class HWTimedEventOfferManager
{
    /// <summary>Without one, an offer that has been paid for waits.</summary>
    [Pending]
    public static bool HasOffer => false;

    [Pending]
    public static void OnPurchaseEventOffer(HWEventDefinition definition) { }
}
