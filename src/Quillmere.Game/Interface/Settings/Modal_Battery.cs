/*
 * Switches the game between 60 and 30 pictures a second. The toggle and the two gauges are only a
 * preview; the static IsHighPerformance changes when the player presses okay, and the cross turns
 * the toggle back to it. Other code can carry the setting in and out as a number.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>Lets the player trade a smooth picture for a longer life of the battery.</summary>
public sealed class Modal_Battery : ClosingDialog
{
    public const string FillHigh = "||||||||||||";
    public const string FillLow = "||||||";

    public Label Battery_Label = null!;
    public Label FPS_Label = null!;

    /// <summary>On is the smooth picture.</summary>
    public ToggleButton m_performanceToggle = null!;

    public static bool IsHighPerformance { get; private set; } = true;

    public static float GetPerformanceAsFloat() => IsHighPerformance ? 1 : 0;

    /// <summary>
    /// One half and above counts as high, so the 1 and 0 of GetPerformanceAsFloat come back
    /// unchanged. The rate is applied at once.
    /// </summary>
    public static void InitPerformanceWithFloat(float value)
    {
        IsHighPerformance = value >= 0.5f;
        SetApplicationFrameRate();
    }

    public static void SetApplicationFrameRate()
    {
        var rate = Stage.Current.Screen.FrameRate = IsHighPerformance ? 60 : 30;
        Reports.Info($"Setting Target FPS to: {rate}");
    }

    /// <summary>Nothing changes before the player agrees.</summary>
    public void Event_PerformanceToggled()
    {
        ShowGauges();
        Modal_Settings.PlayToggleSound(m_performanceToggle.isOn);
    }

    public void Event_OkayPressed()
    {
        IsHighPerformance = m_performanceToggle.isOn;
        SetApplicationFrameRate();
        Hide();
    }

    public void Event_XPressed()
    {
        m_performanceToggle.Turn(IsHighPerformance);
        Hide();
    }

    internal static void Reset() => IsHighPerformance = true;

    protected override void OnStart()
    {
        m_performanceToggle.Turn(IsHighPerformance);
        ShowGauges();
    }

    /// <summary>
    /// The gauges run against each other: the smooth picture gets the long bar for pictures and the
    /// short one for the battery.
    /// </summary>
    private void ShowGauges() =>
        (Battery_Label.Text, FPS_Label.Text) = m_performanceToggle.isOn ? (FillLow, FillHigh) : (FillHigh, FillLow);
}
