/*
 * Rewrites the countdown only when Reading changes, which OnStep checks; Init and OnLocalize
 * redraw regardless, since a new language alters the text but not the number.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>Tells in the event's level how long the event still lasts.</summary>
public sealed class HUD_EventCountdown : Component, ILocalized
{
    public Label Label = null!;

    /// <summary>
    /// The Reading last written: 125.5 minutes left give 7500, 42 seconds give 42, and no event
    /// gives -1.
    /// </summary>
    private long _shown;

    private static TimeSpan? Left => HWEventManager.eventDefinition?.GetTimeUntilEventEnds();

    /// <summary>Changes whenever the text does.</summary>
    private static long Reading => Left is { } left ? left.TotalMinutes >= 1 ? (long)left.TotalMinutes * 60 : left.Seconds : -1;

    protected override void OnStep()
    {
        if (Reading != _shown)
            RefreshText();
    }

    public void Init() => RefreshText();

    public void OnLocalize(bool Force) => RefreshText();

    public void RefreshText()
    {
        _shown = Reading;
        Label.Text = Left is { } left
            ? ScriptLocalization.Format("Script/Event_Camp_Side_Button_During", HWEventDefinition.FormatTimeSpanWithUnits(left))
            : "";
    }
}
