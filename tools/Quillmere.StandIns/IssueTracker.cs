/*
 * Answers the calls by which the game files an issue and attaches files to it, and keeps both in
 * memory. Serve puts the routes behind a check of the account, and Connect hands the game the
 * address with that same account. Create returns a key, which Attach needs to find the issue
 * again.
 */
using System.Collections.Concurrent;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.StandIns;

/// <summary>Takes issues and their attachments from one account, whose password is drawn anew for each run.</summary>
public sealed class IssueTracker : StandIn
{
    private const string User = "reporter";

    public string Password { get; } = Guid.NewGuid().ToString("N");

    /// <summary>By their keys.</summary>
    public ConcurrentDictionary<string, Issue> Issues { get; } = new();

    protected internal override void Serve(WebApplication server)
    {
        var issues = server.MapGroup("/tracker/rest/api/2/issue");
        // The whole header that HTTP Basic login sends, built once. The filter sits on the group,
        // so a missing or different header gets 401 before any of the routes below runs.
        var account = $"Basic {Convert.ToBase64String(Encoding.ASCII.GetBytes($"{User}:{Password}"))}";
        issues.AddEndpointFilter(async (call, next) =>
            call.HttpContext.Request.Headers.Authorization == account ? await next(call) : Results.Unauthorized());
        issues.MapGet("/createmeta", static () => """{"projects":[{"key":"QM","issuetypes":[{"name":"Bug"}]}]}""");
        issues.MapPost("", Create);
        issues.MapPost("/{key}/attachments", Attach);
    }

    protected internal override void Connect(Stage stage)
    {
        var settings = ServiceSettings.Current;
        (settings.IssueTracker, settings.IssueTrackerUser, settings.IssueTrackerPassword) = ($"{World.Address}/tracker", User, Password);
    }

    private async Task<IResult> Create(HttpRequest request)
    {
        if ((await JsonNode.ParseAsync(request.Body))?["fields"] is not { } fields)
            return Results.BadRequest();

        // The first issue is QM-1. The number comes from the count, so issues must not be removed:
        // without QM-1, the next would overwrite QM-2.
        var key = $"QM-{Issues.Count + 1}";
        Issues[key] = new Issue(fields, []);
        return Results.Json(new { key });
    }

    private async Task<IResult> Attach(string key, HttpRequest request)
    {
        // An unknown key and a missing token header get the same 404.
        if (!Issues.TryGetValue(key, out var issue) || request.Headers["X-Atlassian-Token"] != "no-check")
            return Results.NotFound();

        foreach (var file in (await request.ReadFormAsync()).Files)
        {
            using var bytes = new MemoryStream();
            await file.CopyToAsync(bytes);
            // A second file of the same name replaces the first.
            issue.Files[file.FileName] = bytes.ToArray();
        }

        // Lists all files of the issue, including those from earlier calls.
        return Results.Json(issue.Files.Keys.Select(static filename => new { filename }));
    }

    public sealed record Issue(JsonNode Fields, ConcurrentDictionary<string, byte[]> Files);
}
