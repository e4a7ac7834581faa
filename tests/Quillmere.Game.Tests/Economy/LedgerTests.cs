/*
 * Tests the player's money and energy: caps and what exceeds them, energy that returns with time,
 * the dialogs and shops around them, saving, and the orbs in the camp that keep what the purse
 * cannot hold. Open builds a new stage in the camp before each test and Close disposes of it. The
 * amounts and caps are static, so a test sets those it needs first. Many tests then let the stage
 * settle or run before they look, since dialogs and orbs take some frames to appear.
 */
using System.Linq;
using System.Text.Json.Nodes;
using NUnit.Framework;
using Quillmere.Analytics.GameEvents;
using Quillmere.Backend.Offers;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Texts;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Tests.Economy;

public class LedgerTests
{
    private ScreenStage _stage = null!;

    /// <summary>
    /// Searches anew at each call, so it also finds the orbs of a camp that has been loaded again.
    /// Keep the object itself to follow one orb through a tap.
    /// </summary>
    private static List<DrawnObject> Orbs => DrawnObject.OffGridObjects.FindAll(static thing => thing.SceneObject.Has<LootOrb>());

    [SetUp]
    public void Open()
    {
        _stage = new ScreenStage(Place.Camp);
        // Tests below count the reports or expect a single one, so this message from opening the
        // stage must not be among them.
        _stage.Reported.RemoveAll(static text => text.StartsWith("Tried to load level version", StringComparison.Ordinal));
    }

    [TearDown]
    public void Close() => _stage.Dispose();

    /// <summary>
    /// Energy starts at 15 with a cap of 7: a cap limits what is added, not what is already held.
    /// </summary>
    [Test]
    public void ANewPlayerHasMoneyAndMoreEnergyThanFits() => Assert.That(
        (Currencies.Emblems, Currencies.Stone, Currencies.Premium, Currencies.Energy, Currencies.CurrencyCaps[CurrencyID.Energy]),
        Is.EqualTo((95, 30, 200, 15, 7)));

    /// <summary>
    /// Credit returns what did not fit. 980 + 50 stops at 1000 and returns 30; 1200 is already over
    /// the cap, so it stays and all 50 come back. A debit stops at 0 and returns 0. 20 +
    /// int.MaxValue must not wrap round: the sum is held at int.MaxValue, which leaves int.MaxValue
    /// - 1000. Gems lift their cap to 1050 instead. Energy ends at 15 even under a cap of 1000, and
    /// the excess is not returned.
    /// </summary>
    [TestCase(CurrencyID.Emblems, 980, 50, 1000, 30, 1000)]
    [TestCase(CurrencyID.Emblems, 1200, 50, 1200, 50, 1000)]
    [TestCase(CurrencyID.Emblems, 20, -50, 0, 0, 1000)]
    [TestCase(CurrencyID.Emblems, 20, int.MaxValue, 1000, int.MaxValue - 1000, 1000)]
    [TestCase(CurrencyID.Premium, 1000, 50, 1050, 0, 1050)]
    [TestCase(CurrencyID.Energy, 12, 50, 15, 0, 1000)]
    public void ACreditStopsAtTheCapExceptForGems(CurrencyID currency, int held, int delta, int after, int overflow, int cap)
    {
        (Currencies.CurrencyCaps[currency], Currencies.CurrencyAmounts[currency]) = (1000, held);

        Assert.That(Currencies.Credit(currency, delta), Is.EqualTo(overflow));
        Assert.That((Currencies.GetCurrencyAmount(currency), Currencies.CurrencyCaps[currency]), Is.EqualTo((after, cap)));
    }

    [Test]
    public void WhoTurnsDownEnergyWithTheBackKeyIsShownTheCampOnce()
    {
        _stage.Go(Place.Map);
        Game.Instance!.m_mostRecentHomeID = Globals.k_homeLevelID;
        Currencies.Energy = 0;
        Currencies.ShowNotEnoughEnergyDialog(energyNeeded: 2);
        var shown = new List<bool>();
        // The first round sees the question about energy, the second the invitation to the camp,
        // and the third nothing, as Escape must not bring the invitation back.
        for (var i = 0; i < 3; i++)
        {
            _stage.Settle();
            shown.Add(PopupManager.GetFirstDialogs() is not null);
            _stage.Strike(Engine.Inputs.Key.Escape);
        }

        Assert.That(shown, Is.EqualTo(new[] { true, true, false }));
    }

