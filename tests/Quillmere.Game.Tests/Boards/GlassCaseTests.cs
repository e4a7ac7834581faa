/*
 * Checks how long a glass case with a second flower lasts in the camp, and that a bought one gives
 * its loot once. Both tests count things by prefab name through Camping.All, so the flower that
 * stands in the camp counts as well as one from a case.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;

namespace Quillmere.Tests.Boards;

public class GlassCaseTests
{
    private const string Case = "ProgressionDupe_Case_1x1";
    private const string Twin = "Dreamflower_6";

    [TestCase(59, 1)]
    [TestCase(61, 0)]
    public void ACaseWaitsAnHourAlsoWhileTheGameIsClosed(int minutes, int cases)
    {
        using var stage = new ScreenStage(Place.Camp);
        var flower = stage.Put(Twin);
        flower.Definition.m_dupeChance = 1;
        HWProgressionDupeController.Instance.CreateCase(flower);
        stage.Run(seconds: 2);
        // The one twin counted here is the flower itself; the other is still loot inside the case.
        Assert.That((HWProgressionDupeController.GetLoot(Camping.All(Case).Single()), Camping.All(Twin).Count), Is.EqualTo((Twin, 1)));

        stage.ComeBackAfter(TimeSpan.FromMinutes(minutes));
        Assert.That(Camping.All(Case), Has.Count.EqualTo(cases));

        // After 59 minutes away about one minute is left, which 65 seconds cover. The count of one
        // below shows that a case that runs out leaves no second flower.
        stage.WaitUntil(static () => Camping.All(Case).Count == 0, seconds: 65);
        Assert.That(Camping.All(Twin), Has.Count.EqualTo(1));
    }

    [Test]
    public void ABoughtCaseBurstsOnceHoweverOftenItIsTapped()
    {
        using var stage = new ScreenStage(Place.Camp);
        var bought = DrawnObject.CreateInFreeCell("ProgressionDupe_Case_Purchased_1x1", null, false, false)!;
        bought.CustomLootBundle.AddLoot(Twin);
        stage.Settle();

        // No time runs between the two taps, so the second comes before the case has had a chance
        // to burst and vanish.
        bought.ConfirmedTap();
        bought.ConfirmedTap();
        stage.Run(seconds: 5);

        Assert.That((Camping.All(Twin).Count, Camping.All("ProgressionDupe_Case_Purchased_1x1").Count), Is.EqualTo((1, 0)));
    }
}
