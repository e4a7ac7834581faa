using System.Globalization;
using Quillmere.Engine;

namespace Quillmere.DevTools;

/// <summary>Measures the frame rate.</summary>
public sealed class FPSCounterMB : Component
{
    /// <summary>Seconds between two values.</summary>
    public float frequency = 0.5f;
    public int nbDecimal = 1;

    private float _accumulated;
    private int _frames;
    private float _passed;
    private float? _rate;

    /// <summary>The last value as text; empty before the first.</summary>
    public string sFPS => _rate?.ToString($"F{Math.Clamp(nbDecimal, 0, 10)}", CultureInfo.InvariantCulture) ?? "";

    protected override void OnCreate() => SceneObject.SurvivesScenes = true;

    protected override void OnStep()
    {
        var seconds = Clock.Current.UnscaledDelta;
        if (seconds <= 0)
            return; // the frame in which the game hears that it is minimised

        _accumulated += 1 / seconds;
        _frames++;
        _passed += seconds;
        if (_passed < frequency)
            return;

        _rate = _accumulated / _frames;
        (_accumulated, _frames, _passed) = (0, 0, 0);
    }
}
