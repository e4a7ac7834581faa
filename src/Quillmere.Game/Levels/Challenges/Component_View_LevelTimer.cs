/*
 * Draws the time left as a slider, a coloured fill, a trembling clock and a text.
 * HWChallengeLevelController calls SetTimerValue on its steps, and each call works everything out
 * anew except the text, which is rewritten only when _shownSeconds changes. The same call sets
 * isBuyTimeActive, which decides whether OnTimerClicked opens the offer.
 */
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>Shows the clock of a challenge over the board. When time is short it trembles, and a tap on it offers more.</summary>
public sealed class Component_View_LevelTimer : Localized
{
    /// <summary>
    /// Both marks are negative because real seconds are held at 0 or more, so neither can be
    /// mistaken for a time.
    /// </summary>
    private const int Paused = -1;
    private const int NothingYet = -2;

    private static readonly Colour _red = new(1, 0, 0);
    private static readonly Colour _yellow = new(1, 0.92156863f, 0.015686275f);
    private static readonly Colour _green = new(0, 1, 0);

    public SceneObject PlusButtonTransform = null!;
    public SceneObject ClockTransform = null!;
    public Label TimerLabel = null!;
    public Slider Slider = null!;
    public Image sliderFill = null!;
    public float shakeAmplitude = 15;
    public float shakeFrequency = 60;

    private Vector3 _initialClockPosition;
    private int _shownSeconds = NothingYet;

    public bool isBuyTimeActive { get; private set; }

    /// <summary>Minutes and seconds, as all screens of a challenge show them; hours are dropped.</summary>
    public static string FormatTimeSpan(float seconds)
    {
        // Fractions are cut off: 95.7 seconds give 1 and 35. Both numbers go to either term,
        // minutes first.
        var span = TimeSpan.FromSeconds(seconds);
        return ScriptLocalization.Fill(span.Minutes < 1 ? "Script/Challenge_Time_Seconds" : "Script/Challenge_Time_MinutesSeconds",
            Digits.Of(span.Minutes), Digits.Of(span.Seconds));
    }

    public void SetTimerValue(float currentTimeInSeconds, float totalTimeInseconds, bool isPaused)
    {
        // Bought time can exceed the total: 150 of 120 would be 1.25 and is held at 1. The total
        // must be above zero, which the controller checks before it calls.
        var share = Math.Clamp(currentTimeInSeconds / totalTimeInseconds, 0, 1);
        Slider.Value = share;
        // Of 120 seconds, the button and the red fill come below 30, and yellow below 60.
        PlusButtonTransform.Active = isBuyTimeActive = share < 0.25f;
        sliderFill.Colour = isBuyTimeActive ? _red : share < 0.5f ? _yellow : _green;
        var shake = isBuyTimeActive ? shakeAmplitude * (float)Math.Sin(shakeFrequency * Stage.Clock.Time) : 0;
        // Added to the resting place and not to the current one, so the clock cannot drift and
        // stands straight again when the shake is 0.
        ClockTransform.LocalPosition = _initialClockPosition + new Vector3(shake, 0, 0);

        var seconds = isPaused ? Paused : (int)Math.Max(currentTimeInSeconds, 0);
        if (seconds != _shownSeconds)
            TimerLabel.Text = isPaused ? ScriptLocalization.Get("Script/Paused") : FormatTimeSpan(seconds);
        _shownSeconds = seconds;
    }

    /// <summary>Once the time is up the offer comes by itself.</summary>
    public void OnTimerClicked()
    {
        if (isBuyTimeActive && HWChallengeLevelController.Instance.levelState != HWChallengeLevelController.LevelState.Finished)
            InLevel_UIEventHandler.Instance.ShowBuyTimePopup();
    }

    /// <summary>
    /// Makes the next SetTimerValue write the text again in the new language, even if the second
    /// has not changed.
    /// </summary>
    public override void OnLocalize(bool Force) => _shownSeconds = NothingYet;

    /// <summary>
    /// Must be read before the first shake, which is measured from it.
    /// </summary>
    protected override void OnCreate() => _initialClockPosition = ClockTransform.LocalPosition;
}
