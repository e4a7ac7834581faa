using System.Threading.Tasks;

namespace Quillmere.Online;

/// <summary>Goods that support grants for a purchase that went wrong.</summary>
public interface ICompensationModule
{
    Task<IResponse> GetCompensations(string playerId);

    Task<IResponse> SendCompensationResponse(object? compensationResponse);
}
