/*
 * Backs a form with which a developer tries out IssueReporter by hand. OnCreate fills in the
 * metadata address and OnStart hands over the account, both before an event can use them. One
 * event fetches metadata and logs it; the other runs Post, which saves a picture of the screen,
 * creates the issue and then attaches the picture and a small text. Results are only logged, not
 * shown in the form.
 */
using System.IO;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Services;

namespace Quillmere.DevTools;

/// <summary>A form that files an issue with a picture of the screen. The account comes from the settings "Services".</summary>
public sealed class JiraExample : Component
{
    /// <summary>
    /// Project and type go into the request as they are, while an empty version or assignee is left
    /// out by GetJsonFromIssueFields.
    /// </summary>
    public string _projectKey = "";
    public string _issueType = "";
    public string _fixVersion = "";
    public string _assignee = "";
    /// <summary>
    /// The text fields have to be assigned before OnCreate, which already writes to this one.
    /// </summary>
    public TextField _inputUrl = null!;
    public TextField _inputSummary = null!;
    public TextField _inputDescription = null!;

    public static string GetPathToScreenshotFiles() => DataFolder.Path;

    protected override void OnCreate() => _inputUrl.Text = IssueReporter.kCreateMetaUrl;

    protected override void OnStart() =>
        IssueReporter.SetAccountCredentials(ServiceSettings.Current.IssueTrackerUser, ServiceSettings.Current.IssueTrackerPassword);

    public void Event_GetFromJira()
    {
        Reports.Info($"Getting Jira metadata, url={_inputUrl.Text}");
        StartRoutine(
            IssueReporter.Coroutine_GetMetadata(_inputUrl.Text, static (_, text) => Reports.Info($"Received Jira metadata: {text}")));
    }

    public void Event_PostToJira() => StartRoutine(Post());

    private IEnumerator<Wait> Post()
    {
        Reports.Info("[JiraExample] Capturing screenshot...");
        // The picture is taken after this wait, not in the middle of the frame in which the event
        // came.
        yield return Wait.EndOfFrame;
        var picture = Path.Combine(GetPathToScreenshotFiles(), "screenshot.png");
        // The file must be complete before the attaching routine reads it by its path; the block
        // also releases the snapshot before the slow requests begin.
        using (var snapshot = Snapshot.Of(Stage, Stage.Screen.Width, Stage.Screen.Height))
            snapshot.Save(picture);

        Reports.Info("[JiraExample] Creating issue...");
        // Stays null if creation fails, which is how the steps below tell the two outcomes apart.
        string? key = null;
        yield return Wait.Routine(IssueReporter.Coroutine_CreateIssue(
            new IssueFields(_projectKey, _issueType, _fixVersion, _assignee), _inputSummary.Text, _inputDescription.Text,
            (isCreated, text) => key = isCreated ? text : null));
        if (key is null)
        {
            Reports.Error("[JiraExample] Failed to create new issue, skipping attachments.");
            yield break;
        }

        Reports.Info($"[JiraExample] Created issue, key={key}");
        // The same steps as in Coroutine_CreateIssueWithAttachments, taken singly so that the key
        // is logged even if attaching fails.
        yield return Wait.Seconds(1);
        Reports.Info($"[JiraExample] Attaching files to issue, key={key}");
        var texts = new Dictionary<string, string> { ["hello_jira.txt"] = $"Hello, Jira issue {key}" };
        yield return Wait.Routine(IssueReporter.Coroutine_AttachFilesToIssue(key, texts, [picture], static (isAttached, text) =>
        {
            if (isAttached)
                Reports.Info($"[JiraExample] Successfully attached files, response={text}");
            else
                Reports.Error($"[JiraExample] Failed to attach files, reason={text}");
        }));
    }
}
