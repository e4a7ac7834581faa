using System.Linq;
using NUnit.Framework;
using Quillmere.Economy;
using Quillmere.Levels;

namespace Quillmere.Tests.Levels;

/// <summary>How far the energy of a new game goes, at the pace of people and with the game's own numbers.</summary>
[Category("Long")]
public class EveningOfLevelsTests
{
    private const int MinutesOfTheEvening = 120;

    /// <summary>The tally, what to take home, and the way over the map.</summary>
    private const float SecondsBetween = 45;

    private const float SecondsInTheCamp = 3 * 60;
    private const int LevelsBeforeTheCamp = 6;

    [Test]
    public void WhoeverPlaysLevelsAndCampInTurnsNeverWaitsForEnergy()
    {
        var evening = Plan();
        using var stage = new ScreenStage();
        var start = stage.Clock.UtcNow;
        foreach (var (level, cost, seconds) in evening)
        {
            var minute = (stage.Clock.UtcNow - start).TotalMinutes;
            if (minute > MinutesOfTheEvening)
                return;

            TestContext.Out.WriteLine($"minute {minute:0}: {level} for {cost} of {Currencies.Energy}");
            Assert.That(Currencies.CanAfford(CurrencyID.Energy, cost), level);
            Currencies.Charge(CurrencyID.Energy, cost);
            stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddSeconds(seconds));
            Currencies.UpdateEnergyFromAppointment();
        }
    }

    /// <summary>Every level in the order of the map, each as long as it takes; a race is won three times before its level is there.</summary>
    private static List<(string Level, int Cost, float Seconds)> Plan()
    {
        var plan = new List<(string, int, float)>();
        foreach (var level in PlayedLevelTests.Levels)
        {
            using var stage = new LevelPlay(level, seed: 1) { Glance = 5 };
            stage.PlayByHabit();
            var seconds = LevelPlay.Level.PlayTime + SecondsBetween + (plan.Count < LevelsBeforeTheCamp ? 0 : SecondsInTheCamp);
            if (LevelDataManager.LevelData.TryGetValue(level + "_Challenge1", out var race))
                plan.AddRange(Enumerable.Repeat((race.LevelID, race.EnergyCost, seconds), 3));
            plan.Add((level, LevelPlay.Level.Data.EnergyCost, seconds));
        }

        return plan;
    }
}
