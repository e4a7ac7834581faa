/*
 * Asks for a player's compensations with a HeaderMap and sends back a response of whatever shape
 * the caller gives.
 */
using System.Threading.Tasks;

namespace Quillmere.Online;

public sealed class CompensationModule() : BaseModule(nameof(CompensationModule)), ICompensationModule
{
    /// <summary>
    /// The app name is fixed here, while MarketModule takes its own from the configuration.
    /// </summary>
    public Task<IResponse> GetCompensations(string playerId) =>
        ApiCall(APIType.GetCompensations, new HeaderMap { ["playerId"] = playerId, ["AppName"] = "Quillmere" });

    public Task<IResponse> SendCompensationResponse(object? compensationResponse) =>
        ApiCall(APIType.SendCompensationRespones, compensationResponse);
}
