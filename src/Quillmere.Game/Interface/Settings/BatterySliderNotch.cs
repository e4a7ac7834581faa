using System.Linq;
using Quillmere.Core;

namespace Quillmere.Interface;

/// <summary>One of the seven steps of a slider between 30 and 60 pictures a second.</summary>
public sealed record BatterySliderNotch(float ApproximateSliderValue, int FPS_Target, string BatteryLabelFill, string FPSLabelFill)
{
    public const float k_TOLERANCE = 0.0001f;
    public const int k_SLIDER_NOTCH_COUNT = 7;
    public const float k_SLIDER_STEP = 1f / (k_SLIDER_NOTCH_COUNT - 1);

    public static IReadOnlyList<BatterySliderNotch> Notches { get; } =
    [
        .. Enumerable.Range(0, k_SLIDER_NOTCH_COUNT)
            .Select(static i =>
                new BatterySliderNotch(i * k_SLIDER_STEP, 30 + 5 * i, new string('I', 17 - 2 * i), new string('I', 5 + 2 * i))),
    ];

    /// <summary>A value between two notches is reported, and counts as the last one.</summary>
    public static BatterySliderNotch GetNotchForSliderValue(float value)
    {
        if (Notches.FirstOrDefault(notch => MathF.Abs(notch.ApproximateSliderValue - value) < k_TOLERANCE) is { } found)
            return found;

        ErrorSink.Report($"Could not find a matching BatterySliderNotch for slider value: {value}");
        return Notches[^1];
    }
}
