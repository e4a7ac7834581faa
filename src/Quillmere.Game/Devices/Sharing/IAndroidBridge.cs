namespace Quillmere.Devices;

/// <summary>The way to the device's other apps. Any call may fail with an <see cref="InvalidOperationException"/>.</summary>
public interface IAndroidBridge
{
    IEnumerable<string> InstalledPackages { get; }

    void Start(Intent intent);

    /// <summary>Hands an address such as "sms:" or "mailto:" to the app that has its scheme.</summary>
    void OpenAddress(string address);

    void CallStatic(string className, string method, params object[] arguments);
}

public enum IntentAction { Send, View }

/// <summary>What another app is asked to do.</summary>
public sealed record Intent(IntentAction Action)
{
    /// <summary>The media type of what is sent.</summary>
    public string? Type { get; init; }

    public string? Text { get; init; }

    /// <summary>The address of a file that is sent along, or of the page to view.</summary>
    public string? Data { get; init; }

    /// <summary>None leaves the app to the system.</summary>
    public string? Package { get; init; }

    /// <summary>With a title the player chooses the app.</summary>
    public string? ChooserTitle { get; init; }
}
