/*
 * Plays the daily reward in the camp as a player does, by touching Camp_Plinth, tapping popups and
 * moving the clock, then compares Visiting.InOrbs and the stored PlayerActivityData.
 * HaveBreakfasted lets a test begin in the middle of a cycle, while the first test goes through
 * the tutorial and a whole cycle. Two tests concern the words that show the time until the next
 * meal: FindTime gets their label, and FindWidgetAtEnd asks which widget lies under one end of it.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Features;
using Quillmere.Features.DailyRewards;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services.Logging;

namespace Quillmere.Tests.Features;

[Category("Long")]
public class DailyRewardTests
{
    /// <summary>
    /// Reads the preferences anew at each use, so the tests compare what was written and not what
    /// the game holds in memory.
    /// </summary>
    private static PlayerActivityData Stored => Json.Read<PlayerActivityData>(Preferences.Current.GetText(nameof(PlayerActivityData)))!;

    [Test]
    public void FourWeeksWithAMissedDayGiveEveryRewardOfTheCycleOnce()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.WakeFeatures();
        stage.Put("Dragon_Crimson_2_Root");
        stage.Run(seconds: 6);
        stage.Touch("Camp_Plinth");
        stage.Tap("DailyRewardTutorialPopup/Okay");
        var cycle = FeatureData.Load<DailyRewardsData>(nameof(DailyRewardsData))!.GetCycle(1)!;
        foreach (var (day, reward) in cycle.Weeks.SelectMany(static week => week.Rewards).Index())
        {
            // On the first day the popup is already open after the tutorial. Index 10, the
            // eleventh day, comes after two days instead of one, so the lost streak has to be kept
            // before the claim.
            if (day > 0)
            {
                stage.ComeBackAfter(TimeSpan.FromDays(day == 10 ? 2 : 1));
                stage.WaitUntil(static () => Visiting.OnTop != PopupType.None);
                stage.Settle();
            }

            if (day == 10)
                stage.Tap("LoseStreakPopup/Keep");

            // Orbs of earlier days may bear the same name, so the difference is compared and not
            // the count.
            var before = Visiting.InOrbs.Count(name => name == reward.Name);
            stage.Tap("ClaimButton");
            Assert.That(Visiting.InOrbs.Count(name => name == reward.Name) - before, Is.EqualTo(reward.Amount), $"day {day + 1}");
        }

        Assert.That((Stored.CurrentCycle, Stored.CurrentWeek, Stored.CurrentDay), Is.EqualTo((2, 1, 1)));
    }

    [TestCase("fa")]
    [TestCase("en")]
    public void TheTimeUntilTheNextMealIsShownWholeOrNotAtAll(string language)
    {
        using var stage = new ScreenStage(Place.Camp, language);
        stage.HaveBreakfasted(daysAgo: 0, week: 1, day: 2);
        stage.CloseAllFor(seconds: 1);
        var (table, words) = (Camping.All("Camp_Plinth")[0], FindTime());
        CameraManager.Instance!.Zoom = 6;
        var timesSeen = 0;
        for (var aside = -12; aside <= 12; aside++)
        {
            CameraManager.Instance.CenterAt(table.Position2D.X + aside, table.Position2D.Y + 4); // beside the shop
            stage.Settle();
            if (!words.SceneObject.IsActiveInScene)
                continue;

            timesSeen++;
            foreach (var end in (float[])[-0.5f, 0.5f])
                Assert.That(FindWidgetAtEnd(stage, words, end), Is.Null, $"{aside} aside");
        }

        // With 25 places tried, 0 would mean that the words were never shown and nothing was
        // checked, and 25 that they never gave way.
        Assert.That(timesSeen, Is.InRange(5, 18));
    }

    [TestCase(9)]
    [TestCase(12)]
    public void TheTimeUntilTheNextMealEndsBeforeRivusButton(float zoom)
    {
        using var stage = new ScreenStage(Place.Camp, "fa"); // it has the longest words
        stage.HaveBreakfasted(daysAgo: 0, week: 1, day: 2);
        stage.CloseAllFor(seconds: 1);
        stage.CallRivu(wanted: 2, inCamp: 1);
        Collecting.Quests.OnQuestPopupOpen();
        CameraManager.Instance!.Zoom = zoom;
        stage.Settle();

        var (words, button) = (FindTime(), Collecting.Quests.GetShip()!.Get<Component_DailyQuest_Ship>()!.progressPopup!.giveNowButton);
        // Both must be showing, or finding no widget at the end of the words would prove nothing.
        Assert.That(words.SceneObject.IsActiveInScene && button.IsActiveInScene);
        Assert.That(FindWidgetAtEnd(stage, words, 0.5f), Is.Null);
    }

    [Test]
    public void GivingUpTheStreakBeginsTheSameWeekAgain()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.HaveBreakfasted(daysAgo: 2, week: 2, day: 5);
        stage.Tap("Lose");
        stage.Tap("ClaimButton");
        // The week stays 2 and its days begin again; claiming day 1 moves the record on to day 2.
        Assert.That((Stored.CurrentWeek, Stored.CurrentDay), Is.EqualTo((2, 2)));
    }

    [Test]
    public void ACrashAfterAClaimDoesNotTakeTheReward()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.RepeatExactly(); // no save waits for the disk
        stage.HaveBreakfasted(daysAgo: 1, week: 1, day: 6);
        stage.Tap("ClaimButton");
        stage.Run(seconds: 1);
        // Has to follow the claim and the second after it, since the save under test is the one
        // made by then.
        SaveLoad.GameRecompiled_SAVE_DISABLED = true; // so that closing the game saves nothing
        stage.ComeBackAfter(TimeSpan.Zero);
        Assert.That((Stored.CurrentDay, Visiting.InOrbs.Count(static name => name == "Treasure_Chest_2")), Is.EqualTo((7, 1)));
    }

    [TestCase(0.4f, PopupType.DailyReward)]
    [TestCase(1.05f, PopupType.DailyReward)]
    [TestCase(1.4f, PopupType.None)]
    public void TheMealIsTappedLikeItsTableButNotTheLandBehind(float height, PopupType opens)
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.HaveBreakfasted(daysAgo: 0, week: 1, day: 1);
        // The height says how far up the table is touched: 0.4 and 1.05 still open the popup, 1.4
        // goes past it.
        stage.Touch("Camp_Plinth", height);
        Assert.That(Visiting.OnTop, Is.EqualTo(opens));
    }

    [TestCase(-1, 2)]
    [TestCase(-4000, 1)]
    public void AClockSetBackPaysNothingAndLocksNothingForGood(int daysAgo, int daysToWait)
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.HaveBreakfasted(daysAgo, week: 1, day: 3);
        stage.Touch("Camp_Plinth");
        Assert.That(Visiting.OnTop, Is.EqualTo(PopupType.DailyReward), "and asks no gems for the days that were not missed");
        // A claim one day ahead of the clock is ready on the third look, after two days. One 4000
        // days ahead is ready after a single day, so a far date is not waited out.
        for (var day = 0; day <= daysToWait; day++)
        {
            var isReady = day == daysToWait;
            Assert.That((stage.Shows("ClaimButton"), stage.Read("TimerLabel") == "Ready!"), Is.EqualTo((isReady, isReady)));
            stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddDays(1));
            stage.Settle();
        }
    }

    /// <summary>
    /// Inactive objects are included because the words may be hidden when the label is looked up.
    /// </summary>
    private static Label FindTime() => Camping.All("Camp_Plinth")[0].Get<Component_ProgressMeter>()!.ProgressBar!
        .FindBelow<Component_ProgressMeterRider>(includeInactive: true)!.OptionalLabel_1!;

    /// <param name="stage">With the camp.</param>
    /// <param name="words">On its board.</param>
    /// <param name="end">Half their width to the left or right.</param>
    private static Touchable? FindWidgetAtEnd(ScreenStage stage, Label words, float end)
    {
        // The end is worked out in the label's own space, so it has to go through the world to the
        // screen, where the pointer looks.
        var place = words.SceneObject.ToWorld(new Vector3(end * words.PrintedWidth, 0, 0));
        return stage.Widgets.Pointer.Find(CameraManager.Camera!.WorldToScreen(Globals.Vec2(place)));
    }
}