    [Test]
    public void TheScreenStaysDarkBetweenTheQuestionAboutGemsAndTheirShop()
    {
        Currencies.ShowNotEnoughPremiumCurrency();
        _stage.Settle();
        _stage.TapInTheDark("ModalDialogGeneric1Button/Okay");
        Assert.That(_stage.Shows("PremiumMenu_Menu"));
    }

    [Test]
    public void TheReminderOfAFullStoreComesWhenItFillsAndNotWithWhatNoLongerFits()
    {
        const string Reminder = "Obj_EggButtonSpendBannerTransitioner";
        // The purse holds 95 of 500, so this fills it and most of the credit does not fit.
        Currencies.Credit(CurrencyID.Emblems, 1000);
        _stage.Settle();
        Assert.That(_stage.Shows(Reminder));
        // Without this wait the last check would still see the first banner.
        _stage.WaitUntil(() => !_stage.Shows(Reminder));

        Currencies.Credit(CurrencyID.Emblems, 1);
        _stage.Settle();
        Assert.That(_stage.Shows(Reminder), Is.False);
    }

    /// <summary>
    /// 0.05 has no exact binary form, so a product cut off just below 105 would give 104.
    /// </summary>
    [Test]
    public void ASeasonAddsItsShareWithoutLosingOneToRounding() =>
        Assert.That((SeasonBoost.Raise(100, 0.05f), SeasonBoost.Lower(600, 0.25f)), Is.EqualTo((105, 450)));

    /// <summary>
    /// The cap rises from 500 to 1000 and would then sink to 200, but it stops at the base of 500
    /// with one report. The 900 coins are cut to 500 if asked, and otherwise stay above the cap.
    /// </summary>
    [TestCase(true, 500)]
    [TestCase(false, 900)]
    public void ALostStoreTakesItsCoinsOnlyWhenAskedAndNeverTheBaseCap(bool loses, int coins)
    {
        Currencies.UpdateCurrencyCap(CurrencyID.Emblems, 500, loses);
        Currencies.Emblems = 900;
        Currencies.UpdateCurrencyCap(CurrencyID.Emblems, -800, loses);

        Assert.That((Currencies.Emblems, Currencies.CurrencyCaps[CurrencyID.Emblems]), Is.EqualTo((coins, 500)));
        Assert.That(_stage.Reported.Single(), Does.StartWith("Trying to reduce currency cap below"));
    }

    [Test]
    public void SettingKeepsToTheCapAndForcingDoesNot()
    {
        Currencies.SetCurrencyAmount(CurrencyID.Emblems, 900, allowOverflowOfCap: false);
        Currencies.SetCurrencyAmount(CurrencyID.Premium, -1, allowOverflowOfCap: false);
        Currencies.SetCurrencyAmountForce(CurrencyID.Stone, 900, allowOverflowOfCap: false);
        Currencies.Energy = 2;
        // Forcing energy adds to what is held, 2 + 9 = 11, whereas forced stone is simply set to
        // 900. Both may pass the cap, although overflow is not allowed here.
        Currencies.SetCurrencyAmountForce(CurrencyID.Energy, 9, allowOverflowOfCap: false);

        Assert.That((Currencies.Emblems, Currencies.Premium, Currencies.Stone, Currencies.Energy), Is.EqualTo((500, 0, 900, 11)));
        Assert.That(_stage.Reported, Has.Count.EqualTo(2));
    }

    /// <summary>
    /// With a period of 600, an appointment 1250 seconds overdue gives one point for itself and two
    /// for the full periods since: 3 points, with 600 - 50 = 550 seconds to go. A whole day would
    /// give 145 points but stops at the cap of 7. Who already holds 9 gains nothing and loses
    /// nothing, yet the appointment still moves on.
    /// </summary>
    [TestCase(-10, 0, 0, 10)]
    [TestCase(1250, 0, 3, 550)]
    [TestCase(86400, 0, 7, 600)]
    [TestCase(1250, 9, 9, 550)]
    public void EnergyComesBackOnePointAPeriod(int secondsOverdue, int held, int after, int secondsToNext)
    {
        // Fixes the period, on which the numbers of the cases rest.
        Currencies.k_energyEveryNSeconds = 600;
        (Currencies.Energy, Currencies.s_nextEnergyTime) = (held, new TimeStamp(-secondsOverdue));
        Currencies.UpdateEnergyFromAppointment();

        Assert.That((Currencies.Energy, Currencies.s_nextEnergyTime.SecondsLeft), Is.EqualTo((after, secondsToNext)));
    }

