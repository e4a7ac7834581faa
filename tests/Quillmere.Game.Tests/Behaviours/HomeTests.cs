/*
 * Checks the camp's dragon houses: going to bed, waking by time, gems or buttons, relaxing
 * indoors, and the star tiers that set the sleeping time. Most tests put a house and dragons on a
 * ScreenStage, then run frames for what dragons do and move the UTC clock, or come back later, for
 * how long they sleep.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Interface;
using Quillmere.Services;
using static Quillmere.Behaviours.SleepingTimeData;

namespace Quillmere.Tests.Behaviours;

public class HomeTests
{
    /// <summary>
    /// Looked up at each use, so after ComeBackAfter it gives the house that stands then. Single
    /// throws unless there is exactly one.
    /// </summary>
    private static Component_MonsterHome Home => Component_MonsterHome.GetAllMonsterHomes()!.Single();

    [Test]
    public void ATiredDragonGoesToBedByItselfAndComesOutRested()
    {
        using var stage = new ScreenStage(Place.Camp);
        var home = stage.Put("MonsterHouse_1").Home!;
        var dragon = stage.Put(Camping.Dragon).AsMonster!;
        // Having no work left is what sends the dragon to bed here; nothing else in the test does.
        dragon.m_workCapacityLeft = 0;

        stage.WaitUntil(() => home.currentSleeper == dragon, seconds: 60);
        stage.Step();
        Assert.That((dragon.Root!.Active, home.ProgressBar_Header!.Text), Is.EqualTo((false, "Sleeping")));

        // Sleep is measured on the UTC clock, so moving it by 10 minutes ends the rest at the next
        // step, without the frames between.
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddMinutes(10));
        stage.Step();
        Assert.That((dragon.Root.Active, home.ProgressBar_Header), Is.EqualTo((true, (object?)null)));
        Assert.That(dragon.m_workCapacityLeft, Is.EqualTo(dragon.MonsterDef.WorkCapacity + 15), "a new player's dragons get more");
    }

    /// <summary>
    /// The three sleep in turn, 10 minutes each. After 12 minutes one is up, two are asleep and 30
    /// - 12 = 18 minutes remain; after 32 the difference is negative and Max holds it at 0.
    /// </summary>
    [TestCase(5, 3)]
    [TestCase(12, 2)]
    [TestCase(32, 0)]
    public void SleepGoesOnWhileTheGameIsClosed(int minutes, int stillAsleep)
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.PutSleepers(3);
        var power = DrawnObject.TotalDragonPower;

        stage.ComeBackAfter(TimeSpan.FromMinutes(minutes));

        Assert.That((Home.Sleepers.Count, Monster.ActiveMonsters.Count), Is.EqualTo((stillAsleep, 3 - stillAsleep)));
        // Sleepers still count as dragons and keep their power, though ActiveMonsters leaves them
        // out.
        Assert.That((Monster.NumMonsters, DrawnObject.TotalDragonPower), Is.EqualTo((3, power)));
        Assert.That(Home.GetSleepSecondsLeftForAllOccupants(), Is.EqualTo(Math.Max(30 - minutes, 0) * 60).Within(20));

        stage.ComeBackAfter(TimeSpan.FromHours(1));
        Assert.That((Monster.ActiveMonsters.Count, DrawnObject.TotalDragonPower), Is.EqualTo((3, power)));
    }

    [TestCase(false, 24)]
    [TestCase(true, 0)]
    public void GemsWakeAllWithExtraJobsUnlessTheyWokeMeanwhile(bool wakeMeanwhile, int price)
    {
        using var stage = new ScreenStage(Place.Camp);
        var home = stage.PutSleepers(3);
        stage.Run(seconds: 2);
        var gems = Currencies.Premium;

        stage.Tap(stage.Find<Component_SpeedUpButton>()!.SceneObject);
        stage.Settle();
        // The question is already open when they wake, so confirming it must cost nothing and give
        // no extra 15 jobs.
        if (wakeMeanwhile)
            home.WakeAllSleepers();
        stage.Tap("Confirm");

        Assert.That((gems - Currencies.Premium, home.Sleepers.Count), Is.EqualTo((price, 0)));
        Assert.That(Monster.Monsters.Select(static dragon => dragon.m_workCapacityInitial - dragon.MonsterDef.WorkCapacity),
            Is.All.EqualTo(wakeMeanwhile ? 0 : 15));
    }

    [Test]
    public void AHouseThatGoesPutsItsSleepersOutAsTiredAsTheyAre()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.PutSleepers(2).Get<DrawnObject>()!.DestroyDrawnObject();
        stage.Step();

        Assert.That(Monster.ActiveMonsters.Select(static dragon => dragon.m_workCapacityLeft), Is.EqualTo([0, 0]));
    }

    [Test]
    public void ADragonThatIsStoppedInTheDoorGetsItsShapeBack([Values("tapped", "house gone", "sent on")] string why)
    {
        using var stage = new ScreenStage(Place.Camp);
        var house = stage.Put("MonsterHouse_1");
        var dragon = stage.Put(Camping.Dragon).AsMonster!;
        dragon.ForceSleep();
        stage.WaitUntil(() => dragon.BeingSubState_UseObjectState == BeingSubState_UseObjectStateID.StartUsingObject);
        stage.Run(seconds: 0.3f);
        Assert.That(dragon.SceneObject.LocalScale.X, Is.LessThan(dragon.m_restingScale.X / 2));

        if (why == "tapped")
            dragon.Select();
        else if (why == "house gone")
            house.DestroyDrawnObject();
        else
            dragon.ForceSleep();
        // A dragon sent to bed again would soon shrink once more, so it is looked at right away,
        // while the other two cases get 1.5 s. Having been below half its resting size, it must
        // now be above 0.7 of it.
        stage.Run(seconds: why == "sent on" ? 0.02f : 1.5f);

        Assert.That(dragon.SceneObject.LocalScale.X, Is.GreaterThan(dragon.m_restingScale.X * 0.7f));
    }

    [Test]
    public void DragonsBeyondFifteenRelaxIndoorsUntilThereIsRoomOrATap()
    {
        using var stage = new ScreenStage(Place.Camp);
        var home = stage.Put("MonsterHouse_1").Home!;
        for (var i = 0; i < 17; i++)
            stage.Put(Camping.Dragon);
        stage.WaitUntil(() => home.Relaxers.Count == 2, seconds: 90);

        home.Tapped();
        Assert.That(home.Relaxers, Has.Count.EqualTo(1));
        // The tap let one out, so 16 are about; three fewer make 13, and the last relaxer has
        // room. ToList copies the three first, so destroying them cannot disturb the list being
        // read.
        Monster.ActiveMonsters.Take(3).ToList().ForEach(static dragon => dragon.DestroyDrawnObject());
        stage.WaitUntil(() => home.Relaxers.Count == 0);
    }

    [Test]
    public void WithManualControlButtonsWakeAndSendToBed()
    {
        using var stage = new ScreenStage(Place.Camp);
        Camping.Switch(EFConsts.AB_TEST_KEY__DRAGON_SLEEP_MANUAL_CONTROL_ENABLED, true);
        var home = stage.PutSleepers(2);

        var control = stage.Find<Component_DragonSleepControl>()!;
        stage.Tap(control.ButtonWake.SceneObject);
        Assert.That(Monster.ActiveMonsters, Has.Count.EqualTo(2));
        stage.Settle();
        stage.Tap(control.ButtonForceSleeping.SceneObject);
        stage.WaitUntil(() => home.Sleepers.Count == 2);
    }

    [Test]
    public void TheQuestionAboutOneDragonIsAnsweredOnce()
    {
        using var stage = new ScreenStage(Place.Camp);
        var answers = new List<bool>();
        var popup = InLevel_UIEventHandler.Instance.wakeDragonPopup;
        popup.Show(stage.Put(Camping.Dragon).AsMonster!, answers.Add);
        stage.Settle();

        stage.Tap("Confirm");
        // Called straight after the confirmation, this must not add a second answer.
        popup.OnCancel();

        Assert.That(answers, Is.EqualTo([true]));
    }

    /// <summary>
    /// The points are the size of the tier: 15 stars complete the first and 25 more, 40 together,
    /// the second. So 60 stars are tier 3 with 60 - 40 = 20 of progress, and 0 points are asked
    /// there.
    /// </summary>
    [TestCase(0, 1, 0, 15, 7)]
    [TestCase(15, 2, 0, 25, 6)]
    [TestCase(60, 3, 20, 0, 6)]
    public void StarsReachTiersOfMastery(int stars, int tier, int progress, int points, int sleep)
    {
        using var stage = new GameStage();
        LoadData();

        Assert.That(GetMasteryLevelDataFromStarCount(stars), Is.EqualTo((tier, progress, points)));
        Assert.That(GetSleepingTimeAtStarCount(stars, SleepingTimeVariant.Mid), Is.EqualTo(sleep));
    }
}
