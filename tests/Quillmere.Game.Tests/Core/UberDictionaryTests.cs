/*
 * Checks how UberDictionary treats missing and repeated keys, with and without the developer
 * switch, and in which order it keeps its pairs. By default a missing key reads as the default
 * value and a second Add of a key is ignored, both without a report.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Core;

namespace Quillmere.Tests.Core;

public class UberDictionaryTests
{
    [Test]
    public void AMissingKeyReadsAsTheDefaultAndTheFirstOfTwoAddedValuesStays()
    {
        using var stage = new GameStage();
        var amounts = new UberDictionary<string, int>("Amounts", "Tests") { { "a", 1 }, { "a", 2 } };

        Assert.That((amounts["a"], amounts["b"], amounts.Count), Is.EqualTo((1, 0, 1)));
        amounts["a"] = 3;
        Assert.That(amounts["a"], Is.EqualTo(3));
        // Adding a whole pair is stricter than Add with key and value: a repeated key throws here.
        Assert.That(() => amounts.Add(new KeyValuePair<string, int>("a", 4)), Throws.ArgumentException);
        Assert.That(stage.Reported, Is.Empty);
    }

    [Test]
    public void APairAddedAfterARemovalTakesTheFreedPlace()
    {
        var pairs = new UberDictionary<string, int>("Pairs", "Tests") { { "a", 1 }, { "b", 2 }, { "c", 3 }, { "d", 4 } };
        pairs.Remove("b");
        pairs.Remove("c");
        // The place freed last is filled first: "e" takes that of "c" and "f" that of "b", so the
        // order becomes a, f, e, d.
        pairs.Add("e", 5);
        pairs.Add("f", 6);

        Assert.That(pairs.GetKeysAsStrings(), Is.EqualTo(new[] { "a", "f", "e", "d" }));
        Assert.That(pairs.Values.ToArray(), Is.EqualTo(new[] { 1, 6, 5, 4 }));
    }

    [Test]
    public void TheDeveloperSwitchReportsMissingAndRepeatedKeys()
    {
        using var stage = new GameStage();
        DEBUG.CheckForMissingOrDupedKeys = true;
        var days = new UberDictionary<DayOfWeek, string>("N", "T") { { DayOfWeek.Monday, "first" } };

        _ = days[DayOfWeek.Friday];
        days.Add(DayOfWeek.Monday, "second");
        // Asking with TryGetValue is no fault, so the list below holds nothing about Sunday.
        days.TryGetValue(DayOfWeek.Sunday, out _);

        Assert.That(stage.Reported, Is.EqualTo(new[]
        {
            "*** Key Not Found: Friday\n--> In dictionary: T::N[Friday]",
            "*** Trying to add Duplicate Key: Monday\n--> In dictionary: N[T]",
        }));
    }
}
