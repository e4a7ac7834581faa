/*
 * Tests the hampers of the victory chest room: unlocking by time or gems, delivery to the camp,
 * the goals they count for, and the rules for slots, tiers and times. A test typically adds a
 * hamper through VictoryChestManager, starts its unlocking, moves the clock or pays, and collects
 * it in the room's dialog. The manager counts slots from 0, while the widgets start at Slot1.
 * Collected on the map a hamper joins the take-home list; collected in the camp it lands on the
 * board.
 */
using System.Globalization;
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Tests.Progress;

public class VictoryChestTests
{
    private static IEnumerable<VictoryChestState> States => VictoryChestManager.chestsInventory.Select(static chest => chest.GetState());

    /// <summary>
    /// The first hamper needs an hour. A return after 3590 seconds finds it still unlocking, and
    /// the second slot's start button then shows that it has finished.
    /// </summary>
    [Test]
    public void AHamperUnlocksWhileTheGameIsClosedAndGoesToTheCamp()
    {
        using var stage = new ScreenStage(Place.Map);
        VictoryChestManager.AddNewChestToInventory("Hamper_T1");
        VictoryChestManager.AddNewChestToInventory("Hamper_T2");
        stage.Open("ModalDialog_VictoryChestRoom");
        stage.Tap("Slot1/ButtonStartUnlocking");
        Assert.That(stage.Shows("Slot2/ButtonCantUnlock"), "one at a time");

        stage.Restart();
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddSeconds(3590));
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Map);
        stage.Open("ModalDialog_VictoryChestRoom");
        Assert.That(States, Is.EqualTo(new[] { VictoryChestState.Unlocking, VictoryChestState.Locked, VictoryChestState.Empty }));
        stage.WaitUntil(() => stage.Shows("Slot2/ButtonStartUnlocking"));
        stage.Tap("Slot1/ButtonCollect");
        Assert.That(States.First(), Is.EqualTo(VictoryChestState.Empty));
        // The finished wait stands for the payment, so the hamper goes home with its tap cost
        // already marked as paid.
        Assert.That(HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData.Single().m_onTapCostPaid);
    }

    [Test]
    public void ADoubleClickOnThePriceAsksAndDoesNotPay()
    {
        using var stage = new ScreenStage(Place.Map);
        VictoryChestManager.AddNewChestToInventory("Hamper_T1");
        stage.Open("ModalDialog_VictoryChestRoom");
        stage.Tap("Slot1/ButtonStartUnlocking");
        // Taken as a pixel, since what matters is what lies under the pointer after the first
        // click, not which widget was meant.
        var price = stage.PixelOf(stage.Widget("Slot1/ButtonBuy"));
        stage.Tap(price);
        stage.Run(seconds: 0.1f);
        Assert.That(stage.Shows("ModalDialog_VictoryChestRoom_PurchaseConfirmation"));
        Assert.That(stage.Shows("Book/ButtonBuy"), Is.False, "it is not there yet for a second click");
    }

    /// <summary>
    /// Opening this hamper at once costs 4 gems. With 4 the balance and the slot are emptied and
    /// the dialog closes; with 3 nothing is taken and both hamper and dialog stay.
    /// </summary>
    [TestCase(4, true)]
    [TestCase(3, false)]
    public void GemsOpenAHamperAtOnce(int gems, bool opens)
    {
        using var stage = new ScreenStage(Place.Camp);
        Currencies.Premium = gems;
        VictoryChestManager.AddNewChestToInventory("Hamper_T1");
        VictoryChestManager.StartUnlocking(0);
        stage.Open("ModalDialog_VictoryChestRoom");
        // The same name is tapped twice: first the price in the slot, then the button of the
        // question that it brings up.
        stage.Tap("ButtonBuy");
        stage.Tap("ButtonBuy");
        stage.Run(seconds: 2);

        var hampers = DrawnObject.GetAllDrawnObjects().Where(static thing => thing.Definition.PrefabName == "Hamper_T1").ToList();
        Assert.That((Currencies.Premium, VictoryChestManager.NumberOfOccupiedSlots()), Is.EqualTo(opens ? (0, 0) : (gems, 1)));
        Assert.That(hampers.Count(static hamper => hamper.m_onTapCostPaid && hamper.Idle()), Is.EqualTo(opens ? 1 : 0));
        Assert.That(Game.IsModalShowingInLevel, Is.EqualTo(!opens));
    }

    /// <summary>
    /// One hamper of each of three kinds completes the goal. Each passes through slot 0, so it must
    /// be collected before the next is added, and five hours away are enough for all three.
    /// </summary>
    [Test]
    public void HampersThatAreOpenedInTheCampCountForItsGoal()
    {
        using var stage = new ScreenStage(Place.Camp);
        ReachGoal(stage, "B15");
        var gems = Currencies.Premium;

        foreach (var kind in (string[])["Hamper_T1", "Hamper_T2", "Hamper_T1_Big"])
        {
            VictoryChestManager.AddNewChestToInventory(kind);
            VictoryChestManager.StartUnlocking(0);
            stage.ComeBackAfter(TimeSpan.FromHours(5));
            stage.Open("ModalDialog_VictoryChestRoom");
            stage.Tap("Slot1/ButtonCollect");
            stage.Run(seconds: 2);
            Camping.All(kind).Single().ConfirmedTap();
            stage.Run(seconds: 2);
        }

        Assert.That(CampGoal("B15").Complete);
        Assert.That(Currencies.Premium, Is.EqualTo(gems), "they were waited for");
    }

    [Test]
    [Category("Long")]
    public void ThirtyWinsBringTheThirtyHampersOfTheLateGoal()
    {
        using var stage = new ScreenStage(Place.Camp);
        ReachGoal(stage, "B23");
        var gems = Currencies.Premium;

        for (var unpacked = 0; unpacked < 30; unpacked++)
        {
            // Checked before each round, this shows that every opened hamper counts once and that
            // the goal is not met before the thirtieth.
            Assert.That((CampGoal("B23").TimesDoneSoFar, CampGoal("B23").Complete), Is.EqualTo((unpacked, false)));
            stage.EnterLevelWithHamper();
            stage.WinAndTakeGifts();
            // Read while the hamper is still in its slot, because the win decides its kind and
            // collecting empties the slot.
            var kind = VictoryChestManager.GetChestInSlot(0)!.PrefabName;
            VictoryChestManager.StartUnlocking(0);
            stage.ComeBackAfter(TimeSpan.FromHours(12));
            stage.Open("ModalDialog_VictoryChestRoom");
            stage.Tap("Slot1/ButtonCollect");
            stage.Run(seconds: 2);
            Camping.All(kind).Single().ConfirmedTap();
            stage.Run(seconds: 2);
            stage.ClearLand();
        }

        Assert.That((CampGoal("B23").Complete, Currencies.Premium), Is.EqualTo((true, gems)));
    }

    /// <summary>
    /// No time runs between collecting and saving, so the save must already hold the hamper at the
    /// spot where it lies two seconds later.
    /// </summary>
    [Test]
    public void AHamperThatIsCollectedInTheCampIsSavedThereAtOnce()
    {
        using var stage = new ScreenStage(Place.Camp);
        VictoryChestManager.AddNewChestToInventory("Hamper_T1");
        VictoryChestManager.StartUnlocking(0);
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(1));
        stage.Open("ModalDialog_VictoryChestRoom");
        stage.Find<Component_View_ModalVictoryChestRoom>()!.chestItems[0].ChestPressed();
        HWSaveLoad.SaveNow();
        var saved = HWSaveLoad.LoadLevelData(Globals.k_homeLevelID)!.m_drawnObjectsData!
            .Single(static thing => thing.m_prefabName == "Hamper_T1");

        stage.Run(seconds: 2);
        var landed = DrawnObject.GetAllDrawnObjects().Single(static thing => thing.Definition.PrefabName == "Hamper_T1");
        Assert.That((saved.m_position.X, saved.m_position.Y, saved.m_onTapCostPaid),
            Is.EqualTo((landed.Position2D.X, landed.Position2D.Y, true)).Within(0.01f));
    }

    [Test]
    public void AnEmptySlotNamesTheFirstLevelThatGivesHampers()
    {
        using var stage = new ScreenStage(Place.Map);
        // The numbers are parsed because as text "10" would come before "9". The spaces in the
        // check below keep a 1 from matching inside 12.
        var first = LevelDataManager.LevelData.Values
            .Where(static level => level.HasTimedChests).Min(static level => int.Parse(level.LevelChainNumber, CultureInfo.InvariantCulture));
        Assert.That(ScriptLocalization.Get("Script/Victory_Chest_FindMore"), Does.Contain($" {first} "));
    }

    [Test]
    public void SlotsTiersAndTimes()
    {
        using var stage = new ScreenStage(Place.Map);
        var camp = LevelDataManager.LevelData[Globals.k_homeLevelID]!;
        // The tier rises at exactly 200 and 375 of healed land. In the times below, hours are not
        // carried into days and a negative span shows as 0s.
        Assert.That(new[] { 199, 200, 374, 375 }.Select(TierWith), Is.EqualTo(new[] { 0, 1, 1, 2 }));
        Assert.That(new[] { 90, 26 * 3600, -5 }.Select(static seconds =>
            VictoryChestManager.FormatTimeSpanWithUnits(TimeSpan.FromSeconds(seconds))),
            Is.EqualTo(new[] { "0h 1m 30s", "26h 0m 0s", "0s" }));

        // There are three slots, so the fourth hamper is only reported. Once the middle slot is
        // emptied, the next hamper takes that place and the others do not move up.
        for (var i = 0; i < 4; i++)
            VictoryChestManager.AddNewChestToInventory("Hamper_T1");
        Assert.That(stage.Reported, Has.One.Contains("it's full"));
        VictoryChestManager.CollectChest(1);
        VictoryChestManager.AddNewChestToInventory("Hamper_T3");
        Assert.That(VictoryChestManager.GetChestInSlot(1)!.PrefabName, Is.EqualTo("Hamper_T3"));

        int TierWith(int healed)
        {
            camp.HomeStats = new SaveData_HomeStats { m_healedLand = healed };
            return VictoryChestManager.GetCurrentTierIndex();
        }
    }

    private static List<Goal> ChainB => LevelDataManager.LevelData[Globals.k_homeLevelID]!.GoalChainB!;

    private static Goal CampGoal(string id) => ChainB.First(goal => goal.LocalID == id);

    /// <summary>
    /// Completes each goal ahead of the named one, then comes back with no time passed so that the
    /// game takes this up, and clears land for the hampers. An unknown id would complete the whole
    /// chain.
    /// </summary>
    private static void ReachGoal(ScreenStage stage, string id)
    {
        foreach (var earlier in ChainB.TakeWhile(goal => goal.LocalID != id))
            earlier.m_completed = true;
        stage.ComeBackAfter(TimeSpan.Zero);
        stage.ClearLand();
    }
}
