using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Quillmere.Engine.Storage;
using Quillmere.Online;

namespace Quillmere.StandIns;

/// <summary>What a game has asked of the <see cref="GameServer"/>.</summary>
public sealed class Call
{
    private const string Cookie = "session";

    private readonly HttpResponse _response;
    private readonly Dictionary<string, string> _headers;
    private readonly Dictionary<string, string> _query;

    internal Call(APIType operation, HttpContext http, string text)
    {
        (Operation, BodyText, _response, Session) = (operation, text, http.Response, http.Request.Cookies[Cookie]);
        _headers = http.Request.Headers.ToDictionary(static h => h.Key, static h => $"{h.Value}", StringComparer.OrdinalIgnoreCase);
        _query = http.Request.Query.ToDictionary(static pair => pair.Key, static pair => $"{pair.Value}");
    }

    public APIType Operation { get; }

    public string BodyText { get; }

    /// <summary>Who is logged in, by their cookie; ids in the data prove nothing.</summary>
    public Account? Sender { get; internal set; }

    /// <summary>The sender, for operations that refuse a stranger.</summary>
    public Account Player => Sender ?? throw new RefusalException(401, "Not logged in");

    internal string? Session { get; }

    /// <summary>A value in the address or in the body; empty when there is none.</summary>
    public string this[string name] =>
        _query.GetValueOrDefault(name) ?? (Json.Read<JsonNode>(BodyText) as JsonObject)?[name]?.ToString() ?? "";

    public long Number(string name) => long.Parse(this[name], CultureInfo.InvariantCulture);

    public string Header(string name) => _headers.GetValueOrDefault(name, "");

    public T Body<T>() => Json.Read<T>(BodyText) ?? throw new RefusalException(400, "No body");

    internal void BeginSession(string token) =>
        _response.Cookies.Append(Cookie, token, new CookieOptions { HttpOnly = true, Path = "/api" });
}
