/*
 * Ties each stored number of an easing curve to its shape by two sample values and its two ends.
 */
using NUnit.Framework;
using Quillmere.Engine.Motion;

namespace Quillmere.Engine.Tests.Motion;

public class EasingTests
{
    /// <summary>Number of the curve, then its value after 30 and 70 % of the time. Templates store the numbers.</summary>
    private static readonly (int Number, float Early, float Late)[] _curves =
    [
        (0, 0.09f, 0.49f), (1, 0.51f, 0.91f), (2, 0.18f, 0.82f),
        (3, 0.027f, 0.343f), (4, 0.657f, 0.973f), (5, 0.108f, 0.892f),
        (6, 0.0081f, 0.2401f), (7, 0.7599f, 0.9919f), (8, 0.0648f, 0.9352f),
        (9, 0.00243f, 0.16807f), (10, 0.83193f, 0.99757f), (11, 0.03888f, 0.96112f),
        (12, 0.10899f, 0.54601f), (13, 0.45399f, 0.89101f), (14, 0.20611f, 0.79389f),
        (15, 0.00781f, 0.125f), (16, 0.875f, 0.99219f), (17, 0.03125f, 0.96875f),
        (18, 0.04606f, 0.28586f), (19, 0.71414f, 0.95394f), (20, 0.1f, 0.9f),
        (21, 0.3f, 0.7f), (22, 0.76142f, 1.02208f),
        (23, 0.06937f, 0.31937f), (24, 0.68062f, 0.93063f), (25, 0.045f, 0.955f),
        (26, -0.0802f, 0.09287f), (27, 0.90713f, 1.0802f), (28, -0.07883f, 1.07883f),
        (29, -0.00391f, 0.125f), (30, 0.875f, 1.00391f), (31, 0.02394f, 0.97606f),
        (32, 0f, 0.00677f),
    ];

    [TestCaseSource(nameof(_curves))]
    public void EachNumberKeepsItsCurve((int Number, float Early, float Late) curve)
    {
        var ease = (Ease)curve.Number;
        Assert.That(ease.At(0.3f), Is.EqualTo(curve.Early).Within(2e-5f));
        Assert.That(ease.At(0.7f), Is.EqualTo(curve.Late).Within(2e-5f));
        // The ends are compared without tolerance. Row 15 fits 2 to the power of 10 * (t - 1),
        // which alone would give about 0.001 at 0. Punch returns to where it began and so ends at
        // 0.
        Assert.That(ease.At(0), Is.Zero);
        Assert.That(ease.At(1), Is.EqualTo(ease == Ease.Punch ? 0 : 1));
    }
}
