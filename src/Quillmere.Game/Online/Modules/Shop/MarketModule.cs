/*
 * Reports purchases to the server, with device, player and market named in headers beside the
 * payload.
 */
using System.Threading.Tasks;

namespace Quillmere.Online;

public sealed class MarketModule() : BaseModule(nameof(MarketModule)), IMarketModule
{
    public override string PathConfig => "MarketConfigModule";

    public override void Init()
    {
        base.Init();
        // Isinited is read after base.Init, and the header is added only if it is true; without a
        // configuration its value is empty.
        if (Isinited)
            DefaultHeader[Terminology.AppNameKey] = NetworkService.Config?.AppName ?? "";
    }

    public Task<IResponse> SendPurchase(IEnumerable<object>? purchaseRequests, string deviceId, string playerId, string marketName) =>
        ApiCall(
            APIType.SendPurchase,
            purchaseRequests,
            new HeaderMap { ["deviceId"] = deviceId, ["playerId"] = playerId, ["marketName"] = marketName });
}
