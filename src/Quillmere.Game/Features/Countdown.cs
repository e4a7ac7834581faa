using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Features;

/// <summary>Keeps the time until a date on its label, and is seen once that is near enough to matter.</summary>
public sealed class Countdown : Localized
{
    private const int MostDaysSeen = 99;

    public Label label = null!;

    /// <summary>The term that the time goes into; empty for the time alone.</summary>
    public string Term = "";

    public bool ShowsTwoUnits;

    private DateTime _end;
    private long _shown = -1;

    public void RunTo(DateTime end)
    {
        (_end, _shown) = (end, -1);
        OnStep();
    }

    public override void OnLocalize(bool Force) => _shown = -1;

    protected override void OnStep()
    {
        var left = _end - Stage.Clock.LocalNow;
        var seconds = (long)Math.Max(left.TotalSeconds, 0);
        var shown = left.Days > 0 ? seconds - seconds % 3600 : seconds;
        if (shown == _shown)
            return;

        _shown = shown;
        Get<Widget>()?.Opacity = left.Days > MostDaysSeen ? 0 : 1; // switched off, it would never come back
        var time = ShowsTwoUnits ? HWEventDefinition.FormatTimeSpan(left) : HWEventDefinition.FormatTimeSpanWithUnits(left);
        label.Text = Term == "" ? time : ScriptLocalization.Format(Term, time);
    }
}
