/*
 * Keeps a countdown label up to date, writing it only when the whole number of seconds left has
 * changed.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Progress;

/// <summary>Tells how long it is until the next free chest.</summary>
public sealed class Component_View_GachaCountdown : Component
{
    public Label CountdownText = null!;

    private double _secondsShown;

    /// <summary>
    /// NaN equals no number, so the first step after enabling writes the text whatever the time is.
    /// </summary>
    protected override void OnEnable() => _secondsShown = double.NaN;

    protected override void OnStep()
    {
        var seconds = Math.Floor(HWGachaManager.GetTimeUntilFree().TotalSeconds);
        if (seconds != _secondsShown)
            (CountdownText.Text, _secondsShown) = (HWGachaManager.GetGachaCountdownText(), seconds);
    }
}
