using Quillmere.Devices;

namespace Quillmere.Tests;

/// <summary>The same on every machine that runs the tests: it is online, and starts no browser.</summary>
public class TestDevice : Device
{
    public bool Online { get; set; } = true;

    public List<string> Opened { get; } = [];

    /// <summary>Shown on the desktop.</summary>
    public List<string> Told => ((Notebook)Notifier).Told;

    public override INotificationPlatform Notifications => field ??= new NotificationSchedule(Notifier);

    public bool HasNotifier { get => ((Notebook)Notifier).IsOpen; set => ((Notebook)Notifier).IsOpen = value; }

    public override bool IsOnline => Online;

    protected DesktopNotifier Notifier { get; } = new Notebook();

    public override void Open(string address) => Opened.Add(address);

    private sealed class Notebook : DesktopNotifier
    {
        public List<string> Told { get; } = [];

        public bool IsOpen { get; set; } = true;

        public override bool IsThere => IsOpen;

        public override void Show(string title, string text) => Told.Add(text);
    }
}
