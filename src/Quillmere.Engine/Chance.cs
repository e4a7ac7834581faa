namespace Quillmere.Engine;

/// <summary>Makes random generators and holds the engine's own; a test gives it a seed.</summary>
public sealed class Chance
{
    private readonly int? _seed;
    private readonly Random _own;
    private int _made;

    /// <param name="seed">None takes the seeds of new generators from the clock.</param>
    public Chance(int? seed = null)
    {
        _seed = seed;
        _own = NewGenerator();
    }

    public static Chance Current { get; set; } = new();

    /// <summary>From 0 to 1, both included.</summary>
    public float Value => (float)(_own.Next(0x1000001) / (double)0x1000000);

    public Random NewGenerator() =>
        new(_seed is { } seed ? seed + 7919 * _made++ : unchecked((int)Clock.Current.LocalNow.Ticks + _made++));

    /// <summary>From <paramref name="low"/> up to, but without, <paramref name="high"/>.</summary>
    public int Range(int low, int high) => high <= low ? low : _own.Next(low, high);

    /// <summary>Both bounds included.</summary>
    public float Range(float low, float high) => low + (high - low) * Value;
}
