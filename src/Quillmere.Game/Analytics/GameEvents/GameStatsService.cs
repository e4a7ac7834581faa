/*
 * Keeps the latest value of each named statistic in memory and tells its listeners when one is
 * written.
 */
using Quillmere.Services;

namespace Quillmere.Analytics.GameEvents;

/// <summary>Keeps them for the run only.</summary>
public sealed class GameStatsService : AbstractService, IService, IGameStatsService
{
    private readonly Dictionary<string, object> _values = [];
    private readonly Dictionary<string, Action<string, object>?> _listeners = [];

    public void TrackStat(string? key, Action<string, object>? listener)
    {
        // Listeners under one key add up, and they hear nothing until the next Update.
        if (!string.IsNullOrEmpty(key))
            _listeners[key] = _listeners.GetValueOrDefault(key) + listener;
    }

    public void Update(string? key, object value)
    {
        if (string.IsNullOrEmpty(key))
            return;

        // Stored before the call, so a listener that increments the same key builds on the new
        // value.
        _values[key] = value;
        _listeners.GetValueOrDefault(key)?.Invoke(key, value);
    }

    /// <summary>
    /// A missing key counts as 0; a stored value that is not an int makes the cast throw.
    /// </summary>
    public void Increment(string? key, int amount) => Update(key, (int)_values.GetValueOrDefault(key ?? "", 0) + amount);

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
