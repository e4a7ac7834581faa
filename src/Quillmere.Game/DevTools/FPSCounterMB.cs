/*
 * Averages the rate of single frames over each period and then starts again from zero; sFPS stays
 * empty until the first period ends.
 */
using System.Globalization;
using Quillmere.Engine;

namespace Quillmere.DevTools;

/// <summary>Measures the frame rate and keeps it as a text.</summary>
public sealed class FPSCounterMB : Component
{
    /// <summary>Seconds between two texts.</summary>
    public float frequency = 0.5f;
    public int nbDecimal = 1;

    private float _accumulated;
    private int _frames;
    private float _passed;

    public string sFPS { get; private set; } = "";

    protected override void OnCreate() => SceneObject.SurvivesScenes = true;

    protected override void OnStep()
    {
        var seconds = Clock.Current.UnscaledDelta;
        // Sums rates, not times: frames of 0.01 and 0.03 seconds average about 66.7, though two
        // frames in 0.04 seconds would be 50.
        _accumulated += 1 / seconds;
        _frames++;
        _passed += seconds;
        if (_passed < frequency)
            return;

        sFPS = (_accumulated / _frames).ToString($"F{Math.Clamp(nbDecimal, 0, 10)}", CultureInfo.InvariantCulture);
        (_accumulated, _frames, _passed) = (0, 0, 0);
    }
}
