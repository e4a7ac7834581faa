/*
 * Posts privacy requests as JSON to the data-policy server and hands the answers to one of two
 * handlers. The public methods only choose the path and the response type; Prepare signs the
 * request, serialises it and offers the call to RestLines. The reply comes back through Answered,
 * which sends errors to the error handler and parsed answers to ProcessSuccess, where the proof is
 * checked before success is called. The shared fields must be filled in beforehand, because the
 * signature is made from them.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Rest;
using Quillmere.Services.Utilities;

namespace Quillmere.Privacy;

/// <summary>Signs requests and proves answers.</summary>
public class HarrowickGDPRClientAPIAdapter : IGDPRClientAPIAdapter
{
    public const string ServiceName = "DataPolicy-API";
    /// <summary>
    /// Not enforced here: GDPRClientService.Ask starts its own timer with this value.
    /// </summary>
    public const float TimeoutSeconds = 20;

    /// <summary>
    /// Writes unset fields as null instead of leaving them out, such as Email in a deletion.
    /// </summary>
    private static readonly JsonSerializerOptions _withNulls = new(Json.Options) { DefaultIgnoreCondition = JsonIgnoreCondition.Never };

    /// <summary>
    /// Read once, when the adapter is created in the service's Awake; a secret put into the context
    /// later isn't seen.
    /// </summary>
    private readonly string? _secret =
        Context.GetInstance().GetData(GDPRClientServiceConsts.CONTEXT, GDPRClientServiceConsts.KEY__HASH_SECRET_CODE) as string;

    /// <summary>Hands over what came back: the text, and the error with its payload if there was one.</summary>
    public delegate void Answer(string? text, HttpError httpError = HttpError.None, string? errorPayload = null);

    /// <summary>For tests, which hear and answer it here.</summary>
    public event Action<RestPost, Answer>? Prepared;

    /// <summary>
    /// Worked out anew for each request, so a change of environment applies from the next one on.
    /// </summary>
    private static string BaseAddress =>
        HWApp.Environment is HWEnvironment.STAGING or HWEnvironment.PRODUCTION ? ServiceSettings.Current.DataPolicyServer : "";

    public void AcceptToS(
        AcceptToSRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error) =>
        Prepare<AcceptToSRESTResponse>("/accept", request, success, error);

    public void AcceptConsent(
        AcceptConsentRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error) =>
        Prepare<AcceptConsentRESTResponse>("/consent/accept", request, success, error);

    public void DenyConsent(
        DenyConsentRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error) =>
        Prepare<DenyConsentRESTResponse>("/consent/deny", request, success, error);

    public void ShowPersonalDataRequest(
        ShowPersonalDataRequestRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error) =>
        Prepare<ShowPersonalDataRequestRESTResponse>("/personal-data/show", request, success, error);

    public void VerifyEmailForShowPersonalData(
        VerifyEmailForShowPersonalDataRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error) =>
        Prepare<VerifyEmailForShowPersonalDataRESTResponse>("/personal-data/verify-email", request, success, error);

    public void DeletePersonalDataRequest(
        DeletePersonalDataRequestRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error) =>
        Prepare<DeletePersonalDataRequestRESTResponse>("/personal-data/delete", request, success, error);

    public void GetTextRequest(
        GetTextRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error) =>
        Prepare<GetTextRESTResponse>("/get-text", request, success, error);

    public void GetLanguageContentRequest(
        GetLanguageContentRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error) =>
        Prepare<GetLanguageContentRESTResponse>("/get-language-content", request, success, error);

    public void GetUserData(
        GetUserDataRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error) =>
        Prepare<GetUserDataRESTResponse>("/get-user-data", request, success, error);

    private void Prepare<TResponse>(
        string path, AcceptToSRESTRequest request, InternalPostStatusSuccessHandler success, InternalAPIErrorHandler error)
        where TResponse : HWRESTBaseResponse
    {
        // The order of the values is part of the signature: app, version, language, platform,
        // timestamp, SDK version, user. UserDataResponse builds its text in the same order. The
        // invariant culture keeps the timestamp's text the same on every device.
        request.Header = CreateHeaderHash(request.AppID, request.AppVersion, request.Language, request.Platform,
            request.RequestTimestamp.ToString(CultureInfo.InvariantCulture), request.SDKVersion, request.UserID);
        // Must come before the serialisation, or the hash would be missing from the body.
        // GetTextRESTRequest derives from this type and gets it too.
        if (request is GetLanguageContentRESTRequest forTexts)
            forTexts.Hash = request.Header;

        // The runtime type is needed: with the declared AcceptToSRESTRequest, fields of derived
        // requests such as Email or Locale would be left out.
        var post = new RestPost(BaseAddress + path, JsonSerializer.SerializeToUtf8Bytes(request, request.GetType(), _withNulls));
        Prepared?.Invoke(post, Answered);
        var call = new RestCall(ServiceName, "POST", post.Address, Encoding.UTF8.GetString(post.Payload));
        RestLines.Offer(call, reply => Answered(reply.Text, reply.Error, reply.ErrorPayload));

        void Answered(string? text, HttpError httpError, string? errorPayload)
        {
            // A failure found here ends the matter; otherwise the text is parsed, and text that
            // can't be read as TResponse is left to ProcessSuccess.
            if (HWRESTUtils.ParseErrorResponse(text, httpError, errorPayload) is { } failure)
                error(failure, text);
            else
                ProcessSuccess(HWRESTUtils.TryParse<TResponse>(text), text, success, error);
        }
    }

    /// <summary>
    /// Joins with dashes and puts the secret last: "a" and "b" with secret "s" give "a-b-s". A null
    /// value leaves its place empty but keeps its dash. Base64 is made from the hash's text, not
    /// from its raw bytes.
    /// </summary>
    private string CreateHeaderHash(params string?[] parameters) =>
        Convert.ToBase64String(Encoding.UTF8.GetBytes(MD5Tool.CalculateMD5Hash($"{string.Join('-', parameters)}-{_secret}")));

    /// <summary>The texts of a language are taken without proof.</summary>
    private void ProcessSuccess(HWRESTBaseResponse? response, string? text, InternalPostStatusSuccessHandler success,
        InternalAPIErrorHandler error)
    {
        // A null response is no GetLanguageContentRESTResponse, so it goes to the check too, which
        // has to refuse it because response.Status is read below.
        if (response is not GetLanguageContentRESTResponse && !HWRESTAdapterHelper.validateAPIResponse(response, _secret))
        {
            error(HWRESTUtils.CreateGenericResponseParseError(text), text);
            return;
        }

        // Fills in a status that the server left out, so success handlers find one.
        if (string.IsNullOrEmpty(response.Status))
            response.Status = "ok";
        success(response, text);
    }
}
