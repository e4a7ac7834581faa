using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>Gems a day for a number of days.</summary>
public sealed class DailyPass
{
    /// <summary>None while the player has no pass.</summary>
    [Pending]
    public static DailyPass? Instance => null;

    [Pending]
    public bool HasGemsToCollectToday => false;
}
