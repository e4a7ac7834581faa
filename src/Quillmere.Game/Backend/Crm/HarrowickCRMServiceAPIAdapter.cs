/*
 * Turns each CRM request into a JSON POST to its own path. The public methods differ only in path,
 * types and answer key; Post does the work for them. It logs the call, offers it to RestLines and,
 * once there is a reply, logs that and hands it to HWRESTAdapterHelper.HandleAnswer together with
 * the shared secret and both handlers.
 */
using Quillmere.Engine.Storage;
using Quillmere.Online;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Logging;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Crm;

/// <summary>Builds and logs the requests, and believes only signed answers. It sends nothing itself.</summary>
public sealed class HarrowickCRMServiceAPIAdapter : ICRMServiceAPIAdapter
{
    private const string Service = CRMServiceConsts.ServiceName;

    private readonly LogWriter _logger = HWLogger.GetLogWriter(typeof(HarrowickCRMServiceAPIAdapter));
    /// <summary>
    /// Read once, when the adapter is made, so a secret that is put into the context later doesn't
    /// reach it.
    /// </summary>
    private readonly string _sharedSecret = Context.GetInstance().GetData("ctx/common", "shared_s") as string ?? "";

    public IHttpAdapter httpAdapter { get; } = new HttpAdapterEngineImpl(new CoroutineContollerImpl(), CRMServiceConsts.HttpTimeout);

    /// <summary>
    /// The answer key is passed beside the request, because JsonIgnore keeps it out of the body.
    /// </summary>
    public void RedeemCode(
        RedeemCodeRESTRequest request, Action<RedeemCodeRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError) =>
        Post("/v1/redeem/code", request, onSuccess, onError, request.AnswerKey);

    public void RedeemGift(
        RedeemGiftRESTRequest request, Action<RedeemGiftRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError) =>
        Post("/v1/redeem/gift", request, onSuccess, onError);

    public void FetchUserSegments(
        FetchUserSegmentsRESTRequest request, Action<FetchUserSegmentsRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError) =>
        Post("/v1/user-segmentation/segments", request, onSuccess, onError);

    public void GetUserAttributes(
        GetUserAttributesRESTRequest request, Action<GetUserAttributesRESTResponse, string?> onSuccess, InternalAPIErrorHandler onError) =>
        Post("/v1/user-attributes", request, onSuccess, onError);

    private void Post<TRequest, TResponse>(
        string path, TRequest request, Action<TResponse, string?> onSuccess, InternalAPIErrorHandler onError, string? answerKey = null)
        where TResponse : HWRESTBaseResponse
    {
        // The body is written here, so the request has to be complete by now. The path brings its
        // own leading slash. Without an answer key there are no extra headers at all.
        var call = new RestCall(Service, "POST", HWApp.IfLive(ServiceSettings.Current.CrmServer) + path, Json.Write(request))
        {
            Headers = answerKey is null ? null : new Dictionary<string, string> { [Terminology.AnswerKey] = answerKey },
        };
        _logger.Info(HWRESTUtils.CreateCallLogString(Service, call.Method, call.Address, call.Body, CRMServiceConsts.SdkVersion));
        RestLines.Offer(call, reply =>
        {
            // Logged before the reply is checked, so that replies that are then refused show up
            // too.
            _logger.Info(HWRESTUtils.CreateResponseLogString(Service, call.Address, reply.Text, reply.Error, reply.ErrorPayload));
            HWRESTAdapterHelper.HandleAnswer(reply.Text, reply.Error, reply.ErrorPayload, _sharedSecret, onSuccess, onError);
        });
    }
}
