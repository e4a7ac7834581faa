using System.Collections.Concurrent;

namespace Quillmere.Engine;

public enum ReportLevel { Info, Warning, Error }

/// <summary>Where the engine says what went wrong. The program writes it to its log; tests listen.</summary>
public static class Reports
{
    private static readonly ConcurrentDictionary<string, bool> _told = new();

    /// <summary>May be raised on any thread.</summary>
    public static event Action<ReportLevel, string, Exception?>? Written;

    public static void Info(string text) => Written?.Invoke(ReportLevel.Info, text, null);

    public static void Warning(string text) => Written?.Invoke(ReportLevel.Warning, text, null);

    public static void Error(string text, Exception? exception = null) => Written?.Invoke(ReportLevel.Error, text, exception);

    /// <summary>For faults that would otherwise be told in every frame, such as a missing picture.</summary>
    public static void ErrorOnce(string text, Exception? exception = null)
    {
        if (_told.TryAdd(text, true))
            Error(text, exception);
    }

    internal static void Reset() => _told.Clear();
}
