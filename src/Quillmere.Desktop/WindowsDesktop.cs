using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>What Windows asks of a program that has a window and no console of its own.</summary>
internal static unsafe partial class WindowsDesktop
{
    private static bool _hasConsole = true;
    private static Action? _lastWords;
    private static nint _usualAnswer;

    /// <summary>Writes to the console from which the program was started, if any. Comes before the first word.</summary>
    public static void FindConsole()
    {
        const int OfParent = -1;
        const int ForErrors = -12;
        if (OperatingSystem.IsWindows())
            _hasConsole = AttachConsole(OfParent) || GetStdHandle(ForErrors) is not (0 or -1);
    }

    /// <summary>Waits until the player has read what no console could show.</summary>
    public static void Tell(string message)
    {
        const int WarningSign = 0x30;
        if (!_hasConsole)
            MessageBox(0, message, "Quillmere", WarningSign);
    }

    /// <summary>When the player logs off or shuts down, Windows ends the program with its answer to that news.</summary>
    /// <param name="lastWords">The last chance to save. It comes while the game looks for input, between two steps.</param>
    public static void WhenSessionEnds(Action lastWords)
    {
        const int Answer = -4;
        if (!OperatingSystem.IsWindows())
            return;

        _lastWords = lastWords;
        _usualAnswer = SetWindowLongPtr((nint)Raylib.GetWindowHandle(), Answer, &Hear);
    }

    /// <summary>Puts off the screen saver, the dark and sleep, as a key would.</summary>
    public static void StayAwake()
    {
        const uint SystemIsNeeded = 1;
        const uint DisplayIsNeeded = 2;
        if (OperatingSystem.IsWindows())
            _ = SetThreadExecutionState(SystemIsNeeded | DisplayIsNeeded);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    private static nint Hear(nint window, uint message, nuint word, nint details)
    {
        const uint EndOfSession = 0x16;
        if (message != EndOfSession || word == 0) // somebody else may have refused
            return CallWindowProc(_usualAnswer, window, message, word, details);

        _lastWords!();
        Environment.Exit(0);
        return 0;
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);

    [LibraryImport("kernel32")]
    private static partial nint GetStdHandle(int kind);

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, int kind);

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(nint window, int kind, delegate* unmanaged[Stdcall]<nint, uint, nuint, nint, nint> value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nuint word, nint details);
}
