/*
 * Moves the clock far ahead, lets the game's waits begin there and puts the clock back, to check
 * that stored times neither lock the player out nor give anything early. The stage holds the
 * clock: ComeBackAfter moves it and starts a new visit, while SetUtcNow changes it under the
 * running game. BeginToWaitForEverything starts the waits, and WaitsTooLong lists those that
 * exceed their usual length, so an empty list is the good result.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Features.CampAndChill;
using Quillmere.Flow;
using Quillmere.Market;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Services;
using Quillmere.Social;

namespace Quillmere.Tests.Core;

public class StoredTimeTests
{
    private const string Timer = "a timed offer";

    private static readonly TimeSpan _year = TimeSpan.FromDays(365);

    private static HWPlayer Player => Game.Instance!.player!;

    /// <summary>
    /// Runs once for each value of the flag: the clock is put right either while the game runs or
    /// between two visits, and the waits must come out the same.
    /// </summary>
    [Test]
    public void AClockThatWasAYearAheadCostsAUsualWaitAtMost([Values] bool isPutRightInTheGame)
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.PutSleepers(2);
        stage.ComeBackAfter(TimeSpan.FromMinutes(1)); // the second visit, with which Rivu comes
        Assert.That(WaitsTooLong(), Is.Empty);

        stage.ComeBackAfter(_year);
        BeginToWaitForEverything(stage);
        Assert.That(WaitsTooLong(), Is.Empty);
        if (isPutRightInTheGame)
            stage.Clock.SetUtcNow(stage.Clock.UtcNow - _year);
        else
            stage.ComeBackAfter(-_year);

        Assert.That(WaitsTooLong(), Is.Empty);
        // A last sync still lying in the abandoned year would make this difference negative.
        Assert.That(stage.Clock.LocalNow - LoginManager.lastSuccessfullSync, Is.GreaterThanOrEqualTo(TimeSpan.Zero));
        if (isPutRightInTheGame)
            Collecting.Quests.GetTimeRemaining(); // begins her day anew
        Assert.That(Collecting.Quests.GetTimeRemaining().TotalHours, Is.EqualTo(24).Within(0.1));

        // 1.1 days are 26.4 hours, longer than the 23 hours of the daily chest and the 600 seconds
        // of the timer. The chest count of 2 is the one claimed while the clock was ahead and the
        // one claimed here.
        stage.ComeBackAfter(TimeSpan.FromDays(1.1));
        HWDailyChestsManager.TryClaimChest();
        Assert.That((HWDailyChestsManager.GetTotalChestsCollected(), FriendManager.IsGiftingInCooldown(), Monster.ActiveMonsters.Count,
            HWServices.GetTimerService().GetTimer(Timer)!.Status),
            Is.EqualTo((2, false, 2, EnumTimerStatus.EXPIRED)), "and the wait is over in its time");
    }

    [Test]
    public void SettingTheClockOnAndBackByADayOpensNoCapsule()
    {
        using var stage = new ScreenStage(Place.Camp);
        // Read before the capsule is taken, as the usual wait to measure against. With the clock a
        // day back, the time left must be that wait plus 86400 seconds, so the day is added and
        // not forgiven.
        var wait = CampAndChillManager.Instance.GetTimeToFreeCapsule(CapsuleType.Bronze);
        CampAndChillManager.Instance.SetLastTimeCapsuleFree(CapsuleType.Bronze);
        stage.ComeBackAfter(TimeSpan.FromDays(-1));

        Assert.That(CampAndChillManager.Instance.SecondsUntilFree(CapsuleType.Bronze) - wait, Is.EqualTo(24 * 3600).Within(60));
    }

    [TestCase(365, 0)]
    [TestCase(10, 1)]
    public void DaysOfAGemPassAreOnlyMissedWhenTheyHavePassed(int daysAhead, int collectedThere)
    {
        using var stage = new ScreenStage(Place.Camp);
        DailyPass.NewDailyPassPurchased(PremiumCurrencyPackDefinition.Find("dailypass1")!);
        stage.ComeBackAfter(TimeSpan.FromDays(3));
        DailyPass.Instance!.TryGiveTodaysGems();
        // Collected, missed and left make 30 days: by the third day after the purchase, two days
        // have gone by without a claim.
        Assert.That(Pass(), Is.EqualTo((2, 2, 26)));

        stage.ComeBackAfter(TimeSpan.FromDays(daysAhead));
        DailyPass.Instance!.TryGiveTodaysGems();
        stage.ComeBackAfter(TimeSpan.Zero);
        stage.ComeBackAfter(-TimeSpan.FromDays(daysAhead));
        // A claim made ten days ahead still counts after the return and takes the place of a
        // missed day, giving (3, 1, 26). A year ahead the pass has run out, so nothing is
        // collected there and (2, 2, 26) comes back.
        Assert.That(Pass(), Is.EqualTo((2 + collectedThere, 2 - collectedThere, 26)));

        stage.ComeBackAfter(_year);
        stage.ComeBackAfter(TimeSpan.Zero);
        Assert.That(DailyPass.Instance, Is.Null, "a year has really passed");

        static (int, int, int) Pass() =>
            (DailyPass.Instance!.DaysCollected, DailyPass.Instance.DaysMissed, DailyPass.Instance.DaysLeftToCollect);
    }

    private static void BeginToWaitForEverything(ScreenStage stage)
    {
        Currencies.Charge(CurrencyID.Energy, 3);
        // Dragons with no work left are sent to sleep, but this takes stage time, so the wait
        // below must end before the sleep can be measured.
        foreach (var dragon in Monster.Monsters)
        {
            dragon.m_workCapacityLeft = 0;
            dragon.ForceSleep();
        }

        stage.WaitUntil(static () => Monster.ActiveMonsters.Count == 0);
        stage.Put(PrefabDB.kPrefabName_AlarmBonus_0);
        HWDailyChestsManager.TryClaimChest();
        // The hamper must be in the inventory before unlocking starts, because StartUnlocking
        // takes its index there.
        VictoryChestManager.AddNewChestToInventory("Hamper_T1");
        VictoryChestManager.StartUnlocking(0);
        CampAndChillManager.Instance.SetLastTimeCapsuleFree(CapsuleType.Bronze);
        HWServices.GetTimerService().AddTimer(new TimerData(Timer, Clock.Current.UtcNow, duration: 600, remoteSyncFlag: false), start: true);
        (FriendManager.giftsSent, FriendManager.lastSuccessfullSync) = (5, Clock.Current.LocalNow);
        LoginManager.SavelastDate();
        Player.IncrementRvChaliceCount();
    }

    /// <summary>
    /// Pairs the seconds left of each wait with its usual length. A home adds up the sleep of its
    /// occupants, so its limit is multiplied by their number: two sleepers may take twice
    /// SleepSeconds. A timer that is gone counts as 0 seconds.
    /// </summary>
    private static IEnumerable<string> WaitsTooLong()
    {
        Player.ResetRvChaliceCount(); // as whoever offers a video does
        (string What, double Seconds, double Usual)[] waits =
        [
            ("energy", Currencies.s_nextEnergyTime!.SecondsLeft, Currencies.k_energyEveryNSeconds),
            .. Component_MonsterHome.GetAllMonsterHomes()!.Select(static home =>
                ("sleep", (double)home.GetSleepSecondsLeftForAllOccupants(), (double)home.SleepSeconds * home.Sleepers.Count)),
            .. HWAlarmClockManager.GetAlarmBonusesOnBoard().Select(static offer =>
                ("alarm clock", (double)offer.GetTimeRemaining(), (double)offer.alarmClock!.timeout)),
            ("daily chest", HWDailyChestsManager.GetTimeUntilDailyChestUnlocked().TotalSeconds, 23 * 3600),
            ("hamper", VictoryChestManager.chestsInventory[0].TimeToUnlockInSeconds, 3600),
            ("capsule", CampAndChillManager.Instance.SecondsUntilFree(CapsuleType.Bronze),
                CampAndChillManager.Instance.GetTimeToFreeCapsule(CapsuleType.Bronze)),
            ("timer", HWServices.GetTimerService().GetTimer(Timer)?.RemainingTime ?? 0, 600),
            ("gifts", -FriendManager.TimeUntilGiftingCooldownEnds().TotalSeconds, 0),
            ("videos", (DateTime.FromFileTimeUtc(Player.rvChaliceWatchTime) - Clock.Current.UtcNow).TotalSeconds, 0),
        ];
        // Only a wait above its limit is listed, so one that has just begun at its full length
        // passes.
        return waits.Where(static wait => wait.Seconds > wait.Usual).Select(static wait => $"{wait.What}: {wait.Seconds} s");
    }
}
