using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Widgets;

namespace Quillmere.Devices;

/// <summary>The web view of a desktop: it covers the game and leaves the page itself to the player's browser.</summary>
public sealed class WebView : Component, IWebViewHost
{
    public SceneObject cover = null!;
    public Label address = null!;

    public event Action<string>? MessageReceived;

    public event Action? CloseRequested;

    public string Url { get; private set; } = "";

    protected override void OnStep()
    {
        if (!cover.Active || !Stage.Input.WasPressed(Key.Back))
            return;

        Stage.Input.UseUp(Key.Back); // it is not for the shop or the dialog below
        RequestClose();
    }

    protected override void OnDestroy()
    {
        if (!Stage.IsEnding)
            RequestClose(); // the scene has gone, and somebody may still wait for the page
    }

    public void Load(string url) => address.Text = Url = url;

    public void Show() => cover.Active = true;

    public void OpenInBrowser() => Device.Current.Open(Url);

    public void RequestClose() => CloseRequested?.Invoke();

    /// <summary>For whatever has a line to the page.</summary>
    public void Receive(string path) => MessageReceived?.Invoke(path);

    void IWebViewHost.Destroy() => SceneObject.Destroy();
}
