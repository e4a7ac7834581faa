using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Progress;

namespace Quillmere.Features.Seasons;

/// <summary>A season of small quests, one after the other.</summary>
public sealed partial class SeasonManager
{
    public static SeasonManager Instance { get; } = new();

    [Pending]
    public void ActivateSeasonPass(bool setPanelPosition) { }

    [Pending]
    public void UpdateActiveQuest(GameActionTypeID actionType, DrawnObject targetObject) { }

    [Pending]
    public void UpdateActiveQuest(GameActionTypeID actionType) { }

    /// <summary>The share by which more coins, stone and energy can be stored.</summary>
    [Pending]
    public float GetSeasonResourceBooster() => 0;

    /// <summary>The share by which creatures are faster.</summary>
    [Pending]
    public float GetSeasonSpeedBooster() => 0;

    /// <summary>The share by which energy comes back sooner.</summary>
    [Pending]
    public float GetSeasonChaliceBooster() => 0;
}
