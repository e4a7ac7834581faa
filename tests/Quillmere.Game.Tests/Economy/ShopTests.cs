/*
 * Tests the camp's shop from the card to the camp: prices, limits, unlocking, delivery, Rivu's
 * daily goods, and the free daily chest. Most tests open a tab, press a card found by its prefab
 * name, and compare currencies and objects in the camp with counts taken before. The helpers at
 * the end are shared with ShopSamples; Ware hands out the live definitions, so a test can set
 * costs and limits before it opens the shop. Several tests leave and come back, or restart from a
 * copy of the disk, to see what was really saved.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Saves;
using Quillmere.Tests.Saves;
using TimedShop = Quillmere.Economy.Component_View_TimedShopMenu;

namespace Quillmere.Tests.Economy;

public class ShopTests
{
    private const string Egg = "Dragon_Crimson_0";

    [Test]
    public void AnEggLandsInTheCampAndMakesTheNextOneDearer()
    {
        using var stage = new ScreenStage(Place.Camp);
        Currencies.Emblems = 500;
        // Counted first, since the camp may already hold eggs. The price is read before buying
        // too, because the egg itself raises it by 3.
        var eggs = Camping.All(Egg).Count;
        stage.Tap("UberShopButton");
        var price = Card(Egg).CurrentCost;

        stage.Tap(Card(Egg).Buy.SceneObject);
        stage.Settle();

        Assert.That((Currencies.Emblems, Camping.All(Egg).Count, Card(Egg).CurrentCost), Is.EqualTo((500 - price, eggs + 1, price + 3)));
        stage.Tap("UberShop/Close");
        Assert.That(Game.IsSimulationPaused, Is.False);
    }

    [Test]
    public void TheViewGlidesToWhatWasBoughtWhenTheShopCloses()
    {
        using var stage = new ScreenStage(Place.Camp);
        // A locked camera would not follow what was bought.
        CameraManager.Instance!.isLocked = false;
        Currencies.Emblems = 500;
        stage.Tap("UberShopButton");
        stage.Tap(Card(Egg).Buy.SceneObject);
        // The camera already follows the egg while the shop is open, so the height taken next is
        // where the glide starts.
        stage.WaitUntil(static () => CameraManager.Instance.State == CameraStateID.Follow);
        var withShop = CameraManager.Y;

        // Called directly and followed by one step, so that the first measurement covers a single
        // frame.
        stage.Find<Component_View_UberShop>()!.CloseShopClicked();
        stage.Step();
        var firstStep = CameraManager.Y - withShop;
        stage.Run(seconds: 3);
        var way = CameraManager.Y - withShop;
        // There must be a real way to go before the ratio means anything. A jump would do all of
        // it in the first frame and give 1; a glide does between 1 and 10 percent.
        Assert.That(way, Is.GreaterThan(1));
        Assert.That(firstStep / way, Is.InRange(0.01f, 0.1f));
    }

    [Test]
    public void PricesRiseWithTheWorthOnTheBoardUpToTheirCap()
    {
        using var stage = new ScreenStage(Place.Camp);
        // The cap of 5 lies below the base of 10 and is therefore ignored at first.
        var ware = Ware(Egg);
        (ware.BaseCost, ware.CostIncrementCategory, ware.CostCap) = (10, CategoryID.Dragons, 5);
        stage.Put("Dragon_Crimson_1_Root");
        var third = stage.Put("Dragon_Crimson_3_Root").Definition;
        // An object is worth 3 to the power of its level less one, and the other dragon is two
        // levels lower. If the higher level were 4, that would be 27 + 3 = 30, and the price 10 +
        // 3 * 30 = 100.
        var worth = (int)(Math.Pow(3, third.ItemLevel - 1) + Math.Pow(3, third.ItemLevel - 3));

        Assert.That(ware.GetCurrentCost(), Is.EqualTo(10 + 3 * worth), "a cap below the base is none");
        ware.CostCap = 30;
        Assert.That(ware.GetCurrentCost(), Is.EqualTo(30));
    }

    /// <summary>
    /// The price goes from 50 to 60 and stays there, and after three purchases the limit of 3 lets
    /// the fourth press cost nothing.
    /// </summary>
    [Test]
    public void WhatIsBoughtForGoodIsRememberedAndALimitEnds()
    {
        using var stage = new ScreenStage(Place.Camp);
        for (var visit = 0; visit < 4; visit++)
        {
            // Limit and coins are set again on each visit; only the number of purchases has to
            // survive the return.
            Ware("Treasure_Chest").Limit = 3;
            Currencies.Emblems = 500;
            Open(stage, "ChestTab");
            Card("Treasure_Chest").Event_Pressed();
            Assert.That(500 - Currencies.Emblems, Is.EqualTo(new[] { 50, 60, 60, 0 }[visit]));
            stage.ComeBackAfter(TimeSpan.Zero);
        }
    }

    [TestCase("ChestTab")]
    [TestCase("RivuTab")]
    public void AGameThatIsKilledAsACountedWareIsBoughtKeepsItWithItsPrice(string tab)
    {
        // Declared outside, because the image and the expected amounts must outlive the first
        // stage.
        DiskImage disk;
        string kind;
        (int Coins, int Stone, int Things) bought;
        using (var stage = new ScreenStage(Place.Camp))
        {
            MeetRivu(stage);
            // The limit makes the chest a counted ware. Coins and stone are both compared later,
            // whichever of them a ware costs.
            Ware("Treasure_Chest").Limit = 2;
            (Currencies.Emblems, Currencies.Stone) = (500, 300);
            Open(stage, tab);
            kind = tab == "RivuTab" ? TimedShop.View_MenuItems[0].m_itemDefinition.PrefabName : "Treasure_Chest";
            var before = Camping.All(kind).Count;

            (tab == "RivuTab" ? (ShopCard)TimedShop.View_MenuItems[0] : Card(kind)).CompletePurchase();
            // Saves with no step after the purchase, so the thing may still be on its way. The
            // save must hold both it and the price paid, or neither would match after the restart.
            HWSaveLoad.SaveNow();
            (disk, bought) = (DiskImage.Take(), (Currencies.Emblems, Currencies.Stone, before + 1));
        }

        // Starts a new stage from the image alone, as after a kill.
        using var again = disk.Open();
        again.Begin();
        again.Go(Place.Camp);
        Assert.That((Currencies.Emblems, Currencies.Stone, Camping.All(kind).Count), Is.EqualTo(bought));
    }

    [Test]
    public void StarsMakeAWareReadyAndATapOpensItForNothing()
    {
        using var stage = new ScreenStage(Place.Camp);
        var ware = Ware("Treasure_Chest");
        // One star more than the player has, so the press below must leave the ware locked. A
        // locked card also stands behind LifeTree_1.
        ware.StarsToUnlock = LevelDataManager.TotalStarsEarned + 1;
        Open(stage, "ChestTab");
        var card = Card("Treasure_Chest");
        card.Event_Pressed();
        Assert.That(ware.Locked && card.SceneObject.SiblingIndex > Card("LifeTree_1").SceneObject.SiblingIndex);

        stage.Tap("UberShop/Close");
        // The star comes while the shop is closed, and the sash on its button is what tells the
        // player.
        EarnAStar(stage);
        var coins = Currencies.Emblems;
        Assert.That(stage.Shows("UberShopButton/NewItemSash"));
        stage.Tap("UberShopButton");
        stage.Tap("TapToUnlock");

        // Unlocking takes no coins and moves the card to the front. The card was fetched before
        // the shop was closed, so this relies on it still being in use.
        Assert.That((ware.Unlocked, Currencies.Emblems, card.SceneObject.SiblingIndex), Is.EqualTo((true, coins, 0)));
    }

    [TestCase("Confirm", 1)]
    [TestCase("ModalDialogConfirmPurchase/Close", 0)]
    public void GemsAreAskedAboutFirst(string answer, int bought)
    {
        using var stage = new ScreenStage(Place.Camp);
        (Ware(Egg).CurrencyType, Ware(Egg).BaseCost, Ware(Egg).CostCap) = (CurrencyID.Premium, 7, 7);
        var (gems, eggs) = (Currencies.Premium, Camping.All(Egg).Count);
        stage.Tap("UberShopButton");

        for (var i = 0; i < 2; i++)
        {
            // The second press comes before the question is answered. It must not lead to a second
            // purchase, so each round gives one egg at most.
            Card(Egg).Event_Pressed();
            Card(Egg).Event_Pressed();
            stage.Settle();
            stage.Tap(answer);
        }

        Assert.That((gems - Currencies.Premium, Camping.All(Egg).Count - eggs), Is.EqualTo((14 * bought, 2 * bought)));
    }

    [Test]
    public void ADragonBuildsWhatWasBoughtAndASiteWithoutRoomCostsNothing()
    {
        using var stage = new ScreenStage(Place.Camp);
        Currencies.Stone = 300;
        Open(stage, "BuildTab");
        var house = Component_View_BuildMenu.View_MenuItems[0];
        // Builds until the notice about missing room appears. Eight presses cost at most 200 of
        // the 300 stone, so room runs out first, not stone.
        for (var i = 0; i < 8 && !stage.Shows("Okay"); i++)
        {
            house.Event_Pressed();
            stage.Settle();
        }

        Assert.That(stage.Read("ModalDialogGeneric1Button/Title"), Is.EqualTo("No room"));
        // Each site costs 25 and the refused one nothing. Positive makes sure that at least one
        // was placed.
        Assert.That(300 - Currencies.Stone, Is.Positive.And.EqualTo(25 * Camping.All("Build_Site_2x2").Count));
        stage.Tap("Okay");
        stage.Tap("UberShop/Close");
        stage.Put(Camping.Dragon);
        // The sites are only building plots until a dragon has worked on them, hence the long
        // limit.
        stage.WaitUntil(static () => Component_MonsterHome.GetAllMonsterHomes()?.Count > 0, seconds: 240);
    }

    [Test]
    public void RivusMysteryOpensWhenTheRestIsSoldAndHerGoodsSurviveTheNight()
    {
        using var stage = new ScreenStage(Place.Camp);
        MeetRivu(stage);
        // The cap is raised before the amount is set, so that it cannot hold the coins below 9000.
        Currencies.MakeSureCapIsAtLeast(CurrencyID.Emblems, 9000);
        (Currencies.Emblems, Currencies.Stone) = (9000, 300);
        Assert.That(TimedShop.TimedShopNewItemCount, Is.EqualTo(1));
        var goods = TimedShop.smartTimedShopIds.ConvertAll(static ware => (ware.PrefabName, ware.SaleLimit));
        Open(stage, "RivuTab");

        // Only three cards are there before the mystery opens. The copy keeps the loop to these
        // even if the list changes during the purchases.
        foreach (var card in TimedShop.View_MenuItems.ToList())
        {
            // Settles after each purchase and ends when the card shows itself as sold out. The
            // price rises by the increment each time, and the mystery stays locked up to the last
            // purchase.
            for (var ware = card.m_itemDefinition; !card.SoldOut.Active; stage.Settle())
            {
                Assert.That(card.CurrentCost, Is.EqualTo(ware.BaseCost + ware.CostIncrement * ware.Entry!.m_timesPurchased));
                Assert.That(TimedShop.IsMysteryItemUnlocked(), Is.False);
                card.CompletePurchase();
            }
        }

        stage.Tap("Peek");
        // The mystery is the fourth card, and looking at it clears the count of new items.
        Assert.That((TimedShop.View_MenuItems[3].m_isMysteryLocked, TimedShop.TimedShopNewItemCount), Is.EqualTo((false, 0)));
        stage.ComeBackAfter(TimeSpan.FromHours(1));
        // An hour later the goods and limits are unchanged, and the three wares are still sold
        // out.
        Assert.That(TimedShop.smartTimedShopIds.Select(static ware => (ware.PrefabName, ware.SaleLimit)), Is.EqualTo(goods));
        Assert.That(ShopSaveManager.SmartTimedShopEntries.Select(TimedShop.IsSoldOut), Is.EqualTo([true, true, true, false]));
    }

    [Test]
    public void WhenRivusDayEndsInTheOpenShopTheCampComesBackWithNewGoodsAndAllThatWasBought()
    {
        using var stage = new ScreenStage(Place.Camp);
        MeetRivu(stage);
        Open(stage, "EggTab");
        stage.Tap(Card(Egg).Buy.SceneObject);
        stage.Settle();
        // Kept to show afterwards that both the level and the list of goods were replaced, while
        // the bought egg was not lost.
        var (camp, goods, eggs) = (Game.Instance!.CurrentLevel, ShopSaveManager.SmartTimedShopEntries, Camping.All(Egg).Count);
        Assert.That(NativeRefral.openedOtherToptips, "tips wait");

        // One second before the refresh, so that the day ends while the shop is open and the stage
        // runs.
        stage.Clock.SetUtcNow(Collecting.Quests.GetNextRefreshTime().AddSeconds(-1));
        stage.WaitUntil(() => Game.Instance.CurrentLevel is { LoadComplete: true } level && level != camp);
        stage.Run(seconds: 2);

        Assert.That((Camping.All(Egg).Count, Camping.All("Rivu_Ship").Count, NativeRefral.openedOtherToptips),
            Is.EqualTo((eggs, 1, false)));
        Assert.That(stage.Shows("UberShopButton/NewItemSash") && ShopSaveManager.SmartTimedShopEntries != goods);
        Open(stage, "RivuTab");
        // The new period has only just begun, so the minutes stand at 59 whatever the number of
        // hours.
        Assert.That(stage.Read("RivuTimeText"), Does.Match(@"^\d+h 59m"));
        Assert.That(TimedShop.View_MenuItems.Select(static card => card.m_itemDefinition), Is.EqualTo(TimedShop.smartTimedShopIds[..3]));
    }

    [Test]
    public void RivuOffersNothingThatThePlayerHasNotMetAndSurvivesAnEmptySlot()
    {
        using var stage = new ScreenStage(Place.Camp);
        var unknown = MatchObjectDefinition.Definitions["Dreamflower_8"];
        // Leaves only the first ware of slot 1 allowed, as the others now require something not
        // yet discovered. With slot 2 emptied as well, three goods remain instead of four.
        TimedShop.Slot1MenuItemDefinitions.Skip(1).ToList().ForEach(ware => ware.RequireDiscoveryOf = unknown);
        TimedShop.Slot2MenuItemDefinitions.Clear();

        // The goods are drawn by chance, so one good draw would prove little.
        for (var day = 0; day < 10; day++)
        {
            TimedShop.GenerateItemsForSmartTimedShop();
            Assert.That(TimedShop.smartTimedShopIds, Has.Count.EqualTo(3).And.Contain(TimedShop.Slot1MenuItemDefinitions[0]));
        }
    }

    [TestCase("EggTab", "Mint Egg")]
    [TestCase("BuildTab", "Teacup Nook")]
    [TestCase("RivuTab", null)]
    public void WaresChangeTheirLanguageWithTheGame(string tab, string? ware)
    {
        // Starts in another language, so the English name must be missing before the switch and
        // present after it.
        using var stage = new ScreenStage(Place.Camp, "fa");
        MeetRivu(stage);
        ware ??= TimedShop.smartTimedShopIds[0].ObjectDef.EnglishName; // she brings something else each time
        Open(stage, tab);
        Assert.That(Names(), Does.Not.Contain(ware));
        stage.Tap("UberShop/Close");

        LanguageManager.PlayerSelectedNewLanguage("English");
        stage.Tap("UberShopButton");

        Assert.That(Names(), Does.Contain(ware));

        // Runs anew at each call and reads only the labels visible at that moment.
        IEnumerable<string> Names() => WidgetCheck.Visible<Label>(stage).Select(static label => label.Text);
    }

    [Test]
    public void TheWindowRemembersItsTabAndClosesWithTheBackKey()
    {
        using var stage = new ScreenStage(Place.Camp);
        var level = Game.Instance!.CurrentLevel;
        Open(stage, "BuildTab");

        stage.Strike(Engine.Inputs.Key.Escape);
        stage.Settle();
        // Checked together with the level below: the key closes the window but must not leave the
        // camp.
        Assert.That(InLevel_UIEventHandler.Instance.IsAnyShopShowing || Component_View_IsModal.AreAnyPopupsShowing(), Is.False);

        stage.Tap("UberShopButton");
        Assert.That((stage.Shows("BuildMenu_BG"), stage.Shows("EggMenu_BG"), Game.Instance.CurrentLevel), Is.EqualTo((true, false, level)));
    }

    /// <summary>
    /// Zero units in front are dropped, as in 45s. A full day shows only its hours within the day,
    /// so 24 * 3600 gives 0h 0m 0s.
    /// </summary>
    [TestCase(90 * 60, "1h 30m 0s")]
    [TestCase(5 * 60, "5m 0s")]
    [TestCase(45, "45s")]
    [TestCase(24 * 3600, "0h 0m 0s")]
    public void TheCountdownLeavesOutWhatIsZeroInFront(int seconds, string text)
    {
        using var stage = new ScreenStage();
        Assert.That(Component_View_UberShop.FormatTime(TimeSpan.FromSeconds(seconds)), Is.EqualTo(text));
    }

    /// <summary>
    /// Without a login an islet already owned stays, though the record lacks it; with a login the
    /// record decides. An islet that the record does have is added in both cases.
    /// </summary>
    [TestCase(false, true)]
    [TestCase(true, false)]
    public void OnlyAnAccountsRecordTakesAnIsletAway(bool isLogined, bool isKept)
    {
        using var stage = new GameStage();
        ShopSaveManager.DidPurchasePremiumLand2 = true;

        ShopSaveManager.InitFromSaveData(new SaveData_Shop { DidPurchasePremiumLand3 = true }, isLogined);

        Assert.That((ShopSaveManager.DidPurchasePremiumLand2, ShopSaveManager.DidPurchasePremiumLand3), Is.EqualTo((isKept, true)));
    }

    [Test]
    public void AFreeChestComesEvery23HoursAndTheirRowBeginsAgain()
    {
        using var stage = new ScreenStage();
        var chests = new List<string?>();
        // Eight claims run once through the definitions and come back to the first chest, which
        // the comparison below appends.
        for (var day = 0; day < 8; day++)
        {
            chests.Add(HWDailyChestsManager.TryClaimChest());
            stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(23));
            // Though 23 hours have passed, a claim still gives nothing until a step lets the
            // manager see the new time.
            Assert.That(HWDailyChestsManager.TryClaimChest(), Is.Null);
            stage.Step();
        }

        // The total of 8 has to come back from the save, not from memory.
        stage.Restart();
        stage.Begin();
        Assert.That(chests, Is.EqualTo(DailyChestDefinition.Definitions.Select(static chest => chest.ChestId).Append(chests[0])));
        Assert.That(HWDailyChestsManager.GetTotalChestsCollected(), Is.EqualTo(8));
    }

    [Test]
    public void ItsPlinthTellsWhetherTheFreeChestIsThereOrHowLongItTakes()
    {
        using var stage = new ScreenStage(Place.Camp);
        var plinth = stage.AddObject("Plinth");
        // The stone is hung below the plinth before the view is added to it.
        stage.Put("LivingStone_1").Root!.SetParent(plinth);
        var view = plinth.Add<HWDailyChestView>(view =>
        {
            (view.Chest, view.LeftFlameLarge, view.RightFlameLarge) = (Part("Chest"), Part("Left"), Part("Right"));
            (view.LeftFlameSmall, view.RightFlameSmall) = (Part("Low left"), Part("Low right"));
        });
        stage.Step(2);
        Assert.That((view.Chest.Active, view.LeftFlameSmall.Active, Text()), Is.EqualTo((true, false, "Take it (#1)")));

        HWDailyChestsManager.TryClaimChest();
        // Half of the 23 hours, so the bar stands at 0.5. The step that follows uses a little more
        // time, which is why the text says 11h 29m 59s and not 11h 30m.
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(11.5));
        stage.Step();
        Assert.That((view.Chest.Active, view.LeftFlameSmall.Active), Is.EqualTo((false, true)));
        Assert.That(view.meter!.ProgressBarSlider!.Value, Is.EqualTo(0.5f).Within(0.001f));
        Assert.That(Text(), Does.Contain("11h 29m 59s"));

        SceneObject Part(string name) => stage.AddObject(name, plinth);

        string Text() => view.progressMeterRider!.OptionalLabel_1.Text;
    }

    /// <summary>
    /// Returns the definition that the shop itself uses, so changes to it take effect there. Throws
    /// unless exactly one ware has this name.
    /// </summary>
    internal static ShopMenu_ItemDefinition Ware(string kind) =>
        Component_View_ShopMenu.MenuItemDefinitionsPerTag["camp"].Single(ware => ware.PrefabName == kind);

    /// <summary>For the first dragon.</summary>
    internal static void EarnAStar(ScreenStage stage)
    {
        var stars = LevelDataManager.TotalStarsEarned;
        stage.Put(Camping.Dragon);
        // The star does not come with the dragon at once, so this waits for the total to rise and
        // then runs on for four seconds.
        stage.WaitUntil(() => LevelDataManager.TotalStarsEarned > stars);
        stage.Run(seconds: 4);
    }

    /// <summary>She comes with the second visit.</summary>
    internal static void MeetRivu(ScreenStage stage)
    {
        stage.Go(Place.Map);
        stage.Go(Place.Camp);
    }

    internal static void Open(ScreenStage stage, string tab)
    {
        // The tab exists only in the open window, so the shop's button has to come first. The shop
        // must be closed when this is called.
        stage.Tap("UberShopButton");
        stage.Tap(tab);
    }

    /// <summary>
    /// Searches the egg and chest tabs only; buildings and Rivu's goods have lists of their own.
    /// The shop must have been opened before, or there is no card to find and Single throws.
    /// </summary>
    private static Component_View_ShopMenu_Scroll_Item Card(string kind) => Component_View_ShopMenu.View_EggButton_ShopItems
        .Concat(Component_View_ShopMenu.View_ChestButton_ShopItems).Single(card => card.m_itemDefinition.PrefabName == kind);
}
