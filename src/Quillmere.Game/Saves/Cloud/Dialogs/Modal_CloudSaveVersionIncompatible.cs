using Quillmere.Engine.Widgets;
using Quillmere.Services;

namespace Quillmere.Saves;

/// <summary>The game on the server was saved by another version, which this one can't go on from.</summary>
public sealed class Modal_CloudSaveVersionIncompatible : CloudSaveComparison
{
    public Label m_label_remoteAppVersion = null!;
    public Label m_label_localAppVersion = null!;

    public void Show(HWCloudSaveMismatch mismatch)
    {
        Compare(mismatch);
        (m_label_remoteAppVersion.Text, m_label_localAppVersion.Text) = (mismatch.remoteMetadata?.appVersion ?? "", HWApp.AppVersion);
        FadeIn();
    }

    public void Event_Close() => Leave();

    public void Event_CheckForUpdates() => Modal_CloudSaveFound.Event_CheckForUpdates();

    public void Event_KeepLocalSave()
    {
        AskAboutLocalSave();
        ShowDisconnected();
    }
}
