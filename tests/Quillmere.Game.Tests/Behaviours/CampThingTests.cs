/*
 * Plays the camp through its whole screen: things are put on the board, tapped or paid for, and
 * the outcome is read from screens, widgets, the purse and the number of things of a kind. Each
 * test opens a ScreenStage first, because the board, the purse, the alarm clocks and the level's
 * buttons are reached through static members. Where an outcome needs time, the stage is settled,
 * stepped or run before it is read. After ComeBackAfter, things are looked up again by kind
 * instead of being kept from before.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Services;
using Quillmere.Tests.Features;

namespace Quillmere.Tests.Behaviours;

public class CampThingTests
{
    /// <summary>
    /// Asks the board anew at each use, so the same name gives the offers before and after a
    /// purchase or a pause.
    /// </summary>
    private static List<string> ClocksOnOffer =>
        HWAlarmClockManager.GetAlarmBonusesOnBoard().ConvertAll(static offer => offer.alarmClock!.id);

    [Test]
    public void TheWelcomeChestGivesASproutATwigAndAPebble()
    {
        using var stage = new ScreenStage(Place.Camp);
        // A chain reaction could merge the presents with what already lies in the camp, and the
        // counts below would no longer tell what came out of the chest.
        Game.CampAllowChainReactions = false;
        string[] presents = ["Dreamflower_2", "LifeTree_1", "LivingStone_1"];
        // ToList takes the counts now. Left as a lazy query, they would be taken only at the
        // comparison, after the chest has been opened.
        var before = presents.Select(static kind => Camping.All(kind).Count).ToList();

        Camping.All("Home_Chest_1").Single().ConfirmedTap();
        stage.Run(seconds: 2);

        Assert.That(presents.Select(static kind => Camping.All(kind).Count - 1), Is.EqualTo(before));
    }

    [Test]
    public void WhatOpensAScreenDoesSoAtEveryTap()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.Put("Dragon_Kite_0");
        stage.CallMerchant();
        Visiting.Parachute.Visit();
        HWServices.GetBundleService().StartBundleTimer(BundleService.StarterPack, listen: true);
        DrawnObject.CreateAndSwoopAndSetCustomLootBundle("ProgressionDupe_Case_1x1", CameraManager.Position2D, "Dreamflower_5",
            particlesPrefab: null, shakeCameraVerticalImpact: false, particleZPush: 0);
        // These kinds are on the board by now, from the camp itself or from the calls above, and
        // stay there. Those of the second list are put down one at a time and removed after their
        // three taps.
        foreach (var kind in (string[])
            ["Camp_Plinth", "Camp_Portal", "Camp_Picnic", "FlyByShop_IAPOffer", "Parachute", "ProgressionDupe_Case_1x1"])
            ExpectScreens(kind);
        foreach (var kind in (string[])
            ["Monument_1", "Hamper_T1", "Dragon_Crimson_Crate", "Alarm_Bonus_0", "SeasonDecisionEgg", "Gold_Vault_1",
                "FloatingTextPro_CloudDungeon_Fog_Goal"])
        {
            var thing = stage.Put(kind);
            ExpectScreens(kind);
            thing.DestroyDrawnObject();
        }

        void ExpectScreens(string kind)
        {
            for (var tap = 1; tap <= 3; tap++)
            {
                stage.Touch(kind);
                Assert.That(Attention.IsTaken, $"tap {tap} on {kind}");
                // A screen that stayed open would let the next tap pass without having done
                // anything. One stroke may not be enough to close it, so up to five are made, and
                // the stage settles after each.
                for (var keys = 0; Attention.IsTaken && keys < 5; keys++, stage.Settle())
                    stage.Strike(Key.Back);
            }
        }
    }

    [Test]
    public void GemsUpgradeADovecoteAlsoAfterTheyWereGoneTheFirstTime()
    {
        using var stage = new ScreenStage(Place.Camp);
        var perch = stage.Put("Dovecote_1");
        foreach (var gems in new[] { 0, 10 })
        {
            Currencies.Premium = 10;
            perch.Tapped();
            stage.Settle();
            stage.Tap(perch.Get<DirectUpgradeObject>()!.GetDirectUpgradeUI()!.SceneObject.Find("Tag")!);
            stage.Settle();
            Assert.That(stage.Read("BonusDescription"), Is.EqualTo("Tassel x10"));
            stage.Tap(stage.Widget("Confirm"));
            // The purse changes between the tap on Confirm and the settling. In the first round
            // the 10 gems that opened the dialog are gone by then, so the dovecote stays as it is
            // and can be tapped again; in the second they are still there.
            Currencies.Premium = gems;
            stage.Settle();
        }

        // Only the second round may charge: 10 gems less the price of 8 leave 2.
        Assert.That((Camping.All("Dovecote_1").Count, Camping.All("Dovecote_2").Count, Currencies.Premium), Is.EqualTo((0, 1, 2)));
    }

    [Test]
    public void WhoLacksGemsForAnUpgradeGetsToTheShopForThem()
    {
        using var stage = new ScreenStage(Place.Camp);
        Currencies.Premium = 0;
        stage.Put("Dovecote_1").Get<DirectUpgradeObject>()!.OnUpgradeClicked();
        stage.Settle();
        // Without gems, Confirm leads to a message instead of the upgrade, and the message's Okay
        // leads to the shop. No Assert is needed, since each tap relies on the one before having
        // brought up its widget.
        stage.Tap("Confirm");
        stage.Tap("ModalDialogGeneric1Button/Okay");
        stage.Tap("PremiumMenu_Menu/Close"); // fails if anything lies over it
    }

    [Test]
    public void TheMonumentGrowsByWorkAndKeepsWhatWasDoneOvernight()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.Put("MonsterHouse_1");
        stage.Put("Monument_1").WorkableComponent!.AddWorkProgress(8);
        stage.Step();
        stage.ComeBackAfter(TimeSpan.FromHours(8));
        // The dragon has only 3 points of work to give, so the 8 that were done before the night
        // have to count for the monument to be finished in time.
        stage.Put(Camping.Dragon).AsMonster!.m_workCapacityLeft = 3;

        Camping.All("Monument_1").Single().Tapped();
        stage.Settle();
        stage.Tap("Confirm");

        stage.WaitUntil(static () => Camping.All("Monument_2").Count == 1, seconds: 90);
        stage.Settle();
        Assert.That((Camping.All("Monument_2")[0].WorkableComponent!.TotalWorkNeededToFinish, DrawnObject.TotalDragonPower),
            Is.EqualTo((100, 3)));
    }

    [Test]
    public void WhatIsPackedIntoASackIsDiscoveredWithoutATextOverTheWater()
    {
        using var stage = new ScreenStage(Place.Camp);
        var carpet = MatchObjectDefinition.Definitions["Carpet_3"]!;

        DrawnObject.Create_SaveData(carpet);
        // The step gives a floating text the chance to appear, without which its absence would
        // prove nothing.
        stage.Step();

        Assert.That(carpet.m_discoveryState, Is.EqualTo(DiscoveryItemStateID.JustDiscoveredAndUnlockable));
        Assert.That(stage.Find<FloatingText>(), Is.Null);
    }

    [Test]
    public void TheDragonBookComesWithPowerFiveAndCountsItsMerges()
    {
        using var stage = new ScreenStage(Place.Camp);
        var hud = InLevel_UIEventHandler.Instance;
        for (var dragons = 0; dragons < 5; dragons++)
        {
            // Looked at before each dragon is put down, so the button has to stay hidden with 0 to
            // 4 of them and to show with the fifth.
            Assert.That(hud.Obj_DragonBookButton.Active, Is.False);
            stage.Put(Camping.Dragon);
        }

        Assert.That((hud.Obj_DragonBookButton.Active, hud.Label_DragonBook_PipCount.Text), Is.EqualTo((true, "2")),
            "dragons, and the camp's eggs");
    }

    [Test]
    public void ClocksAreOfferedInOrderLapseAndShortenSleepWhenBought()
    {
        using var stage = new ScreenStage(Place.Camp);
        Camping.Switch(EFConsts.AB_TEST_KEY__ALARM_BONUSES_ENABLED, true);
        DrawnObject.CurrentLevel!.Data.GoalChainB!.Take(23).ToList().ForEach(static goal => goal.m_completed = true);

        // Told twice on purpose: a second set of offers would make the list longer than the three
        // ids expected.
        HWAlarmClockManager.OnStarCountUpdated();
        HWAlarmClockManager.OnStarCountUpdated();
        stage.Settle();
        Assert.That(ClocksOnOffer, Is.EquivalentTo(["alarm_bonus_1", "alarm_bonus_2", "alarm_bonus_3"]));

        HWAlarmClockManager.OnPurchaseAlarm("alarm_bonus_2");
        stage.Settle();
        stage.ComeBackAfter(TimeSpan.FromMinutes(31));
        // One clock was bought and another's time has run out, which leaves a single offer after
        // 31 minutes.
        Assert.That(ClocksOnOffer, Is.EqualTo(["alarm_bonus_3"]));
        Assert.That((Camping.All("Alarm_Bonus_1").Count, stage.Put("MonsterHouse_1").Home!.SleepSeconds), Is.EqualTo((1, 510)));
    }

    [Test]
    public void OnlyTheRealTrioHalvesSleep()
    {
        using var stage = new ScreenStage(Place.Camp);
        // An icon shows the clock's picture in the world but is not the clock, so it must not
        // shorten sleep; the thing itself, put down below, takes off 50.
        DrawnObject.CreateIcon_ForInWorld("Alarm_Bonus_2");
        stage.Step();
        Assert.That(HWAlarmClockManager.totalSleepReduction, Is.Zero);

        stage.Put("Alarm_Bonus_2");
        Assert.That(HWAlarmClockManager.totalSleepReduction, Is.EqualTo(50));
    }

    [Test]
    public void BoughtIsletsComeOutOfTheirFogWithTheirPresents()
    {
        using var stage = new ScreenStage(Place.Camp);
        // The first islet has to be marked as bought before the camp is entered again; the other
        // two purchases are completed while it is open.
        ShopSaveManager.DidPurchasePremiumLand = true;
        stage.ComeBackAfter(TimeSpan.Zero);

        InLevel_UIEventHandler.Instance.CompletePremiumLandPurchase2();
        InLevel_UIEventHandler.Instance.CompletePremiumLandPurchase3();

        // The wait is the check: it ends when both presents are there, each exactly once.
        stage.WaitUntil(static () => Camping.All("MonsterHouse_2").Count == 1 && Camping.All("Carpet_5").Count == 1);
    }

    /// <summary>In a locked view nobody could bring it out.</summary>
    [Test]
    public void InTheCampsFirstViewNoButtonLiesOverWhatFogAsksFor([Values("en", "fa")] string language)
    {
        using var stage = new ScreenStage(Place.Camp, language);
        var plates = Board.Instance.m_fogMap.FogAreas.Values.OfType<Component_FogArea>()
            .SelectMany(static fog => fog.SceneObject.GetAllBelow<SpriteRenderer>()).Where(static part => part.SceneObject.Name == "Plate").ToList();
        // With no plates the loops below would check nothing and the test would pass.
        Assert.That(plates, Is.Not.Empty);
        // Walks along the upper edge of each plate in steps of 0.1 world units and asks what a
        // finger would hit at that pixel. English and Persian run in opposite directions, so both
        // are tried.
        foreach (var box in plates.Select(static plate => plate.Bounds))
            for (var x = box.Min.X; x <= box.Max.X; x += 0.1f)
                Assert.That(stage.Widgets.Pointer.Find(CameraManager.Camera!.WorldToScreen(new Vector2(x, box.Max.Y))), Is.Null);
    }

    /// <summary>The panel of an islet lies over the board; that of other fog leaves it free, and closes with any tap.</summary>
    [TestCase(FogGroupID.A, "FogGoals_InfoPanel", false)]
    [TestCase(FogGroupID.P, "FogGoals_PremiumLand_InfoPanel", true)]
    public void ATapOnFogOpensItsPanelAndTheNextOneDoesNotReopenIt(FogGroupID group, string panel, bool hasToBeClosed)
    {
        using var stage = new ScreenStage(Place.Camp);
        var fog = Board.Instance.m_fogMap.FogAreas[group]!.Get<DrawnObject>()!;
        CameraManager.Instance!.CenterOn(fog);
        stage.Run(seconds: 2);
        for (var i = 0; i < 2; i++)
        {
            Tap();
            Assert.That(stage.Shows(panel));
            // A panel that leaves the board free is closed by a second tap on the same fog, which
            // must not open it again at once. The second round shows that the fog still answers
            // afterwards.
            if (hasToBeClosed)
                stage.Tap(panel + "/Close");
            else
                Tap();
            Assert.That(stage.Shows(panel), Is.False);
        }

        void Tap()
        {
            // The pixel is worked out at each tap, so it stays right if the camera has moved in
            // the meantime.
            stage.Tap(CameraManager.Camera!.WorldToScreen(fog.DrawnObjectPosition2D));
            stage.Settle();
        }
    }
}
