using Quillmere.Engine;

namespace Quillmere.Backend.Crm;

/// <summary>Asks the server for an offer that fits the moment.</summary>
public static partial class HWCRMOfferHelper
{
    [Pending]
    public static void RequestDragonPowerOffer() { }

    [Pending]
    public static void RequestCampEntryOffer() { }

    [Pending]
    public static void RequestLevelCompletedOffer(string levelID) { }
}
