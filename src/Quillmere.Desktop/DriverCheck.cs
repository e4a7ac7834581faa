using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>Where the driver is too old, the window library says so in its log, goes on and crashes. So its log is listened to.</summary>
internal static unsafe class DriverCheck
{
    /// <summary>The numbers say that there is no OpenGL, not that version, or no fitting pixel format.</summary>
    private static readonly string[] _fatal = ["Error: 65542", "Error: 65543", "Error: 65545", "Failed to initialize"];

    public static void OpenWindow(int width, int height, string title)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Listen);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Listen(int level, sbyte* format, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (!Array.Exists(_fatal, words => message.Contains(words, StringComparison.Ordinal)))
            return;

        Program.Fail("Quillmere can't open its window: it needs a graphics driver with OpenGL 3.3.");
        Environment.Exit(1); // no exception may pass through the library
    }
}