    [Test]
    public void ARefillIsPaidForAndSavedAtOnce()
    {
        _stage.Go(Place.Level);
        Currencies.Energy = 2;
        _stage.Tap("Bar_Energy");
        Assert.That(_stage.Read("EnergyCount"), Is.EqualTo("2"));
        _stage.Tap("Refill");
        _stage.Tap("Confirm");

        // Reads the stored data, not the live amounts, without closing the game first. The refill
        // costs 15 of the 200 gems and fills energy to its cap of 7.
        var saved = HWSaveLoad.LoadPlayerData()!;
        Assert.That((saved.m_energy, saved.m_premium, HWSaveLoad.LoadMetrics()!.GemsSpent), Is.EqualTo((7, 185, 15)));
    }

    [Test]
    public void TheGemShopRefillsEnergyUntilItIsFull()
    {
        Currencies.Energy = 2;
        _stage.Tap("Bar_Premium");
        _stage.Tap("Refill");
        _stage.Tap("Confirm");
        Assert.That((Currencies.Energy, Currencies.Premium), Is.EqualTo((7, 185)));

        // Energy is now at its cap, so the same button answers with a tooltip and no longer asks
        // for confirmation.
        _stage.Tap("Refill");
        Assert.That((_stage.Shows("Confirm"), _stage.Read("Tooltip")), Is.EqualTo((false, "Full to the brim")));
    }

    [Test]
    public void WhoLacksTheGemsForARefillStaysInTheirShopAndReturnsToTheOneBefore()
    {
        (Currencies.Energy, Currencies.Premium) = (2, 1);
        _stage.Tap("UberShopButton");
        _stage.Tap("GemTab");
        // The order is that of the windows: the refill is confirmed, the lack of gems
        // acknowledged, and only then is the gem shop closed, which must uncover the shop opened
        // first.
        foreach (var button in (string[])["Refill", "Confirm", "Okay", "PremiumMenu_Menu/Close"])
            _stage.Tap(button);
        Assert.That((_stage.Shows("PremiumMenu_Menu"), _stage.Shows("UberShop")), Is.EqualTo((false, true)));
    }

    [Test]
    public void APlayerWhoDeclinesARefillIsShownToTheCamp()
    {
        _stage.Go(Place.Map);
        (Currencies.Energy, Game.Instance!.m_mostRecentHomeID) = (0, Globals.k_homeLevelID);
        Currencies.ShowNotEnoughEnergyDialog(energyNeeded: 1);
        _stage.Settle();
        // Close declines the refill, and Okay then accepts the way to the camp. The 200 gems at
        // the end show that nothing was bought.
        _stage.Tap("Book/Close");
        _stage.Tap("Book/Okay");

        _stage.WaitUntil(static () => Game.InAHomeArea);
        Assert.That(Currencies.Premium, Is.EqualTo(200));
    }

    [Test]
    public void TheCoinBarTellsHowFullTheStoreIs()
    {
        (Currencies.CurrencyCaps[CurrencyID.Emblems], Currencies.Emblems) = (5000, 1234);
        _stage.Tap("Bar_Coins");
        Assert.That(_stage.Read("Store/Amount"), Is.EqualTo("1,234 / 5,000"));

        _stage.Tap("Book/Okay");
        Assert.That(PopupManager.ModalDialogs, Is.Empty);
    }

