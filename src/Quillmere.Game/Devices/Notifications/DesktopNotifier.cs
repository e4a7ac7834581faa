/*
 * Shows a notification at once by starting the desktop's command for it. Show first asks IsThere,
 * which needs Linux, a message bus of the session and the command itself; without them the text
 * only goes to the log.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.IO;
using Quillmere.Engine;

namespace Quillmere.Devices;

/// <summary>The desktop's own service for notifications. It is asked through the program that Linux desktops have for it.</summary>
public class DesktopNotifier
{
    private const string Command = "notify-send";

    /// <summary>
    /// Null until first asked. The answer is then kept, so a command installed later is not noticed
    /// by this object.
    /// </summary>
    private bool? _isThere;

    /// <summary>Whether the player would see anything.</summary>
    public virtual bool IsThere => _isThere ??= OperatingSystem.IsLinux() && HasSession() && HasCommand();

    public virtual void Show(string title, string text)
    {
        if (!IsThere)
        {
            Reports.Info($"Nothing here shows notifications: {title} {text}");
            return;
        }

        try
        {
            // Title and text are passed as separate arguments and need no quoting; "--" keeps a
            // title that begins with a dash from being read as an option. Disposing releases only
            // the handle and does not wait for the program.
            using var _ = Process.Start(new ProcessStartInfo(Command, ["--app-name=Quillmere", "--", title, text]));
        }
        catch (Exception exception) when (exception is Win32Exception or InvalidOperationException)
        {
            Reports.Warning($"A notification could not be shown: {exception.Message}");
        }
    }

    /// <summary>
    /// Either the variable names the bus, or its socket lies in the user's runtime folder.
    /// </summary>
    private static bool HasSession() => Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is { Length: > 0 }
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/nowhere", "bus"));

    private static bool HasCommand() => Array.Exists(
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator), static folder => File.Exists(Path.Combine(folder, Command)));
}
