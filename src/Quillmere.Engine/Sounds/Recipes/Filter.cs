/*
 * Filters a sound sample by sample: Tune turns a frequency into three factors, which start at zero
 * and so must be set before Pass combines them with two values kept from earlier samples.
 */
namespace Quillmere.Engine.Sounds.Recipes;

internal enum FilterKind { None, Low, Band, High }

/// <summary>Lets through what lies below, around or above a frequency; stays calm while the frequency moves.</summary>
internal struct Filter(FilterKind kind, float sharpness)
{
    private readonly float _damping = 1 / sharpness;
    private float _first;
    private float _second;
    private float _a;
    private float _b;
    private float _c;

    public void Tune(float frequency)
    {
        // The upper bound keeps the angle below a quarter turn, where the tangent has no limit.
        var g = MathF.Tan(MathF.PI * Math.Clamp(frequency / SoundClip.Rate, 0.0005f, 0.45f));
        _a = 1 / (1 + g * (g + _damping));
        _b = g * _a;
        _c = g * _b;
    }

    public float Pass(float sample)
    {
        var rest = sample - _second;
        var band = _a * _first + _b * rest;
        var low = _second + _b * _first + _c * rest;
        _first = 2 * band - _first;
        _second = 2 * low - _second;
        // Low, damped band and high add up to the sample, so high is what the others leave.
        return kind switch
        {
            FilterKind.Low => low,
            FilterKind.Band => band * _damping,
            FilterKind.High => sample - _damping * band - low,
            _ => sample,
        };
    }
}
