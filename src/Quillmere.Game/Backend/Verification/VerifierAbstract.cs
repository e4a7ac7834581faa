/*
 * Checks a receipt, queues a POST with its fields as JSON and reports the outcome to a callback.
 * Verify validates first, then hands a RestCall to RestLines together with a handler for the
 * reply. ErrorIn turns that reply into null for success or into a VerificationError, from the
 * transport error if there is one and otherwise from the parsed text. Subclasses can change the
 * payload, the validity check, the address and the way a receipt is read from a dictionary.
 */
using System.Linq;
using System.Text;
using System.Text.Json;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Verification;

/// <summary>
/// Builds the request for a receipt and reads the answer. It sends nothing itself, and no purchase of the game waits for it.
/// </summary>
public abstract class VerifierAbstract(IHttpAdapter httpAdapter) : IVerifier
{
    public const float VERIFIER_HTTP_TIMEOUT = 15;
    public const string ServiceName = "IAP-VERIFIER-API";

    private const string Prefix = "[IappVerifier] ";

    protected VerifierAbstract(ICoroutineController coroutineController)
        : this(new HttpAdapterEngineImpl(coroutineController, VERIFIER_HTTP_TIMEOUT))
    {
    }

    public IHttpAdapter httpAdapter { get; } = httpAdapter;

    public static byte[] EncodePayload(OrderedDictionary<string, string> payload) => Encoding.UTF8.GetBytes(Json.Write(payload));

    /// <summary>
    /// HttpError.None ends in the last case as well; Verify relies on that to report a receipt that
    /// it refuses to send.
    /// </summary>
    public static VerificationError GenerateClientError(HttpError httpError) => httpError switch
    {
        HttpError.Timeout => new(VerificationErrorType.Timeout, Prefix + "The request has timed out"),
        HttpError.Client => new(VerificationErrorType.Http, Prefix + "There was an error in WWW"),
        _ => new(VerificationErrorType.Unknown, Prefix + "An unknown happened in client sdk"),
    };

    public static VerificationError GenerateServerError(VerificationResponse response) => new(response.type, response.message);

    /// <summary>What can't be read counts as an unknown error.</summary>
    public static VerificationResponse ParseResponse(string? text)
    {
        // Only JsonException becomes an error response; any other exception goes on to the caller.
        try
        {
            return VerificationResponse.Read(text);
        }
        catch (JsonException exception)
        {
            return new(
                VerificationStatus.Error, VerificationErrorType.Unknown, $"{Prefix}Invalid json: {text}, inner ex: {exception.Message}");
        }
    }

    /// <summary>
    /// A refused receipt calls back before this method returns, an offered one when its reply is
    /// handled. The callback gets true with a null error, or false with an error.
    /// </summary>
    public virtual void Verify(IReceipt receipt, VerificationHandler? callback, string? serverRevenueEvent)
    {
        if (!IsReceiptValid(receipt))
        {
            Reports.Info(Prefix + "Receipt is not valid");
            callback?.Invoke(false, GenerateClientError(HttpError.None));
            return;
        }

        // This is a new dictionary, not the one that IsReceiptValid looked at, so the entries
        // added below are not part of the validity check.
        var payload = GeneratePayload(receipt);
        payload["sdkVersion"] = "2.1.1";
        // Without an event the key is left out altogether rather than sent empty.
        if (!string.IsNullOrEmpty(serverRevenueEvent))
            payload["serverRevenueEvent"] = serverRevenueEvent;
        RestLines.Offer(new RestCall(ServiceName, "POST", GetApiUrl(), Encoding.UTF8.GetString(EncodePayload(payload))), reply =>
        {
            var error = ErrorIn(reply);
            callback?.Invoke(error is null, error);
        });
    }

    /// <summary>The same for both stores.</summary>
    public virtual string GetApiUrl() => ServiceSettings.Current.VerificationServer + "/android";

    /// <summary>
    /// A missing key is reported but doesn't stop the receipt from being made; Verify refuses it
    /// later because the value is empty.
    /// </summary>
    public virtual IReceipt createReceiptFromDictionary(IReadOnlyDictionary<string, string> values) => new Receipt
    {
        appId = GetReceiptValue(values, "appId"),
        bundleId = GetReceiptValue(values, "bundleId"),
        appVersion = GetReceiptValue(values, "appVersion"),
        userId = GetReceiptValue(values, "userId"),
        productId = GetReceiptValue(values, "productId"),
        receipt = GetReceiptValue(values, "receipt"),
    };

    /// <summary>
    /// The optional flag only silences the report. A missing key and a stored null both come back
    /// as an empty string.
    /// </summary>
    protected static string GetReceiptValue(IReadOnlyDictionary<string, string> values, string key, bool optional = false)
    {
        if (!values.TryGetValue(key, out var value) && !optional)
            Reports.Info($"{Prefix}'{key}' key does not exists in dictionary.");
        return value ?? "";
    }

    /// <summary>
    /// Since it checks what GeneratePayload returns, a field that an override adds there becomes
    /// mandatory too.
    /// </summary>
    protected virtual bool IsReceiptValid(IReceipt receipt) =>
        GeneratePayload(receipt).Values.All(static value => !string.IsNullOrEmpty(value));

    protected virtual OrderedDictionary<string, string> GeneratePayload(IReceipt receipt) => new()
    {
        ["appId"] = receipt.appId,
        ["userId"] = receipt.userId,
        ["receipt"] = receipt.receipt,
        ["bundleId"] = receipt.bundleId,
        ["productId"] = receipt.productId,
        ["appVersion"] = receipt.appVersion,
    };

    private static VerificationError? ErrorIn(RestReply reply)
    {
        // A transport error is settled first, so the reply's text is parsed only when the call
        // itself went through.
        if (reply.Error != HttpError.None)
        {
            var error = GenerateClientError(reply.Error);
            Reports.Info($"{Prefix}Verification got communication error: {error.message}");
            return error;
        }

        var response = ParseResponse(reply.Text);
        var isOk = response.status == VerificationStatus.Ok;
        Reports.Info(Prefix + (isOk ? "Verification successfull." : "Verification got server error: " + response.message));
        return isOk ? null : GenerateServerError(response);
    }
}
