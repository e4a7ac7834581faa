namespace Quillmere.Engine.Motion;

public static class Easing
{
    /// <summary>
    /// How much of the way is done after the share <paramref name="t"/> of the time: exactly 0 at the start and 1 at the end (a punch is
    /// back at 0).
    /// </summary>
    public static float At(this Ease ease, float t)
    {
        if (t <= 0)
            return 0;
        if (t >= 1)
            return ease == Ease.Punch ? 0 : 1;

        return ease switch
        {
            <= Ease.InOutCirc => Family((int)ease / 3, (int)ease % 3, t),
            Ease.Spring => Spring(t),
            >= Ease.InBounce and <= Ease.InOutElastic => Family(((int)ease - 2) / 3, ((int)ease - 2) % 3, t),
            Ease.Punch => Punch(t),
            _ => t,
        };
    }

    /// <summary>An "out" curve is the "in" curve turned round, an "in-out" curve is both at half size.</summary>
    private static float Family(int family, int variant, float t) => variant switch
    {
        0 => In(family, t, halves: false),
        1 => 1 - In(family, 1 - t, halves: false),
        _ when t < 0.5f => In(family, 2 * t, halves: true) / 2,
        _ => 1 - In(family, 2 - 2 * t, halves: true) / 2,
    };

    /// <summary>The halves of an "in-out" curve swing a little differently where a curve overshoots.</summary>
    private static float In(int family, float t, bool halves)
    {
        switch (family)
        {
            case 0: return t * t;
            case 1: return t * t * t;
            case 2: return t * t * t * t;
            case 3: return t * t * t * t * t;
            case 4: return 1 - MathF.Cos(t * MathF.PI / 2);
            case 5: return MathF.Pow(2, 10 * t - 10);
            case 6: return 1 - MathF.Sqrt(1 - t * t);
            case 7: return 1 - Bounce(1 - t);
            case 8:
                var overshoot = halves ? 1.70158f * 1.525f : 1.70158f;
                return t * t * ((overshoot + 1) * t - overshoot);
            default:
                var period = halves ? 0.45f : 0.3f;
                return -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t - 1 - period / 4) * MathF.Tau / period);
        }
    }

    private static float Bounce(float t)
    {
        const float Strength = 7.5625f;
        const float Length = 2.75f;
        var (middle, height) = t switch
        {
            < 1 / Length => (0f, 0f),
            < 2 / Length => (1.5f / Length, 0.75f),
            < 2.5f / Length => (2.25f / Length, 0.9375f),
            _ => (2.625f / Length, 0.984375f),
        };
        return Strength * (t - middle) * (t - middle) + height;
    }

    private static float Spring(float t)
    {
        var swing = MathF.Sin(t * MathF.PI * (0.2f + 2.5f * t * t * t)) * MathF.Pow(1 - t, 2.2f);
        return (swing + t) * (1 + 1.2f * (1 - t));
    }

    private static float Punch(float t) => MathF.Pow(2, -10 * t) * MathF.Sin(MathF.Tau * t / 0.3f);
}
