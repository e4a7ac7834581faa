namespace Quillmere.Devices;

/// <summary>What shows a web page inside the game.</summary>
public interface IWebViewHost
{
    /// <summary>The page has sent a message with this path.</summary>
    event Action<string>? MessageReceived;

    /// <summary>The player wants to leave the page.</summary>
    event Action? CloseRequested;

    void Load(string url);

    void Show();

    void Destroy();
}
