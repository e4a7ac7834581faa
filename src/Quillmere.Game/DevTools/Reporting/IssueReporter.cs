/*
 * Talks to the issue tracker's REST interface: reads metadata, creates issues and uploads
 * attachments. The public routines build a request and hand it to Send, which adds the account,
 * waits for the answer and passes it to a lambda that judges it. Failures go through Fail, which
 * logs the details and gives the caller a shorter text. The account is static state shared by all
 * requests, so SetAccountCredentials has to run before the first of them. The routines are
 * iterators: a request goes out only while the engine steps them, not when they are called.
 */
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Rest;

namespace Quillmere.DevTools;

/// <summary>Where in the tracker an issue goes. The last three are left out while they are empty.</summary>
public readonly record struct IssueFields(
    string projectKey, string issueType, string? fixVersion = null, string? assignee = null, string? parentIssueId = null);

/// <summary>Files issues in the team's tracker. Each routine ends with its callback: whether it worked, and a text.</summary>
public static class IssueReporter
{
    /// <summary>
    /// Name and password in the Base64 form of HTTP Basic authentication. Send reads it when its
    /// routine starts, so a change also reaches routines that were made earlier but have not begun.
    /// </summary>
    private static string _token = "";

    public static string kCreateMetaUrl => $"{Issues}/createmeta";

    private static string Issues => $"{ServiceSettings.Current.IssueTracker}/rest/api/2/issue";

    public static void SetAccountCredentials(string username, string password) =>
        _token = Convert.ToBase64String(Encoding.ASCII.GetBytes($"{username}:{password}"));

    /// <summary>
    /// The address may be any, since the form lets the user type it; Send decides whether the
    /// account goes along.
    /// </summary>
    public static IEnumerator<Wait> Coroutine_GetMetadata(string url, Action<bool, string> callback) => Send(new HttpRequest(url), answer =>
    {
        // Failure is tested before the empty body, so that an error answer without a body is
        // reported by its own reason and not as "no response".
        if (!answer.IsSuccess)
            Fail(callback, $"get metadata, reason={ErrorOf(answer)}, response={answer.Text}", ErrorOf(answer));
        else if (answer.Body.Length == 0)
            Fail(callback, "get metadata, reason=no response", "no response");
        else
            callback(true, answer.Text);
    });

    public static IEnumerator<Wait> Coroutine_GetPermissions(Action<bool, string> callback) =>
        Coroutine_GetMetadata(kCreateMetaUrl, callback);

    /// <summary>Success gives the key of the new issue.</summary>
    public static IEnumerator<Wait> Coroutine_CreateIssue(
        IssueFields issueFields, string issueSummary, string issueDescription, Action<bool, string> callback)
    {
        // This method is no iterator itself, so the JSON is built at the call and only the sending
        // waits for the engine.
        var request = new HttpRequest(Issues).WithText(GetJsonFromIssueFields(issueFields, issueSummary, issueDescription));
        return Send(request.With("Content-Type", "application/json"), answer =>
        {
            // A good status with an empty body counts as a failure too, because the key could not
            // be read from it. ErrorOf then names the status, unless the answer carries a failure
            // text.
            if (!answer.IsSuccess || answer.Body.Length == 0)
                Fail(callback, $"create issue, reason={ErrorOf(answer)}, response={answer.Text}", ErrorOf(answer));
            else if (HWRESTUtils.TryParse<Dictionary<string, JsonNode?>>(answer.Text) is not { } created)
                Fail(callback, "create issue: invalid response", answer.Text);
            else if (created.GetValueOrDefault("key")?.ToString() is { Length: > 0 } key)
                callback(true, key);
            else
                Fail(callback, "create issue: key not found in response", answer.Text);
        });
    }

    /// <param name="issueKey">Of an issue that exists.</param>
    /// <param name="textFiles">Texts by the names that their files get.</param>
    /// <param name="imageFiles">Paths.</param>
    /// <param name="callback">Success gives the tracker's answer.</param>
    public static IEnumerator<Wait> Coroutine_AttachFilesToIssue(
        string issueKey, IReadOnlyDictionary<string, string>? textFiles, IReadOnlyList<string>? imageFiles, Action<bool, string> callback)
    {
        // Images are read before anything is sent. Null means that ReadImages has already told the
        // callback, so the routine just ends; calling back here would report the failure twice.
        if (ReadImages(imageFiles ?? [], callback) is not { } parts)
            yield break;

        // Both kinds of file use the form name "file", under which Jira looks for attachments. The
        // dictionary's key becomes the file name, and the texts follow the images.
        parts.AddRange(
            textFiles?.Select(static file => new FormPart("file", Encoding.UTF8.GetBytes(file.Value), file.Key, "text/plain")) ?? []);
        // Null and empty collections both end up here, so a request without parts is never sent.
        if (parts.Count == 0)
        {
            Fail(callback, "attach files, reason: no files given", "no files given");
            yield break;
        }

        var request = new HttpRequest($"{Issues}/{Uri.EscapeDataString(issueKey)}/attachments") { Timeout = TimeSpan.FromSeconds(60) };
        // Jira's guard against forged requests refuses uploads that lack the "no-check" header.
        yield return Wait.Routine(Send(request.With("X-Atlassian-Token", "no-check").WithForm([.. parts]), answer =>
        {
            if (answer.IsSuccess)
                callback(true, answer.Body.Length > 0 ? answer.Text : "success");
            else
                Fail(callback, $"attach files, reason={ErrorOf(answer)}", ErrorOf(answer));
        }));
    }

