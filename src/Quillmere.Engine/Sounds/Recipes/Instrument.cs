using Quillmere.Engine.Motion;

namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>How one note sounds: layers that all start together.</summary>
internal sealed class Instrument(string name)
{
    public string Name => name;

    public List<Layer> Layers { get; } = [];
}

internal enum Wave { Sine, Triangle, Saw, Square, Noise }

/// <summary>One oscillator. Frequencies are multiples of the note's own, so that a layer keeps its character on every note.</summary>
internal sealed class Layer
{
    public Wave Wave { get; init; }

    public float Ratio { get; init; } = 1;

    public float Level { get; init; } = 1;

    /// <summary>Dies away like something that was struck, within so many seconds; otherwise <see cref="Volume"/> counts.</summary>
    public float Ring { get; init; }

    /// <summary>Loudness over the seconds.</summary>
    public Curve Volume { get; set; } = Curve.One;

    /// <summary>
    /// After the volume curve the layer lasts as long as the note, and then fades for so long. None stops at the curve's end.
    /// </summary>
    public float? Release { get; set; }

    /// <summary>Semitones above the note over the seconds.</summary>
    public Curve? Pitch { get; set; }

    /// <summary>Trembles so many times a second by so many semitones.</summary>
    public (float Rate, float Depth) Vibrato { get; set; }

    public FilterKind Filter { get; set; }

    /// <summary>Multiples of the note's frequency over the seconds.</summary>
    public Curve? Cutoff { get; set; }

    /// <summary>From 0.7, which only dims, to 10 and more, which whistles.</summary>
    public float Sharpness { get; set; } = 0.7f;

    /// <summary>How long the layer sounds for a note held so long.</summary>
    public float LengthFor(float note, float frequency) =>
        Ring > 0 ? RingFor(frequency) : Release is { } release ? Math.Max(note, Volume.End) + release : Volume.End;

    /// <summary>High notes die away sooner.</summary>
    public float RingFor(float frequency) => Ring * MathF.Pow(523 / Math.Max(frequency, 60), 0.45f);
}
