using Quillmere.Engine;
using Quillmere.Engine.Inputs;

namespace Quillmere.Devices;

/// <summary>For trying the web view: opens a page, and again with the return key. Closing it ends the program.</summary>
public sealed class WebViewTest : Component
{
    public string page = "https://example.org";

    protected override void OnStart() => Open();

    protected override void OnStep()
    {
        if (Stage.Input.WasReleased(Key.Enter))
            Open();
    }

    private void Open()
    {
        var controller = new WebViewController();
        controller.OpenUrl(page);
        controller.OnWebViewClosed += Stage.End;
    }
}
