using System.Runtime.InteropServices;

namespace Quillmere.Desktop;

/// <summary>Asks the display itself whether it is there: the window library crashes when it isn't.</summary>
internal static partial class LinuxDisplay
{
    public static bool IsThere()
    {
        if (!OperatingSystem.IsLinux())
            return true;

        try
        {
            var display = XOpenDisplay(null);
            if (display == 0)
                return false;

            _ = XCloseDisplay(display);
            return true;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
