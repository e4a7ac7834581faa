using System.Linq;
using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>Notes failures that players never see, with what led up to them. On a desktop that is the log of the program.</summary>
public static class CrashReporter
{
    private static State _state = new();

    /// <summary>A fact that goes along with every later failure, such as the current scene.</summary>
    public static void SetCustomKey(string key, string value) => _state.Keys[key] = value;

    public static void Log(string message) => Reports.Info(message);

    public static void RecordCustomException(string name, string reason, string? stackTrace = null)
    {
        var keys = string.Concat(_state.Keys.Select(key => $"\n  {key.Key} = {key.Value}"));
        Reports.Error($"{name}: {reason}{keys}{(stackTrace is null ? "" : "\n" + stackTrace)}");
    }

    internal static void Reset() => _state = new State();

    private sealed class State
    {
        public readonly OrderedDictionary<string, string> Keys = [];
    }
}
