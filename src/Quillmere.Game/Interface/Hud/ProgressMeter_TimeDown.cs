/*
 * Shows a countdown whose seconds the owner writes into m_secondsLeft; nothing here lowers them.
 * Each step turns them into the meter's value and the timer's text, until they fall below zero.
 * Then Expire sets m_expired, switches the component off and either destroys the object or swaps
 * the clock for the skull.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

public enum TimeDownEndStateID { KillMeter, ShowExpired }

/// <summary>The clock on the bar over something that does not wait for ever. Its owner tells it the time.</summary>
public sealed class ProgressMeter_TimeDown : Component
{
    public SceneObject m_sprite_clock = null!;
    public SceneObject m_sprite_skull = null!;
    public Label m_label_header = null!;
    public Label m_label_timer = null!;
    public Slider m_meter = null!;
    public TimeDownEndStateID m_endState = TimeDownEndStateID.ShowExpired;

    /// <summary>
    /// No rounded-up time of zero or more equals -1, so the first step writes the label.
    /// </summary>
    private float _shownSeconds = -1;

    public bool m_expired { get; private set; }

    // In seconds.
    public float m_duration { get; set; }

    public float m_secondsLeft { get; set; }

    /// <summary>
    /// 30 of 120 seconds gives 0.25; a duration of zero gives a full bar instead of a division by
    /// zero.
    /// </summary>
    public static float ProgressValue(float secondsLeft, float duration) => duration == 0 ? 1 : secondsLeft / duration;

    protected override void OnStep()
    {
        // Zero has not expired yet; it only blanks the label.
        if (m_secondsLeft < 0)
        {
            Expire();
            return;
        }

        m_meter.Value = ProgressValue(m_secondsLeft, m_duration);
        // 4.9 and 4.2 both round up to 5, so the text is left alone between them.
        var seconds = MathF.Ceiling(m_secondsLeft);
        if (seconds != _shownSeconds)
            m_label_timer.Text = m_secondsLeft == 0 ? "" : Timer.GetDisplayString(m_secondsLeft, addLeadingZeros: false);
        _shownSeconds = seconds;
    }

    private void Expire()
    {
        (m_expired, Enabled, m_meter.Value) = (true, false, 0);
        if (m_endState == TimeDownEndStateID.KillMeter)
        {
            SceneObject.Destroy();
            return;
        }

        m_label_header.Text = ScriptLocalization.Get("Script/Expired");
        m_label_timer.Text = ScriptLocalization.Get("Script/ContentsPerished");
        (m_sprite_clock.Active, m_sprite_skull.Active) = (false, true);
    }
}
