using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Analytics.GameEvents;

/// <summary>Counts the seconds of a visit to a level or the camp, for the events that are sent when the player leaves.</summary>
public sealed class CalculateAttribLevel : Component
{
    private int _timer;
    private double _sinceCount;

    /// <summary>The one that was made last.</summary>
    public static CalculateAttribLevel? instance { get; private set; }

    /// <summary>The names of what the player has chosen to take home.</summary>
    public static List<string> SelectedRewards => Component_View_BringHomeMenu.GetSelectedLabels();

    /// <summary>Whole seconds; each takes a little longer than a second, for what is over is dropped.</summary>
    public static int Seconds => instance?._timer ?? 0;

    internal static void Reset() => instance = null;

    protected override void OnCreate() => instance = this;

    protected override void OnDestroy() => instance = instance == this ? null : instance;

    protected override void OnStep()
    {
        _sinceCount += Clock.Current.Delta;
        if (_sinceCount <= 1)
            return;

        _timer++;
        _sinceCount = 0;
    }
}
