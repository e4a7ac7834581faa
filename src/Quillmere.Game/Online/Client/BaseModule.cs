/*
 * Turns an operation and its data into a request, and gives back a response even when the call
 * can't be made. Init has to run first, since it loads the settings and the default headers. Each
 * ApiCall overload picks a form and ends in the same Call, which looks up the HTTP method, runs
 * the filters, merges the headers and builds the request. SendRequest then answers from the fake
 * texts, hands the request to QueryBuilder or denies it.
 */
using System.Threading.Tasks;
using Quillmere.Engine;

namespace Quillmere.Online;

/// <summary>A group of the server's operations, and the steps that each call takes: test it, address it, send it.</summary>
/// <param name="name">Such as "UserModule"; its settings and its messages are called after it.</param>
public abstract class BaseModule(string name)
{
    public enum FailureType { versionNotChecked, apiNotConfigured, apiBadFormatCall, notInitialized, notAuthorized }

    private enum Form { WithoutData, Pairs, Body }

    public virtual string PathConfig => $"{name}Config";

    public virtual string MessageConfigNotFound => $"{PathConfig} not found!";

    public virtual string NotInitializedMessage => $"{name} not initialized!";

    public ModuleConfig? Config { get; private set; }

    public bool Isinited => Config is not null;

    /// <summary>
    /// The address is looked up at each use, so a change of server after Init counts. A module that
    /// answers itself needs no address.
    /// </summary>
    public bool HasServer => AnswersItself || Config is { BaseAddress.Length: > 0 };

    /// <summary>Nothing is sent: each operation answers with its fake text.</summary>
    protected virtual bool AnswersItself => Config is { FakeServer: true };

    protected HeaderMap DefaultHeader { get; private set; } = [];

    public virtual void Init()
    {
        // The copy keeps setserver on this module's settings from changing the loaded asset. It is
        // shallow: the list of operations is still shared.
        Config = Stage.Current.Content.Asset<ModuleConfig>(PathConfig) is { } stored ? stored with { } : null;
        if (Config is null)
        {
            NetworkLogger.LogError(MessageConfigNotFound);
            return;
        }

        // The key is read once, here, so the network settings must be in place before Init;
        // without them it is sent empty.
        DefaultHeader = new HeaderMap
        {
            [Terminology.XApiKey] = NetworkService.Config?.XApiKey ?? "",
            [Terminology.ContentType] = Terminology.ApplicationJson,
        };
    }

    /// <summary>Without data: always a GET.</summary>
    protected Task<IResponse> ApiCall(APIType apiType, HeaderMap? extraHeader = null) => Call(apiType, Form.WithoutData, null, extraHeader);

    /// <summary>The pairs go into the address of a GET, or are the body of a POST.</summary>
    protected Task<IResponse> ApiCall(APIType apiType, Pairs? data, HeaderMap? extraHeader = null) =>
        Call(apiType, Form.Pairs, data, extraHeader);

    /// <summary>The record is the body of a POST.</summary>
    protected Task<IResponse> ApiCall(APIType apiType, object? data, HeaderMap? extraHeader = null) =>
        Call(apiType, Form.Body, data, extraHeader);

    protected Task<IResponse<T>> ApiCall<T>(APIType apiType, HeaderMap? extraHeader = null) =>
        Call<T>(apiType, Form.WithoutData, null, extraHeader);

    protected Task<IResponse<T>> ApiCall<T>(APIType apiType, Pairs? data, HeaderMap? extraHeader = null) =>
        Call<T>(apiType, Form.Pairs, data, extraHeader);

    /// <summary>
    /// The declared type of the data picks the overload: pairs held in a variable of type object
    /// come here, and are then refused for a GET.
    /// </summary>
    protected Task<IResponse<T>> ApiCall<T>(APIType apiType, object? data, HeaderMap? extraHeader = null) =>
        Call<T>(apiType, Form.Body, data, extraHeader);

    protected bool CheckInitialization()
    {
        if (!Isinited)
            NetworkLogger.LogWarning(NotInitializedMessage);
        return Isinited;
    }

    private static ErrorModel ErrorOf(FailureType failure) => failure switch
    {
        FailureType.versionNotChecked => ErrorModel.VersionError,
        FailureType.apiNotConfigured => ErrorModel.ApiNotConfigured,
        FailureType.apiBadFormatCall => ErrorModel.ApiCallBadFormat,
        FailureType.notInitialized => ErrorModel.NotInitializedError,
        FailureType.notAuthorized => ErrorModel.NotAuthorizedError,
        _ => ErrorModel.NotDefinedError,
    };

