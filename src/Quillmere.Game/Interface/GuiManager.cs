using Quillmere.Core;
using Quillmere.Devices;

namespace Quillmere.Interface;

/// <summary>Serves the whole interface: the sink for errors, places on the screen, and numbers that count up.</summary>
public sealed partial class GuiManager : Singleton<GuiManager>
{
    /// <summary>Hears every text that the game reports: tests, the development build and the log listen.</summary>
    public static event Action<string, Exception?>? Reported;

    /// <summary>Where content and load errors end: players never see them.</summary>
    public static void ErrorMessage(string message) => Reported?.Invoke(message, null);

    /// <summary>For what should reach us too.</summary>
    /// <param name="message">The text.</param>
    /// <param name="showTrace">Makes no difference.</param>
    public static void ErrorMessage(string message, bool showTrace)
    {
        _ = showTrace;
        CrashReporter.Log(message);
        Reported?.Invoke(message, null);
    }

    public static void ErrorMessage(Exception exception, string message = "")
    {
        CrashReporter.RecordCustomException(exception.GetType().Name, exception.Message, exception.StackTrace);
        Reported?.Invoke(message, exception);
    }

    /// <summary>A line for developers, which nothing shows any more.</summary>
    public static void Message(string message) => _ = message;
}
