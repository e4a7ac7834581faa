using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;

namespace Quillmere.Desktop;

/// <summary>The program's own line to the display, besides that of the window library.</summary>
internal static unsafe partial class LinuxDisplay
{
    /// <summary>
    /// Stays open until the program ends: some displays start over when their last client leaves, just as the window opens.
    /// </summary>
    private static nint _connection;

    private static Action? _lastWords;
    private static int _gameThread;

    /// <summary>How many requests the display has refused. Left alone, its library would end the program for the first.</summary>
    public static int Refusals { get; private set; }

    /// <summary>It has been asked for the place of a window that is gone.</summary>
    public static bool MissesAWindow { get; private set; }

    /// <summary>Whether a window can be opened. The window library crashes where it can't, so the display itself is asked.</summary>
    public static bool IsThere() => !OperatingSystem.IsLinux() || Connect() != 0;

    /// <summary>0 where there is no display.</summary>
    /// <exception cref="NotSupportedException">The library that speaks to displays is missing.</exception>
    public static nint Connect()
    {
        try
        {
            return _connection != 0 ? _connection : _connection = XOpenDisplay(null);
        }
        catch (DllNotFoundException exception)
        {
            throw new NotSupportedException("Quillmere needs the library libX11 to open its window: install libx11-6, say.", exception);
        }
    }

    /// <summary>A lost display ends the program from within whatever was asked of it, so this is the last chance to save.</summary>
    /// <param name="lastWords">Called on this thread; may ask nothing of the display.</param>
    public static void WhenLost(Action lastWords)
    {
        (_lastWords, _gameThread) = (lastWords, Environment.CurrentManagedThreadId);
        if (_connection == 0)
            return;

        XSetErrorHandler(&HearRefusal);
        XSetIOErrorHandler(&End);
    }

    /// <summary>Puts off the screen saver and the dark, as a key would.</summary>
    public static void StayAwake()
    {
        if (_connection == 0)
            return;

        _ = XResetScreenSaver(_connection);
        _ = XFlush(_connection);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int HearRefusal(nint display, byte* error)
    {
        const int PlaceOfRequest = 33;
        const int TranslateCoordinates = 40;
        MissesAWindow |= error[PlaceOfRequest] == TranslateCoordinates;
        return ++Refusals;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int End(nint display)
    {
        // A thread of the graphics driver may be the first to hear of it. The game's own does so with its next frame.
        if (Environment.CurrentManagedThreadId != _gameThread)
#pragma warning disable RS0030 // a thread of the driver, not the frame
            Thread.Sleep(TimeSpan.FromSeconds(10));
#pragma warning restore RS0030
        else if (Interlocked.Exchange(ref _lastWords, null) is { } lastWords)
            lastWords();
        Environment.Exit(1); // the display's library would do the same on return
        return 0;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, byte*, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
