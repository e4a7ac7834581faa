using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Online;

/// <summary>Says that there is a newer version, and leads to it. When the server insists, it can't be closed.</summary>
public sealed class Modle_Version : ClosingDialog
{
    public Label message = null!;
    public SceneObject close = null!;

    private string? _address;

    public Action? RunOnClose { get; private set; }

    public void Init(Action? runOnClose)
    {
        var version = VersionManager.VersionModel ?? VersionModel.ErroredVersion;
        (RunOnClose, _address) = (runOnClose, version.Url);
        message.ShowPlayerText(ServerCvlManager.Shortened(version.Message));
        close.Active = version.UpdateType != UpdateType.force;
        FadeIn();
    }

    /// <summary>The address is the server's word, so only a web page is opened.</summary>
    public void OnClick()
    {
        if (Uri.TryCreate(_address, UriKind.Absolute, out var page) && page.Scheme is "https" or "http")
            Device.Current.Open(page.AbsoluteUri);
        else
            Reports.Warning($"The address of the update is no web page: {_address}");
    }

    public void OnClose()
    {
        VersionManager.IsVersionChecked = true;
        Hide();
        RunOnClose?.Invoke();
    }
}
