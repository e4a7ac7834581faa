using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>One generator serves the board, creatures, loot and economy; it is seeded once.</summary>
public static class Dice
{
    private static State _state = new();

    /// <summary>From 0 up to, but without, 1.</summary>
    public static double Roll() => _state.Generator.NextDouble();

    public static float Roll(float min, float max) => (float)(min + (max - min) * Roll());

    /// <summary>Both ends included.</summary>
    public static int RollWhole(int min, int max)
    {
        const float AlmostOne = 0.9999f; // with a whole one, rounding would sometimes give max + 1
        var drawn = Roll(min, max + AlmostOne).CutToInt();
        if (drawn <= max)
            return drawn;

        ErrorSink.Report("Error in RandomInt()");
        return max;
    }

    internal static void Reset() => _state = new();

    private sealed class State
    {
        // Made when it is first needed: a state that is only replaced takes no seed from its successor.
        public Random Generator => field ??= Chance.Current.NewGenerator();
    }
}
