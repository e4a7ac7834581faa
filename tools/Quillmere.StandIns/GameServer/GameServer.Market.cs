using Quillmere.Market;
using Quillmere.Market.Stores;
using Quillmere.Online;

namespace Quillmere.StandIns;

public sealed partial class ServerState
{
    /// <summary>Tokens of the purchases that the game has reported.</summary>
    public HashSet<string?> ValidatedPurchases { get; init; } = [];

    /// <summary>They are owed to whoever asks.</summary>
    public List<CompensationData> Compensations { get; init; } = [];
}

// Every purchase is believed.
public sealed partial class GameServer
{
    /// <summary>The id of a compensation that is listed and never granted.</summary>
    public const string Withdrawn = "withdrawn";

    [Operation(APIType.SendPurchase)]
    private bool SendPurchase(Call call)
    {
        State.ValidatedPurchases.UnionWith(call.Body<List<PurchaseResult>>().ConvertAll(static purchase => purchase.PurchaseToken));
        return true;
    }

    [Operation(APIType.GetCompensations)]
    private List<CompensationData> GetCompensations(Call call) => State.Compensations;

    [Operation(APIType.SendCompensationRespones)]
    private bool SettleCompensation(Call call) =>
        State.Compensations.RemoveAll(entry => entry.Id == call.Body<CompensationResponse>().Id && entry.Id != Withdrawn) > 0
            ? true : throw new RefusalException(404, "Nothing is owed under this id");
}
