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
    private float _rate;
    private string? _text;

    /// <summary>The mean of the last half second, times the speed of the game's clock.</summary>
    public string FramePerSecond => _text ??= _rate.ToString($"F{Math.Clamp(nbDecimal, 0, 10)}", CultureInfo.InvariantCulture);

    protected override void OnCreate() => SceneObject.SurvivesScenes = true;

    protected override void OnStep()
    {
        _accumulated += Stage.Clock.Scale / Stage.Clock.RealDelta;
        _frames++;
        _passed += Stage.Clock.UnscaledDelta;
        if (_passed < frequency)
            return;

        (_rate, _text) = (_accumulated / _frames, null);
        (_accumulated, _frames, _passed) = (0, 0, 0);
    }
}
