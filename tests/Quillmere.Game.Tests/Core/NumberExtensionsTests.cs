/*
 * Checks that CutToInt drops the fraction towards zero and answers int.MinValue for whatever fits
 * no int.
 */
using NUnit.Framework;
using Quillmere.Core;

namespace Quillmere.Tests.Core;

public class NumberExtensionsTests
{
    /// <summary>
    /// 2147483648 is one more than int.MaxValue.
    /// </summary>
    [TestCase(-2.9f, -2)]
    [TestCase(2.9f, 2)]
    [TestCase(float.PositiveInfinity, int.MinValue)]
    [TestCase(float.NegativeInfinity, int.MinValue)]
    [TestCase(float.NaN, int.MinValue)]
    [TestCase(2147483648f, int.MinValue)]
    public void AFloatThatIsNoIntegerCutsToTheSmallest(float f, int expected) =>
        Assert.That(f.CutToInt(), Is.EqualTo(expected));
}
