/*
 * Counts seconds down on a label and calls back when they run out. Initialize and OnStep both go
 * through Show, which either rewrites the label or ends the countdown and disables the component.
 * Another call of Initialize enables it again.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Features.CampAndChill;

/// <summary>Counts down to a free capsule.</summary>
public sealed class TimerUI : Component
{
    public Label timerLabel = null!;
    public SceneObject? freeBadge;

    private double _seconds;
    private long _shown;
    private Action? _onFree;

    /// <summary>
    /// With zero seconds or less, onFree is called before this returns. The -1 equals no second
    /// that can be shown, so the label is written anew.
    /// </summary>
    public void Initialize(double seconds, Action onFree)
    {
        (_seconds, _onFree, _shown, Enabled) = (seconds, onFree, -1, true);
        SetFreeBadge(false);
        Show();
    }

    public void SetFreeBadge(bool isShown) => freeBadge?.Active = isShown;

    protected override void OnStep()
    {
        _seconds -= Stage.Clock.UnscaledDelta;
        Show();
    }

    private void Show()
    {
        if (_seconds <= 0)
        {
            (timerLabel.Text, Enabled) = (ScriptLocalization.Get("Script/Event_Gacha_Free_Label"), false);
            SetFreeBadge(true);
            // Called last, so that a callback which starts the timer again isn't undone by the
            // switching off above.
            _onFree?.Invoke();
        }
        else if (_shown != (long)_seconds)
        {
            _shown = (long)_seconds;
            timerLabel.Text = ScriptLocalization.Format("Script/Event_Gacha_Free_In", HWEventDefinition.FormatSecond(_shown));
        }
    }
}
