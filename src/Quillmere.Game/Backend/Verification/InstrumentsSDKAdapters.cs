/*
 * Fetches the public address of this device from the Instruments service. The real adapter offers
 * a POST call to RestLines and turns the reply, which comes by callback, into a task; the mock
 * answers at once with a fixed address. Callers work against the interface, so either can be put
 * in.
 */
using System.Threading.Tasks;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Errors;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Verification;

public sealed class GetPublicIPRESTRequest : HWRESTBaseRequest;

public sealed class GetPublicIPRESTResponse : HWRESTBaseResponse
{
    public string? IPAddress;

    /// <summary>
    /// Joins timestamp, address and shared secret with hyphens, in this order. A missing address
    /// leaves two hyphens side by side.
    /// </summary>
    public override string CreateValidationString(string? sharedS) => $"{ResponseTimestamp}-{IPAddress}-{sharedS}";
}

public interface IInstrumentsSDKServiceAPIAdapter
{
    Task<GetPublicIPRESTResponse> GetPublicIP();
}

/// <summary>Sends nothing itself, so in the game its task never ends.</summary>
public sealed class HWInstrumentsSDKServiceAPIAdapter : IInstrumentsSDKServiceAPIAdapter
{
    public const string ServiceName = "Instruments";

    public IHttpAdapter httpAdapter { get; } = new HttpAdapterAsyncImpl(timeoutSeconds: 5);

    public static string? getAPIEndpoint() => HWApp.IfLive(ServiceSettings.Current.InstrumentsServer);

    public Task<GetPublicIPRESTResponse> GetPublicIP()
    {
        // Bridges callback and task: the task ends only when the reply handler below sets a result
        // or an exception.
        var answer = new TaskCompletionSource<GetPublicIPRESTResponse>();
        var call = new RestCall(ServiceName, "POST", getAPIEndpoint() + "/v1/public-ip", Json.Write(new GetPublicIPRESTRequest()));
        // An error becomes an HWException with the server's code, a type that
        // InstrumentsSDKService passes on without wrapping it.
        RestLines.Offer(call, reply => HWRESTAdapterHelper.HandleAnswer<GetPublicIPRESTResponse>(
            reply.Text, reply.Error, reply.ErrorPayload, ServiceSettings.Current.SharedSecret,
            (response, _) => answer.SetResult(response),
            (error, _) => answer.SetException(new HWException(error.ErrorCode, error.ErrorMessage ?? ""))));
        return answer.Task;
    }
}

public sealed class MockInstrumentsSDKServiceAPIAdapter : IInstrumentsSDKServiceAPIAdapter
{
    /// <summary>
    /// The task is complete already, so an await on it goes on without a pause.
    /// </summary>
    public Task<GetPublicIPRESTResponse> GetPublicIP() => Task.FromResult(new GetPublicIPRESTResponse { IPAddress = "0.0.0.0" });
}