    [Test]
    public void WhatThePlayerHasIsThereAgainAndEnergyHasComeBack()
    {
        // Only the cap of stone is raised. The 700 coins lie above their cap of 500 and must
        // survive loading too.
        Currencies.MakeSureCapIsAtLeast(CurrencyID.Stone, 800);
        (Currencies.Emblems, Currencies.Stone, Currencies.Energy) = (700, 640, 1);
        Currencies.Charge(CurrencyID.Premium, 30);
        PermaCostIncManager.ItemPurchasedWithIncrementTag("eggs", 5);
        PermaCostIncManager.ItemPurchasedWithIncrementTag("eggs", 10);
        PurchaseHistoryManager.IncPurchaseCount("Egg");
        (Game.TapConfirmSettingOn, Game.PreferDragonMerge5, Game.CampAllowChainReactions) = (true, true, false);
        // Two and a half periods bring two points, 1 + 2 = 3; the half keeps the result away from
        // the edge of a period.
        var twoPointsLater = _stage.Clock.UtcNow.AddSeconds(2.5 * Currencies.k_energyEveryNSeconds);
        _stage.Restart();
        // The clock is set after the restart and before the game begins, so that loading already
        // sees the time that has passed.
        _stage.Clock.SetUtcNow(twoPointsLater);
        _stage.Begin();
        _stage.Settle();

        Assert.That((Currencies.Emblems, Currencies.Stone, Currencies.Premium, Currencies.Energy), Is.EqualTo((700, 640, 170, 3)));
        Assert.That((Currencies.CurrencyCaps[CurrencyID.Stone], InnerMetrics.GemsSpent), Is.EqualTo((800, 30)));
        Assert.That((PermaCostIncManager.GetIncrementValue("eggs"), PurchaseHistoryManager.GetPurchaseCount("Egg")), Is.EqualTo((15, 1)));
        Assert.That((Game.TapConfirmSettingOn, Game.PreferDragonMerge5, Game.CampAllowChainReactions), Is.EqualTo((true, true, false)));
        Assert.That((Game.InAHomeArea, Game.TutorialOn), Is.EqualTo((true, false)));
    }

    [Test]
    public void CoinsThatAreGivenAsThingsAddUpAndWaitForTheCamp([Values] bool isLeavingIt)
    {
        if (isLeavingIt)
            Game.Instance!.Request_LoadWorldMap();
        else
            _stage.Go(Place.Level);
        // Both cases end in the data of things to bring home: a camp that is about to be left
        // takes no more coins.
        Currencies.CreateCurrencyInCamp(CurrencyID.Emblems, 137);

        var things = HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData;
        // The strengths of the things add up to the exact sum. Fewer than ten things means that
        // large coins are used, not 137 single ones.
        Assert.That(things.Sum(static thing => thing.Definition!.Strength), Is.EqualTo(137));
        Assert.That(things, Has.Count.LessThan(10).And.Count.EqualTo(Component_View_LevelLootWorldButton.CurrentLevelRewardCount));
    }

    [Test]
    public void CoinsThatDoNotFitIntoThePurseLieInTheCamp([Values] bool fromOffer)
    {
        const int Worth = 139;
        const int Room = 100;
        // Leaves room for 100 of the 139 coins, so 39 must end up in an orb, whether they come
        // from an offer or from a sale.
        Currencies.Emblems = Currencies.CurrencyCaps[CurrencyID.Emblems] - Room;
        if (fromOffer)
            CRMOfferManager.Instance.OnPurchaseCRMOffer(new() { OfferedItems = [new() { Type = OfferItemType.COIN, Amount = Worth }] });
        else
            _stage.Put("LivingStone_5").TrySell(disableConfirm: true, ignoreSellable: false);
        _stage.Run(seconds: 1);

        Assert.That(WorthOf(Orbs.Single()), Is.EqualTo(Worth - Room));
        Assert.That(Currencies.IsFull(CurrencyID.Emblems));
    }

    [Test]
    public void CoinsAndStoneThatComeTogetherLieBesideEachOther()
    {
        Currencies.KeepInCamp(CurrencyID.Emblems, 100);
        Currencies.KeepInCamp(CurrencyID.Stone, 100);
        _stage.Run(seconds: 1);

        var orbs = Orbs;
        // Different currencies do not share an orb. The tolerance covers both values, but a whole
        // count within 0.1 of 2 can only be 2.
        Assert.That((orbs.Count, Math.Abs(orbs[0].X - orbs[1].X)), Is.EqualTo((2, 3.58f)).Within(0.1f));
    }

    [TestCase("GoldStorage_3", CurrencyID.Emblems, CategoryID.Coins, 1400 + 14)]
    [TestCase("StoneStorage_3", CurrencyID.Stone, CategoryID.StoneBricks, 1400)]
    public void WhatABankHeldLiesInTheCampWhenItIsSold(string kind, CurrencyID currency, CategoryID things, int worth)
    {
        var bank = _stage.Put(kind);
        // Filled after the bank is placed, so that the purse also holds the 1400 by which the bank
        // raises the cap. Selling takes the cap back to its base, and that surplus goes into the
        // orb.
        Currencies.Fill(CurrencyID.Emblems);
        Currencies.Fill(CurrencyID.Stone);
        bank.TrySell(disableConfirm: true, ignoreSellable: false);
        _stage.Run(seconds: 1);

        Assert.That(Currencies.GetCurrencyAmount(currency), Is.EqualTo(Globals.CurrencyBaseStorageAmounts[currency]));
        // Chosen by content, so that an orb with other things does not disturb the check.
        Assert.That(WorthOf(Orbs.Single(orb => orb.CustomLootBundle.HoldsOnly(things))), Is.EqualTo(worth));
    }

