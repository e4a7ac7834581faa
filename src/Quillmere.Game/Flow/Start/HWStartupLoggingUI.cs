/*
 * Puts each text it is given straight into its label, in place of the one before. Creation empties
 * the three labels, so they must be assigned by then.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Flow;

/// <summary>Labels for what developers want to know about a start.</summary>
public sealed class HWStartupLoggingUI : Component
{
    public Label UserIdLabel = null!;
    public Label VersionLabel = null!;
    public Label LogLabel = null!;

    public void DisplayUserId(string userId) => UserIdLabel.Text = userId;

    public void DisplayAppVersion(string versionLabel) => VersionLabel.Text = versionLabel;

    public void Log(string message) => LogLabel.Text = message;

    protected override void OnCreate() => UserIdLabel.Text = VersionLabel.Text = LogLabel.Text = "";
}
