/*
 * Checks which outputs a merge recipe gives when it is read from a row of its sheet. Usual
 * supplies input and default output and ends with a separator, so that a test can append its
 * chance columns. The first test uses certain or impossible chances to fix the exact outputs, the
 * second counts many rolls.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;

namespace Quillmere.Tests.Boards;

public class MergeRecipeTests
{
    private const string Usual = "Match Input Item=Dreamflower_1; Default Output=Dreamflower_2; ";

    /// <summary>
    /// In the third case the list of chances ends at the empty item 2, so Beacon_1 never comes
    /// despite its weight of 99, and the unreadable weight doesn't rule out the stone. A drop count
    /// of 0, an empty chance or a missing item leads back to the default.
    /// </summary>
    [TestCase("Chance of a Chance Drop=1; Chance Item 1=Stone_1_Root; Drop Count 1=2", "Stone_1_Root Stone_1_Root")]
    [TestCase("Chance of a Chance Drop=1; Chance Item 1=Stone_1_Root; Drop Count 1=2; Also Drop Default Even if Chance Drops=x",
        "Dreamflower_2 Stone_1_Root Stone_1_Root")]
    [TestCase("Chance of a Chance Drop=1; Chance Item 1=Stone_1_Root; Weight 1=heavy; Chance Item 2=; Chance Item 3=Beacon_1; Weight 3=99",
        "Stone_1_Root")]
    [TestCase("Chance of a Chance Drop=1; Chance Item 1=Stone_1_Root; Drop Count 1=0", "Dreamflower_2")]
    [TestCase("Chance of a Chance Drop=; Chance Item 1=Stone_1_Root", "Dreamflower_2")]
    [TestCase("Chance of a Chance Drop=1", "Dreamflower_2")]
    [Expects("heavy", "Outputs list for matching")]
    public void AMergeGivesWhatItsRecipeSays(string chances, string outputs)
    {
        using var stage = new GameStage();

        var recipe = new MatchRecipe(SheetRow.Of(Usual + chances));

        Assert.That(string.Join(' ', recipe.GetPrefabsOfOutputs()), Is.EqualTo(outputs));
    }

    [Test]
    public void ChanceOutputsComeAsOftenAsTheirChanceAndWeightSay()
    {
        const int Rolls = 4000;
        using var stage = new GameStage();
        var recipe = new MatchRecipe(
            SheetRow.Of(Usual + "Chance of a Chance Drop=0.5; Chance Item 1=Stone_1_Root; Weight 1=1; Chance Item 2=Beacon_1; Weight 2=3"));

        var counts = Enumerable.Range(0, Rolls).Select(_ => recipe.GetPrefabsOfOutputs().Single()).CountBy(name => name).ToDictionary();

        // About 2000 defaults are expected, give or take 100; the other 2000 split 1 to 3, into
        // some 500 stones and 1500 beacons.
        Assert.That(counts["Dreamflower_2"], Is.EqualTo(Rolls / 2).Within(5).Percent);
        Assert.That(counts["Beacon_1"], Is.EqualTo(3 * counts["Stone_1_Root"]).Within(15).Percent);
    }
}