    /// <summary>
    /// New coins join the older 3 to make 7 only if that orb rests and holds coins alone; otherwise
    /// two orbs hold 3 and 4.
    /// </summary>
    [TestCase("is held", false)]
    [TestCase("flies with the wind", false)]
    [TestCase("holds more than coins", false)]
    [TestCase("is being sold", false)]
    [TestCase("comes from a friend", false)]
    [TestCase("was saved", true)]
    public void CoinsJoinThoseOfAnOlderBubbleIfItRestsAndHoldsNothingElse(string state, bool join)
    {
        Currencies.KeepInCamp(CurrencyID.Emblems, 3);
        _stage.Run(seconds: 0.1f);
        var older = Orbs.Single();
        switch (state)
        {
            case "is held": _stage.Press(CameraManager.Camera!.WorldToScreen(older.DrawnObjectPosition2D)); break;
            case "flies with the wind": older.SceneObject.Add<Component_WindCarried>(); break;
            case "holds more than coins": older.CustomLootBundle.AddLoot("Dreamflower_1"); break;
            case "is being sold": older.TrySetToSetToDying(DeathReasonID.Sold); break;
            case "comes from a friend": older.SetLabel("Dialogs/Friend_Gift_Orb_Label"); break;
            case "was saved": _stage.ComeBackAfter(TimeSpan.Zero); break;
        }

        // No time passes after the state is set, so an orb that is being sold is still in the
        // list. After loading, "older" belongs to the former camp, which is why the orbs are
        // searched again.
        Currencies.KeepInCamp(CurrencyID.Emblems, 4);
        Assert.That(Orbs.ConvertAll(WorthOf), Is.EqualTo(join ? new[] { 7 } : [3, 4]));
    }

    [Test]
    [Expects("already occupied")]
    public void ABankThatIsWrappedUpTakesNoCoinsAlong()
    {
        // Two banks of 1400 on a base of 500 make a cap of 3300.
        var (bank, other) = (_stage.Put("GoldStorage_3"), _stage.Put("GoldStorage_3"));
        Currencies.Fill(CurrencyID.Emblems);
        other.VacateMetaCell();
        other.SetRootPosition(bank.Position2D); // as in the midst of a merge
        _stage.ComeBackAfter(TimeSpan.Zero);
        // On loading, the second bank finds its cell taken and is wrapped in an orb. The cap sinks
        // to 500 + 1400 = 1900, but the coins stay in the purse.
        Assert.That((Currencies.Emblems, Currencies.CurrencyCaps[CurrencyID.Emblems]), Is.EqualTo((3300, 1900)));

        Orbs.Single().Tapped();
        _stage.Run(seconds: 1);
        Assert.That((Currencies.Emblems, Currencies.CurrencyCaps[CurrencyID.Emblems]), Is.EqualTo((3300, 3300)));
    }

