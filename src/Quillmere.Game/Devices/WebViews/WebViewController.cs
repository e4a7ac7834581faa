/*
 * Creates its view from a template on construction, then loads and shows an address in it. The
 * page's "close" message and the view's own request both end in Close, which raises the event and
 * lets go of the view.
 */
using Quillmere.Engine;

namespace Quillmere.Devices;

public interface IWebViewController
{
    event Action? OnWebViewClosed;

    void OpenUrl(string url);

    void Close();
}

/// <summary>Shows one web page over the whole screen and tells when it is closed; after that it does nothing.</summary>
public sealed class WebViewController : IWebViewController
{
    private IWebViewHost? _view = Stage.Current.Templates.Create("WebView", Stage.Current.Widgets.Root?.SceneObject)?.Get<IWebViewHost>();

    public WebViewController()
    {
        _view?.MessageReceived += OnMessage;
        _view?.CloseRequested += Close;
    }

    public event Action? OnWebViewClosed;

    public void OpenUrl(string url)
    {
        _view?.Load(url);
        _view?.Show();
    }

    public void Close()
    {
        OnWebViewClosed?.Invoke();
        // Unsubscribes before Destroy, because a WebView asks to be closed again while it is being
        // destroyed.
        _view?.MessageReceived -= OnMessage;
        _view?.CloseRequested -= Close;
        _view?.Destroy();
        _view = null;
    }

    private void OnMessage(string path)
    {
        if (path == "close")
            Close();
    }
}
