using Quillmere.Boards;
using Quillmere.Flow;
using Quillmere.Progress;

namespace Quillmere.Interface;

// Whether the player has time for something new.
public sealed partial class InLevel_UIEventHandler
{
    private double _calmSince;
    private double _lastAsked = double.NegativeInfinity;
    private int _presentsSeen;
    private double? _presentsExpectedSince;
    private double _presentsHungAt = double.NegativeInfinity;

    internal static bool IsSomebodyArriving =>
        Game.Instance?.DailyQuestManager?.GetShip()?.Get<Component_DailyQuest_Ship>() is { IsArriving: true };

    /// <summary>
    /// What the player brought from the last level hangs there wrapped, or is just flying out. Who hasn't opened it after a minute doesn't
    /// want to, or has no room, and misses nothing when somebody else comes.
    /// </summary>
    internal bool ArePresentsWaiting
    {
        get
        {
            const double Patience = 60;
            const double SecondsToUnwrap = 3;
            var now = Stage.Clock.Time;
            _presentsExpectedSince ??= now;
            if (now < _presentsExpectedSince + Patience
                && DrawnObject.CategoryObjects[CategoryID.LootOrbs]?.Exists(static orb => orb.CustomLootBundle.IsLevelReward) == true)
                _presentsHungAt = now;
            return now < _presentsHungAt + SecondsToUnwrap;
        }
    }

    /// <summary>
    /// For so many seconds the player's hand rested, nothing else had attention, nobody arrived, and no present came or was unwrapped.
    /// Counts from the first time that somebody asks.
    /// </summary>
    internal bool HasBeenCalmFor(double seconds)
    {
        const double LongestFrame = 0.2;
        var now = Stage.Clock.Time;
        var presents = DrawnObject.CategoryObjects[CategoryID.LootOrbs]?.Count ?? 0;
        if (Attention.IsTaken || Attention.IsPlaying || presents != _presentsSeen || Attention.IsExpecting
            || now > _lastAsked + LongestFrame)
            _calmSince = now;
        (_lastAsked, _presentsSeen) = (now, presents);
        return now >= _calmSince + seconds;
    }
}
