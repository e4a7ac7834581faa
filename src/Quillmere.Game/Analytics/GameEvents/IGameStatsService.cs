namespace Quillmere.Analytics.GameEvents;

/// <summary>Named counts that others listen to, such as the stars of the camp.</summary>
public interface IGameStatsService
{
    /// <param name="key">The statistic.</param>
    /// <param name="listener">Gets the key and the new value at every change.</param>
    void TrackStat(string key, Action<string, object> listener);

    void Update(string key, object value);

    void Increment(string key, int amount);
}
