/*
 * Checks when the wind brings presents and how likely purple stars are. Wind builds a WindLoot
 * from a sheet row with fixed numbers in place of ranges, and Blow drives it by hand beside the
 * stage and notes when its presents appear. Times count from the start of each Blow, not from the
 * start of the stage.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Flow;

namespace Quillmere.Tests.Boards;

public class WindLootTests
{
    [Test]
    public void PresentsComeInWaves()
    {
        using var stage = new BoardStage(". .");
        var wind = Wind("PaperPlane", delay: 2, count: 3, pause: 10);

        // Three presents come 2 seconds apart, at 2, 4 and 6; the pause of 10 then runs from the
        // last one, so the next wave opens at 16.
        Assert.That(Blow(stage, wind, seconds: 21), Is.EqualTo(new[] { 2, 4, 6, 16, 18, 20 }).Within(0.15));
    }

    [Test]
    public void WhenAllDragonsSleepTheWindComesSoonerButNeverLater([Values(5, 1000)] int pause)
    {
        using var stage = new BoardStage(". .");
        var wind = Wind("PaperPlane", delay: 1, count: 1, pause);
        // The only present of the wave comes at 1 second, so the pause has just begun when the
        // dragons fall asleep.
        Blow(stage, wind, seconds: 1.1f);

        wind.AllCampMonstersAsleep();

        // A pause of 5 has about 4.9 seconds left and stays as it is; one of 1000 is cut to
        // somewhere between 6 and 120.
        Assert.That(Blow(stage, wind, seconds: 121)[0], pause == 5 ? Is.EqualTo(5).Within(0.2) : Is.InRange(6, 120));
    }

    [Test]
    [Expects("lootOrPrefabName = Nothing")]
    public void WindThatBringsNothingIsReportedAndBlowsOn()
    {
        using var stage = new BoardStage(". .");
        Blow(stage, Wind("Nothing", delay: 1, count: 2, pause: 10), seconds: 3);

        // Presents are due at 1 and 2 seconds, so two reports show that the first did not stop the
        // wind.
        Assert.That(stage.Reported, Has.Exactly(2).StartsWith("The wind brings nothing"));
    }

    /// <summary>
    /// The comparison has no tolerance, so even a reordering of the float arithmetic can break a
    /// case.
    /// </summary>
    [TestCase(0, 3, 0.05f)]
    [TestCase(2, 3, 0.025f)]
    [TestCase(5, 0, 0.014f)]
    [TestCase(5, 3, 0.0425f)]
    [TestCase(5, 12, 0.1f)]
    public void TheChanceOfAPurpleStarDependsOnVariantAndEnergy(int variant, int energy, float chance) =>
        Assert.That(PurpleStarManager.ChanceFor(variant, energy), Is.EqualTo(chance));

    [TestCase(false, false, 100)]
    [TestCase(true, false, 0)]
    [TestCase(false, true, 0)]
    public void PurpleStarsFallNeitherInChallengesNorWithPurchasesOff(bool isChallenge, bool arePurchasesOff, int stars)
    {
        using var stage = new BoardStage(". .");
        (stage.Level.Data.IsChallenge, Game.NoPurchaseModeOn) = (isChallenge, arePurchasesOff);

        // 100 hits in 2000 draws is a chance of 5 percent, and 70 to 130 pass; where 0 is
        // expected, a single star fails.
        Assert.That(Enumerable.Range(0, 2000).Count(static _ => PurpleStarManager.CanCreatePurpleStar()),
            Is.EqualTo(stars).Within(30).Percent);
    }

    private static WindLoot Wind(string loot, int delay, int count, int pause)
    {
        var wind = new WindLoot(SheetRow.Of($"Wind Loot={loot}; Wind Loot Speed Range=0.5; Wind Loot Spawn Delay Range Seconds={delay}; "
            + $"Wind Loot Count per Wave Range={count}; Wind Loot Wave Delay Range Seconds={pause}"));
        wind.InitForNewLevel();
        return wind;
    }

    /// <returns>The seconds at which something came.</returns>
    private static List<double> Blow(BoardStage stage, WindLoot wind, float seconds)
    {
        var (began, times) = (stage.Clock.Time, new List<double>());
        DrawnObject.OnObjectSpawn += thing =>
        {
            // The speed of 0.5 that Wind sets serves as the mark by which presents are told from
            // other spawns.
            if (thing.Get<Component_WindCarried>() is { m_speed: 0.5f })
                times.Add(stage.Clock.Time - began);
        };
        for (; stage.Clock.Time < began + seconds; stage.Step())
            wind.Update();
        return times;
    }
}
