using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.InteropServices;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Online;

namespace Quillmere.Devices;

/// <summary>What the game asks of the machine that it runs on. A test puts one of its own in place.</summary>
public class Device
{
    internal const string UniqueIdKey = "deviceUniqueIdentifier";

    public static Device Current { get; set; } = new();

    /// <summary>Language and country as in "fa_IR"; "en_US" when the system has none.</summary>
    public virtual string Locale
    {
        get
        {
            var culture = Culture.IsNeutralCulture ? CultureInfo.CreateSpecificCulture(Culture.Name) : Culture;
            return culture.Name.Length > 0 // empty for a language without a country, such as Sundanese
                ? $"{culture.TwoLetterISOLanguageName}_{new RegionInfo(culture.Name).TwoLetterISORegionName}"
                : "en_US";
        }
    }

    /// <summary>The English name of the system's language.</summary>
    public virtual string LanguageName => (Culture.IsNeutralCulture ? Culture : Culture.Parent).EnglishName;

    /// <summary>The standard name of the time zone, such as "Iran Standard Time".</summary>
    public virtual string TimeZoneName => TimeZoneInfo.Local.StandardName;

    /// <summary>All that a desktop says about its make is the kind of its processor.</summary>
    public virtual string Model => $"Desktop {RuntimeInformation.OSArchitecture}";

    public virtual string OperatingSystem => RuntimeInformation.OSDescription;

    public virtual string PlatformName =>
        System.OperatingSystem.IsWindows() ? "Windows" : System.OperatingSystem.IsMacOS() ? "macOS" : "Linux";

    public virtual bool IsOnline => NetworkInterface.GetIsNetworkAvailable();

    /// <summary>A desktop has none.</summary>
    public virtual IGyroscope? Gyroscope => null;

    /// <summary>The id by which the system knows the installed program.</summary>
    public virtual string PackageName => "quillmere";

    /// <summary>The class of the screen that a notification opens.</summary>
    public virtual string MainActivity => $"{PackageName}.MainActivity";

    public virtual INotificationPlatform Notifications { get; } = new NotificationSchedule(new DesktopNotifier());

    public virtual IAndroidBridge Apps { get; } = new DesktopApps();

    public virtual int VersionCode => Assembly.GetEntryAssembly()?.GetName().Version?.Major ?? 1;

    /// <summary>Drawn at the first start and kept, since a desktop has no such id of its own.</summary>
    public virtual string UniqueId
    {
        get
        {
            if (Preferences.Current.GetText(UniqueIdKey) is { Length: > 0 } known)
                return known;

            var id = Guid.NewGuid().ToString("N");
            Preferences.Current.SetText(UniqueIdKey, id);
            return id;
        }
    }

    /// <summary>Push messages need them; a desktop has none.</summary>
    /// <exception cref="InvalidOperationException">The platform can't say.</exception>
    public virtual bool HasPlayServices => false;

    public virtual HardwareFacts Hardware => field ??= HardwareFacts.OfThisMachine();

    public virtual GraphicsFacts Graphics { get; } = new("OpenGLCore", "3.3", ShaderLevel: 33);

    /// <summary>Empty: a desktop has no advertising id.</summary>
    public virtual string AdvertisingId => "";

    /// <summary>The language of the system. The game sets its own culture to English, whatever the player speaks.</summary>
    protected virtual CultureInfo Culture =>
        CultureInfo.InstalledUICulture is { Name.Length: > 0 } culture ? culture : CultureInfo.GetCultureInfo("en-US");

    /// <summary>
    /// Shows a web page, or begins a mail, in the program that the system has for it; anything else is refused. Where no program takes the
    /// address, the player gets to see it.
    /// </summary>
    public virtual void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("https" or "http" or "mailto"))
        {
            Reports.Error($"\"{NetworkLogger.Mask(address)}\" is no page that could be opened.");
            return;
        }

        var stage = Stage.Current;
        if (!Launch(uri, failed: () => stage.Post(Tell)))
            Tell();

        void Tell()
        {
            Reports.Warning($"Nothing on this machine opens \"{NetworkLogger.Mask(address)}\".");
            AddressNotice.Show(address);
        }
    }

    /// <summary>False when there is nothing to start.</summary>
    /// <param name="address">Has been checked.</param>
    /// <param name="failed">Called from any thread if what was started gives up at once: a desktop's opener may find no program either.</param>
    protected virtual bool Launch(Uri address, Action failed)
    {
        var patience = TimeSpan.FromSeconds(10); // afterwards it was a browser that ended
        try
        {
            if (Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }) is not { } program)
                return true; // one that runs already has taken it

            program.Exited += (_, _) =>
            {
                if (program.ExitCode != 0 && program.ExitTime - program.StartTime < patience)
                    failed();
                program.Dispose();
            };
            program.EnableRaisingEvents = true;
            return true;
        }
        catch (Exception exception) when (exception is Win32Exception or InvalidOperationException)
        {
            return false;
        }
    }

    internal static void Reset() => Current = new();
}
