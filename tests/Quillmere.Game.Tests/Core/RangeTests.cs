/*
 * Checks the edges of the range types, where drawing and containing follow different rules, and
 * the centring of UberBounds.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Core;

namespace Quillmere.Tests.Core;

public class RangeTests
{
    [Test]
    public void AnIntegerRangeDrawsItsUpperEndButDoesNotContainIt()
    {
        using var stage = new GameStage();
        var range = new RangeI(2, 4);
        // With three possible values, 200 draws practically never miss one.
        var drawn = Enumerable.Range(0, 200).Select(_ => range.Random()).ToHashSet();

        Assert.That(drawn, Is.EquivalentTo(new[] { 2, 3, 4 }));
        Assert.That((range.Contains(2), range.Contains(4)), Is.EqualTo((true, false)));
        Assert.That((range.ToReadableString(), new RangeI(3, 3).ToReadableString()), Is.EqualTo(("2-4", "3")));
        // 99 percent of the way is 9.9, which is cut to 9, not rounded.
        Assert.That(new RangeI(0, 10).GetValueAtPercentOfRange(0.99f), Is.EqualTo(9));
    }

    [Test]
    public void ATurnedFloatRangeStillDrawsBetweenItsEnds()
    {
        using var stage = new GameStage();
        // The ends are reversed: Random copes with that, but Contains finds nothing, not even 3.
        var range = new RangeF(5, 2);
        Assert.That(Enumerable.Range(0, 100).Select(_ => range.Random()), Is.All.InRange(2, 5));
        Assert.That(range.Contains(3), Is.False);
    }

    [Test]
    public void BoundsKeepTheirSizeWhenCentred()
    {
        var bounds = new UberBounds(left: 0, right: 4, bottom: 10, top: 16);
        // A width of 4 and a height of 6 spread evenly around (1, 1): -1 to 3 and -2 to 4.
        bounds.CenterOn(1, 1);
        Assert.That((bounds.Left, bounds.Right, bounds.Bottom, bounds.Top), Is.EqualTo((-1f, 3f, -2f, 4f)));
    }
}
