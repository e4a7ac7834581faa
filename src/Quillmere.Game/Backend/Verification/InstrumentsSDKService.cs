using System.Threading.Tasks;
using Quillmere.Services;
using Quillmere.Services.Errors;

namespace Quillmere.Backend.Verification;

/// <summary>Tells the address under which the world sees this device.</summary>
public interface IInstrumentsSDKService
{
    /// <summary>A failure is thrown from the task; the error callback is never called.</summary>
    Task GetPublicIP(Action<string?> successCallback, Action? errorCallback);
}

/// <summary>The game doesn't register it: the shop has an address echo of its own.</summary>
public sealed class InstrumentsSDKService : AbstractService, IService, IInstrumentsSDKService
{
    private const int LookupFailed = 10008;

    internal IInstrumentsSDKServiceAPIAdapter adapter = null!;

    public void Awake() => adapter = new HWInstrumentsSDKServiceAPIAdapter();

    public void Start() { }

    public void Destroy() { }

    public async Task GetPublicIP(Action<string?> successCallback, Action? errorCallback)
    {
        try
        {
            successCallback((await adapter.GetPublicIP()).IPAddress);
        }
        catch (Exception exception)
        {
            Logger.Critical(exception.Message);
            if (exception is HWException)
                throw;
            throw HWExceptionHelper.CreateException(LookupFailed, GetType(), [exception.Message]);
        }
    }
}
