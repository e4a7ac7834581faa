using System.Threading.Tasks;

namespace Quillmere.Online;

/// <summary>Whether the server is there, and a word to support.</summary>
public interface IGeneralModule
{
    Task<IResponse> CheckInternet();

    Task<IResponse> SendMessageToSupport(string UserId, string email, string message);
}