    /// <summary>
    /// The bubble holds three pieces of 139. It gives as many as fit whole, but at least one if
    /// there is any room: 1 and 277 give one, 278 = 2 * 139 gives two. Without room it gives none
    /// and says that the store is full.
    /// </summary>
    [TestCase(CurrencyID.Emblems, 0, 0, "Script/Storage_CoinsFull")]
    [TestCase(CurrencyID.Emblems, 1, 1, null)]
    [TestCase(CurrencyID.Emblems, 277, 1, null)]
    [TestCase(CurrencyID.Emblems, 278, 2, null)]
    [TestCase(CurrencyID.Stone, 0, 0, "Script/Storage_StoneFull")]
    [TestCase(CurrencyID.Stone, 300, 2, null)]
    public void ABubbleOfMoneyGivesWhatThePurseHasRoomForAndKeepsTheRest(CurrencyID currency, int room, int given, string? said)
    {
        const int Worth = 139;
        var kind = currency == CurrencyID.Emblems ? "Magic_Coin_5_Root" : "Stone_5_Root";
        Currencies.CurrencyAmounts[currency] = Currencies.CurrencyCaps[currency] - room;
        Currencies.KeepInCamp(currency, 3 * Worth);
        _stage.Run(seconds: 0.1f);
        var orb = Orbs.Single();
        orb.Tapped();
        Assert.That(_stage.Find<FloatingText>()?.SceneObject.FindBelow<TextRenderer>()!.Text,
            Is.EqualTo(said is null ? null : ScriptLocalization.Get(said)));

        _stage.Run(seconds: 1);
        Assert.That((Camping.All(kind).Count, WorthOf(orb)), Is.EqualTo((given, (3 - given) * Worth)));

        // Makes room for all three pieces, so the second tap empties the orb, which then
        // disappears.
        Currencies.UpdateCurrencyCap(currency, 3 * Worth, decreaseCurrencyIfCapSinksBelowIt: false);
        orb.Tapped();
        _stage.Run(seconds: 1);
        Assert.That((Camping.All(kind).Count, orb.IsAlive()), Is.EqualTo((3, false)));
    }

    [Test]
    public void ACapThatIsTooLowForTheStoresInTheCampIsRaised()
    {
        DrawnObject.CreateInFreeCell("GoldStorage_2", null, shakeCameraVerticalImpact: false, allowLootOrb: false);
        _stage.Run(seconds: 1);
        var cap = Currencies.CurrencyCaps[CurrencyID.Emblems];
        // Written straight into the table, so nothing that normally changes a cap takes part. The
        // game has to notice it by itself within the 301 steps below.
        Currencies.CurrencyCaps[CurrencyID.Emblems] = 500;
        _stage.Step(301);

        // The second condition rules out a store that adds nothing, for which 500 would pass as
        // restored.
        Assert.That(Currencies.CurrencyCaps[CurrencyID.Emblems], Is.EqualTo(cap).And.GreaterThan(500));
    }

    [Test]
    public void AVariantChangesOnlyTheNumbersOfEnergyThatItNames()
    {
        ChaliceTestManager.SetChaliceData("no object");
        Assert.That(ChaliceTestManager.HasChaliceData(), Is.False);

        ChaliceTestManager.SetChaliceData(JsonNode.Parse("""{"chaliceCap": 9, "chaliceCostByLevelId": {"A": 4}}"""));
        // Only the cap is named in the data, so the starting count stays 15. Level B is not named
        // either and keeps the cost of 1 passed in.
        Assert.That((ChaliceTestManager.GetChaliceCap(), ChaliceTestManager.GetChaliceStartingCount()), Is.EqualTo((9, 15)));
        Assert.That((ChaliceTestManager.GetChaliceCostForLevel("A", 1), ChaliceTestManager.GetChaliceCostForLevel("B", 1)),
            Is.EqualTo((4, 1)));
    }

    /// <summary>
    /// A change is made whole or not at all, unlike a credit above: 5 - 6 and 5 + 6 leave the 5
    /// untouched, while 5 + 5 may just reach the maximum of 10.
    /// </summary>
    [TestCase(-6, false, 5)]
    [TestCase(5, true, 10)]
    [TestCase(6, false, 5)]
    public void ACurrencyOutsideTheLedgerKeepsToItsBounds(int delta, bool isDone, int after)
    {
        const HWCurrencyManager.HWCurrencyId Id = HWCurrencyManager.HWCurrencyId.EventCurrency;
        // Asked before the currency is set, as reading one that is missing throws.
        Assert.That(() => HWCurrencyManager.GetCurrencyValue(Id), Throws.Exception.Message.EqualTo("Currency EventCurrency not set"));
        HWCurrencyManager.currencies[Id] = new HWCurrency(5, maxValue: 10);

        Assert.That((HWCurrencyManager.TryAdjustCurrency(Id, delta), HWCurrencyManager.GetCurrencyValue(Id)), Is.EqualTo((isDone, after)));
    }

    /// <summary>
    /// Adds up the strengths of the contents, counting a repeated name each time. Each name needs a
    /// definition, or this throws.
    /// </summary>
    private static int WorthOf(DrawnObject orb) =>
        (int)orb.CustomLootBundle.PrefabLoot.Sum(static name => MatchObjectDefinition.Definitions[name]!.Strength);
}
