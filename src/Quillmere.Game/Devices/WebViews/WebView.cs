using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Devices;

/// <summary>The web view of a desktop: it covers the game and leaves the page itself to the player's browser.</summary>
public sealed class WebView : Component, IWebViewHost
{
    public SceneObject cover = null!;
    public Label address = null!;

    private bool _isShown;

    public event Action<string>? MessageReceived;

    public event Action? CloseRequested;

    public string Url { get; private set; } = "";

    protected override void OnLateStep()
    {
        if (_isShown && Game.AndroidBackButtonOrESCPressed)
            RequestClose();
    }

    protected override void OnDestroy()
    {
        if (_isShown)
            Game.NumAndroidBackButtonHandlersShowing--;
        if (!Stage.IsEnding)
            RequestClose(); // the scene has gone, and somebody may still wait for the page
    }

    public void Load(string url) => address.Text = Url = url;

    public void Show()
    {
        if (!_isShown)
            Game.NumAndroidBackButtonHandlersShowing++;
        _isShown = cover.Active = true;
    }

    public void OpenInBrowser() => Device.Current.Open(Url);

    public void RequestClose() => CloseRequested?.Invoke();

    /// <summary>For whatever has a line to the page.</summary>
    public void Receive(string path) => MessageReceived?.Invoke(path);

    void IWebViewHost.Destroy() => SceneObject.Destroy();
}
