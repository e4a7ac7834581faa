/*
 * Checks the text form of curves: values with an optional time behind an @, read by Curve.Parse.
 */
using NUnit.Framework;
using Quillmere.Engine.Motion;

namespace Quillmere.Engine.Tests.Motion;

public class CurveTests
{
    [TestCase("3", 0.7f, 3f)]
    [TestCase("0 1 0", 0.25f, 0.5f)]
    [TestCase("0 1@0.2 0", 0.6f, 0.5f)]
    [TestCase("0 2 4 6@0.3 0", 0.1f, 2f)]
    [TestCase("0 1@0.5 5@0.5 5", 0.5f, 5f)]
    [TestCase("1@0.5 2", 0.1f, 1f)]
    [TestCase("1 2@3", 9f, 2f)]
    public void ValuesWithoutATimeLieBetweenTheirNeighbours(string text, float time, float expected) =>
        Assert.That(Curve.Parse(text, null).At(time), Is.EqualTo(expected).Within(1e-5f));

    [TestCase("")]
    [TestCase("1 x 2")]
    [TestCase("1 2@0.8 3@0.2")]
    public void AWrongTextIsRefused(string text) => Assert.That(Curve.TryParse(text, null, out _), Is.False);
}
