/*
 * Asks whether the server answers, which NetworkService repeats on a timer, and sends a player's
 * message to support.
 */
using System.Threading.Tasks;

namespace Quillmere.Online;

public sealed class GeneralModule() : BaseModule(nameof(GeneralModule)), IGeneralModule
{
    public Task<IResponse> CheckInternet() => ApiCall(APIType.CheckInternet);

    public Task<IResponse> SendMessageToSupport(string UserId, string email, string message) =>
        ApiCall(APIType.ContactUs, new Pairs { ["UserId"] = UserId, ["Email"] = email, ["Message"] = message });
}
