using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Flow;

/// <summary>One generator serves the board, creatures, loot and economy; it is seeded once.</summary>
public sealed partial class Globals
{
    /// <summary>From 0 up to, but without, 1.</summary>
    public static float RandomFloat() => (float)_state.Generator.NextDouble();

    public static float Random(float min, float max) => (float)(min + (max - min) * _state.Generator.NextDouble());

    public static float Random(float max) => Random(0, max);

    /// <summary>Both ends included.</summary>
    public static int RandomInt(int min, int max)
    {
        const float AlmostOne = 0.9999f; // a whole one would sometimes round up to max + 1
        var drawn = (int)Random(min, max + AlmostOne);
        if (drawn <= max)
            return drawn;

        GuiManager.ErrorMessage("Error in RandomInt()");
        return max;
    }

    private sealed partial class State
    {
        public readonly Random Generator = Chance.Current.NewGenerator();
    }
}