    /// <summary>
    /// Creates first, because the upload needs the new key. The callback is called once, with the
    /// key only if both steps worked. A false answer does not prove that there is no issue: if
    /// attaching fails, or no files were given, the issue stays in the tracker and the text is the
    /// reason.
    /// </summary>
    public static IEnumerator<Wait> Coroutine_CreateIssueWithAttachments(
        IssueFields issueFields, string issueSummary, string issueDescription,
        IReadOnlyDictionary<string, string>? textFiles, IReadOnlyList<string>? imageFiles, Action<bool, string> callback)
    {
        // Filled by the lambda below while the inner routine runs, and read only after the wait
        // for it.
        var (isCreated, key) = (false, "");
        yield return Wait.Routine(
            Coroutine_CreateIssue(issueFields, issueSummary, issueDescription, (ok, text) => (isCreated, key) = (ok, text)));
        if (!isCreated)
        {
            // Here the variable holds the reason and not a key; Fail has already logged it.
            callback(false, key);
            yield break;
        }

        yield return Wait.Seconds(1);
        yield return Wait.Routine(Coroutine_AttachFilesToIssue(key, textFiles, imageFiles, (ok, text) => callback(ok, ok ? key : text)));
    }

    /// <summary>
    /// Project "AB", type "Bug" and version "1.2" give
    /// {"fields":{"project":{"key":"AB"},"issuetype":{"name":"Bug"},"fixVersions":[{"name":"1.2"}],...}}.
    /// Project, type, summary and description are written even when empty.
    /// </summary>
    public static string GetJsonFromIssueFields(IssueFields issueFields, string summary, string description)
    {
        var fields =
            new JsonObject { ["project"] = With("key", issueFields.projectKey), ["issuetype"] = With("name", issueFields.issueType) };
        if (issueFields.parentIssueId is { Length: > 0 } parent)
            fields["parent"] = With("key", parent);
        if (issueFields.fixVersion is { Length: > 0 } version)
            fields["fixVersions"] = new JsonArray(With("name", version));
        if (issueFields.assignee is { Length: > 0 } assignee)
            fields["assignee"] = With("name", assignee);
        (fields["summary"], fields["description"]) = (summary, description);
        return With("fields", fields).ToJsonString(Json.Options);

        // Makes a new object at each call, which matters because a JsonNode can have only one
        // parent.
        static JsonObject With(string name, JsonNode? value) => new() { [name] = value };
    }

    internal static void Reset() => _token = "";

    /// <summary>The account is told only to the tracker, whatever address is asked for.</summary>
    private static IEnumerator<Wait> Send(HttpRequest request, Action<HttpAnswer> answered)
    {
        // The slash belongs to the comparison: without it, a host whose name merely begins with
        // the tracker's would get the account as well. The comparison is exact, so an address in
        // other letter case goes out without the account.
        if (request.Address.StartsWith($"{ServiceSettings.Current.IssueTracker}/", StringComparison.Ordinal))
            request.With("AUTHORIZATION", $"Basic {_token}");
        // Null until Ask has finished; the use below relies on the wait for its task.
        HttpAnswer? answer = null;
        yield return Wait.Task(Ask());
        answered(answer!);

        async Task Ask() => answer = await Http.Current.Send(request);
    }

    private static List<FormPart>? ReadImages(IReadOnlyList<string> paths, Action<bool, string> callback)
    {
        try
        {
            // The list is filled inside the try, so errors in reading are caught here; a query
            // returned unevaluated would throw at the caller. For "shots/a.png" the part is named
            // "a.png" and has the type "image/png".
            return [.. paths.Select(static p =>
                new FormPart("file", File.ReadAllBytes(p), Path.GetFileName(p), $"image/{Path.GetExtension(p).TrimStart('.')}"))];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // One unreadable image gives up the whole upload, even if others were read.
            Fail(callback, $"read image files, reason={exception.Message}", exception.Message);
            return null;
        }
    }

    /// <summary>
    /// Prefers the failure text; without one, status 404 becomes "HTTP 404".
    /// </summary>
    private static string ErrorOf(HttpAnswer answer) => answer.Failure ?? $"HTTP {answer.Status}";

    /// <summary>
    /// The first text completes "Failed to ..." in the log, the second is what the caller gets.
    /// </summary>
    private static void Fail(Action<bool, string> callback, string what, string text)
    {
        Reports.Error($"[Jira] Failed to {what}");
        callback(false, text);
    }
}
