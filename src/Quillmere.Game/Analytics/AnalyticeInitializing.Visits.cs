using Quillmere.Economy;

namespace Quillmere.Analytics;

public enum StartType { Start, Restart }

// What is counted during a visit to a level, and of each level during the run.
public sealed partial class AnalyticeInitializing
{
    private static State _state = new();

    public static int CoinsEarned => _state.Earned.GetValueOrDefault(CurrencyID.Emblems);
    public static int GemsEarned => _state.Earned.GetValueOrDefault(CurrencyID.Premium);
    public static int StonesEarned => _state.Earned.GetValueOrDefault(CurrencyID.Stone);
    public static int CoinsSpend => _state.Spent.GetValueOrDefault(CurrencyID.Emblems);
    public static int GemsSpend => _state.Spent.GetValueOrDefault(CurrencyID.Premium);
    public static int StonesSpend => _state.Spent.GetValueOrDefault(CurrencyID.Stone);

    /// <summary>The points with which a visit begins: events report those of the whole level.</summary>
    public static int Score => 0;

    /// <summary>Counts what came or went; what went comes as a negative number.</summary>
    public static void SetAttribAnalytics(CurrencyID currency, int value, bool earned)
    {
        var sums = earned ? _state.Earned : _state.Spent;
        sums[currency] = sums.GetValueOrDefault(currency) + (earned ? value : -value);
    }

    /// <summary>A visit begins.</summary>
    public static void ResetValue()
    {
        _state.Earned.Clear();
        _state.Spent.Clear();
    }

    /// <summary>The first question about a level also begins a visit.</summary>
    public static AttribLevels GetAttribPlayLevel(string levelId)
    {
        if (_state.Levels.TryGetValue(levelId, out var known))
            return known;

        ResetValue();
        return _state.Levels[levelId] = new AttribLevels();
    }

    /// <summary>Counts one more play of a level.</summary>
    public static AttribLevels AddAttribPlayLevel(string levelId)
    {
        var level = GetAttribPlayLevel(levelId);
        level._counter++;
        return level;
    }

    public static void ChangeStartTypeAttribLevel(string levelId, StartType type) => GetAttribPlayLevel(levelId)._type = type;

    public static void SetAttribPlayLevelDuration(string levelId, int duration) => GetAttribPlayLevel(levelId).Duration = duration;

    internal static void Reset() => _state = new();

    /// <summary>The visits to one level in this run.</summary>
    public sealed class AttribLevels
    {
        public int _counter;
        public int Duration;
        public StartType _type;
        public List<string>? SelectedRewards;
    }

    private sealed class State
    {
        public readonly Dictionary<CurrencyID, int> Earned = [];
        public readonly Dictionary<CurrencyID, int> Spent = [];
        public readonly Dictionary<string, AttribLevels> Levels = [];
    }
}
