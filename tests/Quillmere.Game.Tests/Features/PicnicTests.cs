/*
 * Tests the picnic in the camp: points from tapped things, the rewards of its steps, the time
 * left, and the tins that are free now and then. Tests mostly call GrowUp first, because without
 * enough dragon power the picnic is locked. Points come from tapping objects or straight from
 * IncreasePoints, and CloseAllFor clears the popups that follow before the screen is read. The
 * clock is set by hand to reach the end of the picnic or the next free tin.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Features;
using Quillmere.Features.CampAndChill;
using Quillmere.Interface;
using Quillmere.Services.Logging;
using Quillmere.Tests.Screens;

namespace Quillmere.Tests.Features;

[Category("Long")]
public class PicnicTests
{
    private static CampAndChillManager Picnic => Visiting.Picnic;

    [Test]
    public void EveryStepIsPaidOnceAlsoWhenThePlayerLeavesBeforeTheBarHasShownIt()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp();
        var before = Visiting.InOrbs;
        // A single tree of this kind is worth one point in the camp; TapsInALevelEarnNothing
        // relies on the same kind.
        stage.Put("LifeTree_2").Tapped();
        Assert.That(Picnic.PlayerData.Points, Is.EqualTo(1));

        while (!Picnic.IsCampAndChillComplete())
        {
            Picnic.IncreasePoints(650);
            // A tenth of a second is too short for the bar to show the new points, so the game
            // closes while rewards are still to be shown.
            stage.Run(seconds: 0.1f);
            stage.ComeBackAfter(TimeSpan.FromHours(1));
            stage.CloseAllFor(seconds: 1);
        }

        stage.CloseAllFor(seconds: 10);
        // The comparison ignores order but not number, so a reward that is paid twice fails as
        // surely as one that is missing.
        Assert.That(Visiting.InOrbs,
            Is.EquivalentTo(before.Concat(Picnic.CampAndChillData!.Steps.Select(static step => step.RewardPrefabName))));
        Assert.That(stage.Read("PicnicBar/Count"), Is.EqualTo("470/470"));
    }

    [Test]
    public void SeedsEarnTheirWorthUntilThePicnicEndsAndWhatIsOwedThenIsStillPaid()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp();
        // Three and a half days remain, which the timer rounds down to 3.
        stage.Clock.SetUtcNow(Picnic.CampAndChillData!.EndDate.AddDays(-3.5));
        stage.Put("Picnic_Seed_3").Tapped();
        stage.Run(seconds: 1);
        Assert.That((stage.Read("PicnicBar/Count"), stage.Read("PicnicButton/Timer")), Is.EqualTo(("14/20", "3 days left")));

        // Both seeds are put out while the picnic runs, so that only the moment of the tap
        // differs.
        var (last, late) = (stage.Put("Picnic_Seed_3"), stage.Put("Picnic_Seed_3"));
        last.Tapped();
        stage.Clock.SetUtcNow(Picnic.CampAndChillData.EndDate.AddDays(1));
        late.Tapped();
        stage.CloseAllFor(seconds: 3);
        // A seed is worth 14 points: two make 28, which pays the step of 20 and leaves 8. The late
        // seed adds nothing, or the rest would be 22.
        Assert.That((Picnic.PlayerData.Step, Picnic.PlayerData.Points, stage.Shows("PicnicBar")), Is.EqualTo((1, 8, false)));
        Assert.That(Visiting.InOrbs, Has.One.EqualTo("LifeTree_2"));
    }

    [TestCase("Feature-PicnicBegins", "99 days left")]
    [TestCase("Feature-PicnicLadder", "99 days, 21 hours")]
    [TestCase("Feature-SeasonTracks", "99 days left")]
    public void TheTimeLeftIsSeenOnceItIsLessThanAHundredDays(string panel, string timeLeft)
    {
        using var stage = new ScreenStage(Place.Camp);
        SampleTests.Open(panel, stage);
        Assert.That((stage.Shows("PicnicButton/Timer"), stage.Shows("Book/Timer")), Is.EqualTo((false, false)));

        // With 99.9 days left the short form drops the fraction, and the long form turns 0.9 days,
        // or 21.6 hours, into 21 hours.
        stage.Clock.SetUtcNow(Picnic.CampAndChillData!.EndDate.AddDays(-99.9));
        stage.Step();
        Assert.That((stage.Read("PicnicButton/Timer"), stage.Read("Book/Timer")), Is.EqualTo(("99 days left", timeLeft)));
    }

    [Test]
    public void WhoseDragonsAreTooFewSeesThePicnicAndHowMuchPowerItWants()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.Tap("PicnicButton");
        Assert.That((Visiting.OnTop, stage.Read("DragonProgress/Count")), Is.EqualTo((PopupType.CampAndChillLock, "0/30")));
    }

    [Test]
    public void WhatIsEarnedBeforeThePicnicHasBeenWelcomedIsKept()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp();
        // Resetting the record makes the picnic one that has not been welcomed yet; the points
        // below then also bring up the preview.
        Picnic.PlayerData.Reset();
        Picnic.IncreasePoints(5);
        Assert.That((Picnic.PlayerData.Points, Visiting.OnTop), Is.EqualTo((5, PopupType.CampAndChillPreview)));

        Picnic.OpenPreviewPanel();
        Assert.That(Picnic.PlayerData.Points, Is.EqualTo(5));
    }

    [Test]
    public void TapsInALevelEarnNothing()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp();
        stage.Go(Place.Level);
        Picnic.CheckItemForPoints(DrawnObject.Create("LifeTree_2")!);
        // The lock is checked too, so that zero points cannot be put down to a picnic that is
        // still locked.
        Assert.That((Picnic.IsCampAndChillLock(), Picnic.PlayerData.Points), Is.EqualTo((false, 0)));
    }

    [Test]
    public void ATinThatBecameFreeWhileTheComputerSleptCostsNothing()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp();
        Picnic.IncreasePoints(60);
        stage.CloseAllFor(seconds: 3);
        Picnic.SetLastTimeCapsuleFree(CapsuleType.Bronze);
        stage.Tap("TinsButton");
        Assert.That(stage.Read("Capsule1/Buy"), Is.EqualTo("5"));

        // The clock jumps with the popup open and no frames run, as during sleep; the resume that
        // follows has to bring the price up to date.
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(4));
        stage.Pause(false);
        stage.Step();
        Assert.That(stage.Read("Capsule1/Buy"), Is.EqualTo("0"));
        var gems = Currencies.Premium;
        stage.Tap("Capsule1/Buy");
        Assert.That((Currencies.Premium, Camping.All("Event_Gacha_1").Count), Is.EqualTo((gems, 1)));
    }

    [Test]
    public void ATinIsFreeThenCostsGemsUntilItsTimeHasPassed()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp();
        Picnic.IncreasePoints(60);
        stage.CloseAllFor(seconds: 3);
        var gems = Currencies.Premium;
        // The first tin is free, the second goes through the confirmation and costs 5 gems, and
        // the third is free again after four hours, so 5 gems are spent on three tins.
        Buy();
        Buy();
        stage.Tap("CapsuleConfirmPurchasePopup/Buy");
        stage.ComeBackAfter(TimeSpan.FromHours(4));
        stage.CloseAllFor(seconds: 0);
        Buy();

        Assert.That(Currencies.Premium, Is.EqualTo(gems - 5));
        Assert.That(Camping.All("Event_Gacha_1").Select(SeedsIn).ToList(), Has.Count.EqualTo(3).And.All.InRange(10, 20));

        void Buy()
        {
            stage.Settle();
            stage.Tap("TinsButton");
            stage.Tap("Capsule1/Buy");
        }

        // Adds up the points of the picnic seeds in a tin, leaving out the other loot.
        static float SeedsIn(DrawnObject tin) => tin.CustomLootBundle.PrefabLoot
            .Where(static name => name.StartsWith("Picnic", StringComparison.Ordinal))
            .Sum(static name => FeatureTexts.KindOf(name)!.Strength);
    }
}
