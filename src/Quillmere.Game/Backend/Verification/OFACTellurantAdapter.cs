/*
 * Asks the risk service about an address with a signed GET call. CheckIP writes the message as
 * JSON, signs it, escapes both parts for the query and offers the call to RestLines. Read then
 * turns the reply into a CheckIPResponse, and a failed call becomes an ordinary response with an
 * unknown action, not an exception.
 */
using System.Security.Cryptography;
using System.Text;
using System.Threading.Tasks;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Verification;

public interface IOFACAdapter
{
    Task<CheckIPResponse?> CheckIP(CheckIPRequest request);
}

/// <summary>The way to Tellurant's risk service. It sends nothing itself, so in the game its task never ends.</summary>
public sealed class OFACTellurantAdapter : IOFACAdapter
{
    public const string ServiceName = "OFAC-API";

    public IHttpAdapter httpAdapter { get; } = new HttpAdapterAsyncImpl(timeoutSeconds: 5);

#pragma warning disable CA5350 // the server checks this very signature
    /// <summary>
    /// Key and input are taken as UTF-8. The Base64 result can hold "+", "/" and "=", so it has to
    /// be escaped before it goes into an address.
    /// </summary>
    public static string HMACSHA1Encode(string input, string key) =>
        Convert.ToBase64String(HMACSHA1.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(input)));
#pragma warning restore CA5350

    public static string? getAPIEndpoint() => HWApp.IfLive(ServiceSettings.Current.RiskServer);

    /// <summary>Both values must be fit for an address already.</summary>
    public static string attachGetParamsToURL(string url, string message, string signature) =>
        $"{url}?client=harrowick&msg={message}&sig={signature}";

    public Task<CheckIPResponse?> CheckIP(CheckIPRequest request)
    {
        // The signature covers this exact text, so it is made before the escaping, and the message
        // must not be written anew in between.
        var message = Json.Write(new { ip = request.IP });
        var signature = HMACSHA1Encode(message, ServiceSettings.Current.RiskSecret);
        // Escaping turns a "+" in the signature into "%2B"; left bare, it could be read as a
        // space.
        var address = attachGetParamsToURL(
            getAPIEndpoint() + "/riskservice/riskservice", Uri.EscapeDataString(message), Uri.EscapeDataString(signature));
        var answer = new TaskCompletionSource<CheckIPResponse?>();
        RestLines.Offer(new RestCall(ServiceName, "GET", address, ""), reply => answer.SetResult(Read(reply)));
        return answer.Task;
    }

    /// <summary>
    /// Needs a call without error, readable JSON and Success set. Otherwise the action "unknown"
    /// leads to OFACStatus.Error in ClientOFACStatus.
    /// </summary>
    private static CheckIPResponse Read(RestReply reply) =>
        reply.Error == HttpError.None && HWRESTUtils.TryParse<TellurantOFACResponse>(reply.Text) is { Success: true } sent
            ? new() { Status = "ok", ResponseStatus = true, Action = sent.Action, Reason = sent.Reason, Detail = sent.Error }
            : new() { Status = OFACStatus.Error, Action = "unknown", Reason = "MALFORMED_RESPONSE" };
}
