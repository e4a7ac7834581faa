namespace Quillmere.Core;

/// <summary>Where content and load errors end: players never see them.</summary>
public static class ErrorSink
{
    /// <summary>Hears every text that the game reports: tests, the development build and the log listen.</summary>
    public static event Action<string, Exception?>? Reported;

    public static void Report(string message) => Reported?.Invoke(message, null);

    /// <summary>For what should reach us too.</summary>
    public static void Record(string message)
    {
        CrashReporter.Log(message);
        Reported?.Invoke(message, null);
    }

    public static void Record(Exception exception, string message = "")
    {
        CrashReporter.RecordCustomException(exception.GetType().Name, exception.Message, exception.StackTrace);
        Reported?.Invoke(message, exception);
    }
}
