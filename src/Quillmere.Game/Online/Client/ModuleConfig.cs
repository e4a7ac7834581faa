using System.Globalization;
using System.Linq;
using System.Text.Json.Serialization;
using Quillmere.Engine;

namespace Quillmere.Online;

public enum MethodType { None, Post, Get }

/// <summary>Where one operation is found on the server.</summary>
/// <param name="Type">The operation.</param>
/// <param name="SubUrl">Its path below the server's address.</param>
/// <param name="MethodType">Whether names and values go into the address or the body.</param>
/// <param name="HasAutorization">For the reader of the settings; those who call see to the log-in.</param>
/// <param name="NeedCheckVersion">Likewise.</param>
/// <param name="FakeResponse">The answer of a fake server, or the name of a text in <c>data/</c> that holds it.</param>
public sealed record ApiSettings(
    [property: JsonPropertyName("_type")] APIType Type,
    [property: JsonPropertyName("_subUrl")] string SubUrl,
    [property: JsonPropertyName("_methodType")] MethodType MethodType,
    [property: JsonPropertyName("_useAutorization")] bool HasAutorization = false,
    [property: JsonPropertyName("_needCheckVersion")] bool NeedCheckVersion = false,
    [property: JsonPropertyName("_fakeResponse")] string? FakeResponse = null);

/// <summary>The settings of one module: a file in <c>settings/online/</c>.</summary>
public sealed record ModuleConfig
{
    [JsonPropertyName("_server"), JsonInclude]
    public string Server { get; private set; } = "";

    [JsonPropertyName("_testServer")]
    public string TestServer { get; init; } = "";

    [JsonPropertyName("_overrideBaseServer")]
    public bool OverrideBaseServer { get; init; }

    /// <summary>Nothing is sent: each operation answers with its fake text.</summary>
    [JsonPropertyName("_fakeServer")]
    public bool FakeServer { get; init; }

    [JsonPropertyName("_api")]
    public List<ApiSettings> Api { get; init; } = [];

    internal string BaseAddress => OverrideBaseServer ? Server : NetworkService.Config?.Server ?? "";

    public void setserver(string server) => Server = server;

    public ApiSettings? GetApi(APIType apiType)
    {
        var api = Api.Find(entry => entry.Type == apiType);
        if (api is null)
            Reports.Warning($"Api <type:{apiType}> not defined!");
        return api;
    }

    public MethodType GetApiMethodType(APIType apiType) => GetApi(apiType)?.MethodType ?? MethodType.None;

    public bool HasAutorization(APIType apiType) => GetApi(apiType)?.HasAutorization ?? false;

    public bool IsNeedCheckVersion(APIType apiType) => GetApi(apiType)?.NeedCheckVersion ?? false;

    public string? GetFakeResponse(APIType apiType) =>
        GetApi(apiType)?.FakeResponse is { } fake ? Stage.Current.Content.Text(fake) ?? fake : null;

    public string GetUrl(APIType apiType) => GetApi(apiType) is { } api ? $"{BaseAddress}/{api.SubUrl}" : "";

    public string GetUrlQueryParams(APIType apiType, Pairs parameters)
    {
        if (GetUrl(apiType) is not { Length: > 0 } url)
            return "";

        var query = string.Join('&', parameters.Select(static pair => $"{Encode(pair.Key)}={Encode(pair.Value)}"));
        return query.Length > 0 ? $"{url}/?{query}" : $"{url}/";
    }

    private static string Encode(object? value) => Uri.EscapeDataString(Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
}
