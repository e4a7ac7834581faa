using Quillmere.Engine;

namespace Quillmere.Devices;

/// <summary>A desktop has no apps to share with: a text goes to the clipboard, a mail or a page to the system's program for it.</summary>
public sealed class DesktopApps : IAndroidBridge
{
    private const string TextMessage = "sms:?body=";

    /// <summary>The player should be told, for nothing else shows it.</summary>
    public static event Action? Copied;

    public IEnumerable<string> InstalledPackages => [];

    public void Start(Intent intent)
    {
        if (intent is { Action: IntentAction.View, Data: { } page })
            Device.Current.Open(page);
        else if (intent.Text is { } text)
            Copy(text);
    }

    public void OpenAddress(string address)
    {
        if (address.StartsWith(TextMessage, StringComparison.Ordinal))
            Copy(Uri.UnescapeDataString(address[TextMessage.Length..]));
        else
            Device.Current.Open(address);
    }

    public void CallStatic(string className, string method, params object[] arguments) =>
        Reports.Info($"{className}.{method} exists only on phones.");

    private static void Copy(string text)
    {
        Stage.Current.Input.WriteClipboard(text);
        Copied?.Invoke();
    }
}
