using System.Runtime.InteropServices;

namespace Quillmere.Desktop;

/// <summary>The program's own line to the display, besides that of the window library.</summary>
internal static partial class LinuxDisplay
{
    /// <summary>
    /// Stays open until the program ends: some displays start over when their last client leaves, just as the window opens.
    /// </summary>
    private static nint _connection;

    /// <summary>Whether a window can be opened. The window library crashes where it can't, so the display itself is asked.</summary>
    public static bool IsThere() => !OperatingSystem.IsLinux() || Connect() != 0;

    /// <summary>0 where there is no display.</summary>
    public static nint Connect()
    {
        try
        {
            return _connection != 0 ? _connection : _connection = XOpenDisplay(null);
        }
        catch (DllNotFoundException)
        {
            return 0;
        }
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);
}
