/*
 * Checks the tins an event sells, from the arithmetic of their contents to the purchase on screen.
 * Two tests call the reward functions directly with small tables. The others hold or enter an
 * event on a stage, then use the shop or the manager's own calls and compare gems, tins on the
 * board and the time until the next free one. Time moves mostly by setting the stage's clock, so
 * the order of clock changes and checks matters.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Services;
using static Quillmere.Progress.HWGachaManager;

namespace Quillmere.Tests.Progress;

public class GachaTests
{
    private const string Shop = "ModalGachaShop";

    /// <summary>
    /// 27 is split greedily: two tens leave 7, a five leaves 2, and two ones finish it. Zero gives
    /// no pieces, which joins to an empty text.
    /// </summary>
    [TestCase(27, "ten ten five one one")]
    [TestCase(0, "")]
    public void AnAmountIsPaidFromTheLargestPieceDown(int amount, string pieces) =>
        Assert.That(string.Join(' ', GetCurrencyRewards(new() { [1] = "one", [5] = "five", [10] = "ten" }, amount)), Is.EqualTo(pieces));

    [Test]
    public void PicksFollowTheWeightsAndABorderGoesToTheEarlierEntry()
    {
        using var stage = new GameStage();
        LiveEventGachaEntryRO[] entries =
            [new() { RewardId = "a" }, new() { RewardId = "b", Weight = 5 }, new() { RewardId = "c", Weight = 5 }];

        var picks = Enumerable.Range(0, 5000).CountBy(_ => GetRewardsFromGachaEntries(entries).RewardId).OrderBy(static pick => pick.Key);

        // The shares fit a whole roll from 0 to 9 held against running sums of 0, 5 and 10, where
        // a tie stays with the earlier entry: 0 gives a, 1 to 5 give b, 6 to 9 give c. The margin
        // of 120 is over three standard deviations, about 35 for b.
        Assert.That(picks.Select(static pick => pick.Value), Is.EqualTo([500, 2500, 2000]).Within(120));
        // An empty table gives a blank reward and a zero instead of throwing.
        Assert.That(GetRewardsFromGachaEntries([]), Is.EqualTo(("", 0)));
    }

    [Test]
    public void TheSmallTinIsFreeEveryThreeHoursAndOnceAfterTheEnd()
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();
        var gems = Currencies.Premium;
        stage.Open(Shop);
        Assert.That((stage.Read("Small/Buy"), stage.Shows("Small/Free")), Is.EqualTo(("0", true)));

        // A free tin is handed over without a question, so no Confirm follows here, unlike the
        // paid tap further down.
        stage.Tap("Small/Buy");
        Assert.That((Camping.All("Event_Gacha_1").Count, Currencies.Premium), Is.EqualTo((1, gems)));
        stage.Open(Shop);
        Assert.That((stage.Read("Small/Buy"), stage.Shows("Small/Free")), Is.EqualTo(("5", false)));
        // A little time has passed since the free tin, so less than three hours remain and the
        // note begins with 2.
        Assert.That(stage.Read("Small/Note"), Does.StartWith("Free in 2"));

        stage.Tap("Small/Buy");
        // Lands exactly on the border, where the tin still has its price. Time goes on while
        // Confirm is tapped, and the price must be judged then, so the open question ends in a
        // free tin.
        stage.Clock.SetUtcNow(stage.Clock.UtcNow + GetTimeUntilFree());
        Assert.That(IsGachaFree(), Is.False, "not at three hours exactly");
        stage.Tap("Confirm");
        Assert.That((Camping.All("Event_Gacha_1").Count, Currencies.Premium), Is.EqualTo((2, gems)), "it became free while asking");

        stage.Clock.SetUtcNow(stage.Clock.UtcNow + TimeSpan.FromDays(8));
        Assert.That(IsGachaFree());
        // Counts the one free tin after the end as used. A day is far longer than the three-hour
        // wait, so the refusal below comes from the event being over and not from the timer.
        ResetGachaTimer();
        stage.Clock.SetUtcNow(stage.Clock.UtcNow + TimeSpan.FromDays(1));
        Assert.That(IsGachaFree(), Is.False);
    }

    [Test]
    public void AFreeTinThatWasTakenInTheFutureIsWaitedForAsUsual()
    {
        using var stage = new ScreenStage();
        stage.HoldEvent();
        // Puts the last free tin 900 days ahead, as happens when a device's clock is set back.
        // Merely capping the answer at the usual wait would not pass: the stored time would still
        // lie ahead at the second check and the tin would stay locked.
        HWEventManager.GetEventSaveDataForCurrentEvent()!.m_timeOfLastFreeGacha = stage.Clock.UtcNow.AddDays(900).ToFileTimeUtc();
        Assert.That(GetTimeUntilFree(), Is.EqualTo(gachaUnlockPeriod));

        stage.Clock.SetUtcNow(stage.Clock.UtcNow + gachaUnlockPeriod + TimeSpan.FromSeconds(1));
        Assert.That(IsGachaFree());
    }

    [Test]
    public void ABoughtTinKeepsWhatItPromisesEvenWithoutRoom([Values] bool isBoardFull)
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();
        // Fills the board until Place returns null. Bubbles are not allowed, since they would take
        // the bricks that find no cell and the loop would not end for lack of room.
        while (isBoardFull && Delivery.Place("Stone_1_Root", allowLootOrb: false) is not null)
            stage.Step();
        var gems = Currencies.Premium;

        stage.Open(Shop);
        stage.Tap("Large/Buy");
        stage.Tap("Confirm");
        stage.Go(Place.Map);
        stage.Enter(Sneezing.Level);
        if (isBoardFull)
        {
            // Makes room before the bubble is tapped, so the tin inside has a cell to land on.
            Camping.All("Stone_1_Root").ForEach(static brick => brick.DestroyDrawnObject());
            stage.Run(2);
            DrawnObject.GetAllDrawnObjects().Single(static thing => thing.Get<LootOrb>() is not null).ConfirmedTap();
            stage.Run(2);
        }

        var (dots, others) = (new List<int>(), 0);
        // Single makes sure that one tin, neither lost nor doubled, is left after going out and
        // back in. Its dots are added up by strength, because the promise is about their sum and
        // not their number.
        foreach (var kind in Camping.All("Event_Gacha_3").Single().Contents())
            if (kind.StartsWith("Event_Dot", StringComparison.Ordinal))
                dots.Add((int)MatchObjectDefinition.Definitions[kind]!.Strength);
            else
                others++;
        Assert.That(gems - Currencies.Premium, Is.EqualTo(40));
        Assert.That(dots.Sum(), Is.InRange(280, 360));
        Assert.That(others, Is.InRange(3, 4));
    }

    [Test]
    public void OnlyTheCardTellsTheOddsForTheKindOfATinKnowsNothingOfWhatIsPutIn()
    {
        using var stage = new ScreenStage();
        HWServices.GetDB().SetBool(EFConsts.LOOT_BOX_INFO_ENABLED_FIELD, true, flush: false);
        stage.EnterEvent();
        stage.Open(Shop);
        Assert.That(stage.Shows("Large/Odds"));

        // The question must offer Confirm but no button for the odds, although the setting is on
        // and the card has just shown them.
        stage.Tap("Large/Buy");

        Assert.That((stage.Shows("Confirm"), stage.Shows("LootInfoButton")), Is.EqualTo((true, false)));
    }

    [Test]
    public void TooFewGemsBuyNothingNeitherAtFirstNorAfterTheQuestion()
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();
        var answers = new List<bool>();

        TryPurchaseGacha(GachaLevel.Medium, answers.Add);
        // Leaves 14 gems, too few for a medium tin, after the question was opened with enough.
        // Confirming has to check the purse again and answer false; the second call answers false
        // without a question being confirmed.
        Currencies.Charge(CurrencyID.Premium, Currencies.Premium - 14);
        PopupManager.GetFirstDialogs()!.ConfirmCallback!();
        TryPurchaseGacha(GachaLevel.Medium, answers.Add);
        stage.Settle();

        Assert.That(answers, Is.EqualTo([false, false]));
        Assert.That((Camping.All("Event_Gacha_2").Count, Currencies.Premium), Is.EqualTo((0, 14)));
    }
}
