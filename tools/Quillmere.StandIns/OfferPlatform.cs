using System.Linq;
using Quillmere.Backend.Identity;
using Quillmere.Backend.Offers;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Saves;
using Quillmere.Services.Rest;

namespace Quillmere.StandIns;

/// <summary>Tellurant's platform: it knows the player, and has one offer for whoever comes into the camp.</summary>
public sealed class OfferPlatform : StandIn
{
    private bool? _isOpen;

    /// <summary>
    /// In play it is once the camp has a dragon, for the first visit belongs to the tips. A test that wants the offer says so,
    /// for its dialog gets in the way of the others.
    /// </summary>
    public bool IsOpen
    {
        get => _isOpen ?? (Stage.Current is not TestStage && DrawnObject.GetCampDragonPower() > 0);
        set => _isOpen = value;
    }

    public OrbiselAssignmentsVariables Offer { get; } = new()
    {
        Id = "kite_picnic",
        BundleId = "crm_offer_picnic",
        OfferType = CRMOfferConstants.CampEntryOffer,
        Name = """{"en":"A Picnic with Kites","frs":"گردش با بادبادک‌ها"}""",
        Description = """{"en":"Two nests, a home and something for the road.","frs":"دو آشیانه، یک خانه و کمی توشه‌ی راه."}""",
        Currency = "gem",
        Price = 120,
        Duration = 15 * 60,
        Items = Json.Write<OfferItem[]>(
        [
            new() { ItemId = "Dragon_Butterfly_Nest", Amount = 2 },
            new() { ItemId = "MonsterHouse_2", Amount = 1 },
            new() { ItemId = "Treasure_Chest_3", Amount = 1 },
        ]),
        Data = """{"showCount":3,"cooldownAfterPrevious":3600}""",
    };

    /// <summary>The experiments that it has been asked about.</summary>
    public List<string> Asked { get; } = [];

    protected internal override void Connect(Stage stage)
    {
        new PlayerPrefsAdapter(onlyUseStrings: false, prefix: "").SetString(TIDConstants.Key, "70000000001", flush: true);
        RestLines.Add(call => call.Service == OrbiselAdapter.ServiceName ? Answer(call) : null);
    }

    private RestReply? Answer(RestCall call)
    {
        var request = Json.Read<OrbiselGetAssignmetsRequest>(call.Body)!;
        if (request.Assignments?.FirstOrDefault()?.GetValueOrDefault("experiment")?.ToString() is not { } experiment
            || !experiment.EndsWith("_offer", StringComparison.Ordinal))
        {
            return null; // live events come this way too
        }

        Asked.Add(experiment);
        var record = IsOpen && experiment == CRMOfferConstants.CampEntryExperiment
            ? new OrbiselAssignmentsData { Experiment = experiment, Variant = "a", Variables = Offer }
            : new OrbiselAssignmentsData { Experiment = experiment, Error = new() { Code = "404", Message = "No such experiment runs." } };
        return new RestReply(Json.Write(new OrbiselGetAssignmentsResponse { Data = [record] }));
    }
}
