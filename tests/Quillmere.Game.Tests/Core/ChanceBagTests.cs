/*
 * Checks weighted drawing from ChanceBag and WeightedList. Count draws 1000 times and tallies the
 * items, so the tests compare frequencies with weights and leave room for chance.
 */
using NUnit.Framework;
using Quillmere.Core;

namespace Quillmere.Tests.Core;

public class ChanceBagTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Start() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void ItemsComeAsOftenAsTheyWeighAndNeverOnceTakenOut()
    {
        var bag = new ChanceBag<string>(("rare", 1), ("common", 3), ("never", 0));
        // Weights 1 and 3 add up to 4, so about 250 of 1000 draws should be "rare"; a weight of 0
        // must never come up.
        var drawn = Count(() => bag.Random()!);
        Assert.That(drawn.GetValueOrDefault("rare"), Is.InRange(200, 300));
        Assert.That(drawn.GetValueOrDefault("never"), Is.Zero);

        while (bag.RandomPair() is { Item: not "rare" } pair)
            bag.Remove(pair);
        Assert.That(Count(() => bag.Random()!)["rare"], Is.EqualTo(1000));
    }

    [Test]
    public void AnEmptyBagOrListGivesNothing()
    {
        Assert.That(new ChanceBag<string>().RandomPair(), Is.Null);
        // For a value type nothing means the default, here Sunday, which a caller cannot tell from
        // a drawn Sunday.
        Assert.That(new ChanceBag<DayOfWeek>().Random(), Is.EqualTo(DayOfWeek.Sunday));
        Assert.That(new WeightedList<string>().GetRandomElementWeighted(), Is.Null);
    }

    private static Dictionary<string, int> Count(Func<string> draw)
    {
        var counts = new Dictionary<string, int>();
        for (var i = 0; i < 1000; i++)
        {
            var item = draw();
            counts[item] = counts.GetValueOrDefault(item) + 1;
        }

        return counts;
    }
}
