using System.Threading.Tasks;

namespace Quillmere.Online;

/// <summary>Tells the server what a store has sold.</summary>
public interface IMarketModule
{
    Task<IResponse> SendPurchase(IEnumerable<object>? purchaseRequests, string deviceId, string playerId, string marketName);
}