    /// <summary>Never ends inside the call, so that a caller who tries again can't hold up the frame.</summary>
    private static async Task<IResponse> DenyApi(Request request, ErrorModel error)
    {
        // The response is set before the pause, so it is there when the caller goes on.
        request.SetResponse(error);
        await Errand.Pause(Wait.EndOfFrame);
        return request.Response!;
    }

    private Task<IResponse> Call(APIType apiType, Form form, object? data, HeaderMap? extraHeader) =>
        Call(apiType, form, data, extraHeader, static (url, header, body) => new Request(url, header, body));

    /// <summary>
    /// The cast relies on the factory: a Request&lt;T&gt; has to carry a response that is an
    /// IResponse&lt;T&gt;, for denials and fake answers too.
    /// </summary>
    private async Task<IResponse<T>> Call<T>(APIType apiType, Form form, object? data, HeaderMap? extraHeader) =>
        (IResponse<T>)await Call(apiType, form, data, extraHeader, static (url, header, body) => new Request<T>(url, header, body));

    private Task<IResponse> Call(
        APIType apiType, Form form, object? data, HeaderMap? extraHeader, Func<string, HeaderMap, object?, Request> make)
    {
        // Missing settings also give None here, but the filters test for them first, so the caller
        // still gets the notInitialized error.
        var method = Config?.GetApiMethodType(apiType) ?? MethodType.None;
        var dataIsNull = form != Form.WithoutData && data is null;
        // A denied request gets no address, header or data, as it only carries the error.
        if (CheckFilters(apiType, method, dataIsNull, isPostOnly: form == Form.Body) is { } failure)
            return DenyApi(make("", [], null), ErrorOf(failure));

        var header = FixHeader(extraHeader);
        // Pairs for a GET become part of the address: a = 1 gives "server/path/?a=1" and no body.
        // For a POST the same pairs stay out of the address and are the body.
        return SendRequest(apiType, form == Form.Pairs && method == MethodType.Get
            ? make(Config!.GetUrlQueryParams(apiType, (Pairs)data!), header, null)
            : make(Config!.GetUrl(apiType), header, data));
    }

    /// <summary>
    /// Answers the first reason not to send, or null when the call may go out. The order matters:
    /// without settings there is no method to judge, and without a method the form can't be
    /// checked.
    /// </summary>
    private FailureType? CheckFilters(APIType apiType, MethodType methodType, bool dataIsNull, bool isPostOnly)
    {
        if (!CheckInitialization())
            return FailureType.notInitialized;

        if (methodType == MethodType.None)
        {
            Reports.Warning($"call api <{apiType}> failed. api-name not found!");
            return FailureType.apiNotConfigured;
        }

        if (dataIsNull)
            Reports.Warning($"call api <{apiType}> failed. data is null!");
        else if (isPostOnly && methodType != MethodType.Post)
            NetworkLogger.LogWarning($"call api <{apiType}>failed. this overload of api-call is only for post request");
        else
            return null;
        // Reached by both branches above that log; only a well-formed call has returned null by
        // now.
        return FailureType.apiBadFormatCall;
    }

    /// <summary>
    /// Builds a new map for each call, so extra headers don't leak into the defaults. An extra
    /// value replaces the default of the same name; a null one keeps the default, or becomes ""
    /// where there is none.
    /// </summary>
    private HeaderMap FixHeader(HeaderMap? extraHeader)
    {
        var merged = new HeaderMap();
        foreach (var (header, value) in DefaultHeader)
            merged[header] = value;
        foreach (var (header, value) in extraHeader ?? [])
            merged[header] = value ?? merged.GetValueOrDefault(header, "");
        return merged;
    }

    private Task<IResponse> SendRequest(APIType apiType, Request request)
    {
        // Has to be set before the request goes out or gets its fake text.
        request.TakesPlainWords = apiType == APIType.CheckInternet;
        if (!AnswersItself)
            return HasServer ? QueryBuilder.Send(request) : DenyApi(request, ErrorModel.NotDefinedError);

        // The settings can't be null here, as the filters have passed. Unlike a denial, a fake
        // answer is complete at once, without waiting for the end of the frame.
        if (Config!.GetFakeResponse(apiType) is { } fake)
            request.SetResponse(200, fake);
        else
            request.SetResponse(ErrorModel.NullError);
        return Task.FromResult(request.Response!);
    }
}
