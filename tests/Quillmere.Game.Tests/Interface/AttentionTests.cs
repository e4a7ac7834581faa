using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Features;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Tests.Features;
using Quillmere.Tests.Screens;

namespace Quillmere.Tests.Interface;

public class AttentionTests
{
    [Test]
    public void ATipAndADialogWaitForEachOther()
    {
        using var stage = new ScreenStage(Place.Camp);
        Game.TutorialOn = true;
        Tell();
        TomeTip.ShowGameTip(GameTipTypeID.Tip_LandFull);
        TomeTip.ShowGameTip(GameTipTypeID.Tip_LandFull);
        Assert.That(Seen(), Is.EqualTo((true, false)));

        stage.Tap("Dialogs/Okay");
        Tell();
        Assert.That(Seen(), Is.EqualTo((false, true)));

        while (Attention.IsOnTip)
            stage.Tap("Tip/Anywhere");
        Assert.That(Seen(), Is.EqualTo((true, false)));
        stage.Tap("Dialogs/Okay");
        Assert.That(Attention.IsTaken, Is.False, "The tip is told once.");

        void Tell() => stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button("News", "There is some."));

        (bool Dialog, bool Tip) Seen() => (stage.Shows("Dialogs/Okay"), Attention.IsOnTip);
    }

    [TestCase(Place.Camp)]
    [TestCase(Place.Map)]
    public void WhatComesUnaskedWaitsForACinematicThatTheTapOfThePlayerEnds(Place place)
    {
        using var stage = new ScreenStage(place);
        var cinema = place == Place.Map ? WorldMap_UIEventHandler.Instance.HWCinematicController
            : InLevel_UIEventHandler.Instance.HWCinematicController!;
        var shown = 0;
        cinema.TryStartCinematic(CinematicsData.CinematicsDefinitions["TutorialMerge"]!, onCinematicComplete: null);
        Attention.WhenFree(() => shown++);
        Game.TutorialOn = true;
        TomeTip.ShowGameTip(GameTipTypeID.Tip_LandFull);
        stage.Run(seconds: 1);
        Assert.That((shown, Attention.IsOnTip), Is.EqualTo((0, false)));

        stage.Tap("Takeover");
        stage.Run(seconds: 0.1f);
        Assert.That((shown, Attention.IsOnTip), Is.EqualTo((1, true)));
    }

    [TestCase(Place.Map, "Bar_Premium", "PremiumMenu_Menu")]
    [TestCase(Place.Camp, "UberShopButton", "UberShop")]
    public void TheBackKeyIsForTheDialogAndNotForWhatLiesBelow(Place place, string button, string below)
    {
        using var stage = new ScreenStage(place);
        stage.Tap(button);
        stage.Settle();
        stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button("News", "There is some."));
        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That((stage.Shows("Dialogs/Okay"), stage.Shows(below)), Is.EqualTo((false, true)));
    }

    [TestCase("Gift-Code", true)]
    [TestCase("Privacy-Error", true)]
    [TestCase("Privacy-Success", true)]
    [TestCase("Map-MoonRise", false, Description = "it waits for a tap")]
    public void TheBackKeyDoesNotAskToLeaveOverAScreen(string screen, bool closes)
    {
        using var stage = new ScreenStage();
        SampleTests.Open(screen, stage);
        Assert.That(IsCovered());
        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That((PopupManager.GetFirstDialogs(), IsCovered()), Is.EqualTo(((ModalDialogDefinition?)null, !closes)));

        bool IsCovered() => stage.Widgets.Pointer.Find(stage.Screen.Size / 2) is not null;
    }

    [Test]
    public void ABannerIsNotHiddenBelowADialog()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button("News", "There is some."));
        InLevel_UIEventHandler.Instance.ShowVictoryAnimation("Portal/Upgraded");
        stage.Run(seconds: 3);
        Assert.That(stage.Shows("VictoryPopup"), Is.False);

        stage.Tap("Dialogs/Okay");
        Assert.That(stage.Shows("VictoryPopup"));
    }

    [Test]
    public void TheMapAsksForARatingOnceForEachDecision()
    {
        using var stage = new ScreenStage(Place.Camp);
        Preferences.Current.SetInt("ChestRateBool", 1);
        WorldMap_UIEventHandler.LevelEnd_CheckRateUs(level: 1);
        Assert.That(WorldMap_UIEventHandler.CanShowRateUsPanel);

        stage.Go(Place.Map);
        stage.Run(seconds: 1);
        Assert.That(WorldMap_UIEventHandler.CanShowRateUsPanel, Is.False);
    }

    [Test]
    public void EachVisitToAGrownCampHasOneWelcomeAndNoneIsLost()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.WakeFeatures();
        stage.Put("Dragon_Crimson_4_Root");
        var visits = new List<string>();
        for (var visit = 0; visit < 6; visit++)
        {
            var seen = new HashSet<string>();
            for (var seconds = 0f; seconds < 40; seconds += 0.25f)
            {
                if (InLevel_UIEventHandler.Instance.HWCinematicController!.IsInCinematic())
                    seen.Add("film");
                if (Visiting.OnTop != PopupType.None)
                    seen.Add(Visiting.OnTop.ToString());
                UIController.Current!.CloseAllPopup();
                stage.Run(seconds: 0.25f);
            }

            visits.Add(string.Join(' ', seen));
            stage.Go(Place.Map);
            stage.Go(Place.Camp);
        }

        const string Breakfast = "DailyRewardTutorial"; // it asks again as long as nobody eats, but lets the others go first
        Assert.That(visits, Is.EqualTo(
            (string[])["NewSeason", Breakfast, "film PortalTutorial", Breakfast, "film CampAndChillPreview", Breakfast]));
    }

    [Test]
    public void WhoeverOpensASeasonBeforeItsWelcomeGetsThatThenAndNotAgain()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp();
        var season = InLevel_UIEventHandler.Instance.SceneObject.Top.FindBelow<UISeason>()!;

        Welcomes.Owe(Welcomes.Season);
        Assert.That((PopupType[])[Open(season.OpenSeason), Open(season.OpenSeason)],
            Is.EqualTo((PopupType[])[PopupType.NewSeason, PopupType.SeasonRewards]));

        Welcomes.Owe(Welcomes.PicnicSeason);
        Assert.That((PopupType[])[Open(Visiting.Picnic.OpenCampAndChill), Open(Visiting.Picnic.OpenCampAndChill)],
            Is.EqualTo((PopupType[])[PopupType.CampAndChillPreview, PopupType.CampAndChillRewards]));

        PopupType Open(Action open)
        {
            open();
            var opened = Visiting.OnTop;
            stage.CloseAllFor(seconds: 0.5f);
            return opened;
        }
    }

    [Test]
    public void NoWelcomeComesAmongPresents()
    {
        using var stage = new ScreenStage(Place.Camp);
        for (var presents = 0; presents < 4; presents++)
        {
            FeatureRewards.Drop("Magic_Coin_1_Root", 1);
            Assert.That(IsWelcomeWithin(stage, seconds: 4), Is.False);
        }

        Assert.That(IsWelcomeWithin(stage, seconds: 4));
    }

    [Test]
    public void WhatWasTakenHomeIsUnwrappedBeforeAnybodyComes()
    {
        using var stage = new ScreenStage(Place.Camp);
        Bring(stage);
        var isOffered = false;
        Attention.WhenFreeForOffer(() => isOffered = true);
        Assert.That((IsWelcomeWithin(stage, seconds: 30), isOffered), Is.EqualTo((false, false)));

        foreach (var orb in DrawnObject.CategoryObjects[CategoryID.LootOrbs]!.ToArray())
            orb.DestroyDrawnObject(DeathReasonID.Tapped);
        Assert.That((IsWelcomeWithin(stage, seconds: 2), isOffered), Is.EqualTo((false, false)), "They are just flying out.");
        Assert.That((IsWelcomeWithin(stage, seconds: 12), isOffered), Is.EqualTo((true, true)));
    }

    [Test]
    public void PresentsThatStayWrappedKeepNobodyAwayForGood()
    {
        using var stage = new ScreenStage(Place.Camp);
        Bring(stage);
        Assert.That(IsWelcomeWithin(stage, seconds: 80));
    }

    [Test]
    public void NoWelcomeComesBetweenTwoMovesOfThePlayer()
    {
        using var stage = new ScreenStage(Place.Camp);
        for (var moves = 0; moves < 6; moves++)
        {
            stage.Tap(stage.Screen.Size / 2);
            Assert.That(IsWelcomeWithin(stage, seconds: 2), Is.False);
        }

        Assert.That(IsWelcomeWithin(stage, seconds: 6));
    }

    [Test]
    public void NoWelcomeComesWhileFogIsLifting()
    {
        using var stage = new ScreenStage(Place.Camp);
        var fog = Board.Instance.m_fogMap.FogAreas.Values.MaxBy(static area => area.Fog.Count)!;
        fog.Unfog();
        while (fog.IsAlive())
            Assert.That(IsWelcomeWithin(stage, seconds: 0.1f), Is.False);
        Assert.That(IsWelcomeWithin(stage, seconds: 12));
    }

    [Test]
    public void NobodyElseComesInTheVisitInWhichTheCaptainIntroducesHerself()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.Go(Place.Map);
        stage.Go(Place.Camp); // she comes with the second visit
        Game.TutorialOn = true;
        stage.WaitUntil(static () => Attention.IsOnTip);
        stage.Settle();
        while (Attention.IsOnTip)
            stage.Tap("Tip/Next");
        Game.TutorialOn = false;
        Assert.That(IsWelcomeWithin(stage, seconds: 12), Is.False);

        stage.Go(Place.Map);
        stage.Go(Place.Camp);
        Assert.That(IsWelcomeWithin(stage, seconds: 12));
    }

    [Test]
    public void TheCaptainDoesNotIntroduceHerselfToWhomeverSheHasSpokenWith()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.Go(Place.Map);
        stage.Go(Place.Camp);
        Game.TutorialOn = true;
        Game.Instance!.DailyQuestManager!.OnQuestPopupOpen();
        stage.Run(seconds: 10);
        Assert.That(Attention.IsOnTip, Is.False);

        TomeTip.ShowGameTip(GameTipTypeID.Tip_QuestGiver); // as when she comes with her next wish
        stage.Run(seconds: 10);
        Assert.That(Attention.IsOnTip, Is.False);
    }

    [Test]
    public void EachVisitToTheCampHasOneSeller()
    {
        using var stage = new ScreenStage(Place.Camp);
        Assert.That((Attention.TryClaimForOffer("event"), Attention.TryClaimForOffer("server")), Is.EqualTo((true, false)));
        stage.Go(Place.Map);
        stage.Go(Place.Camp);
        Assert.That(Attention.TryClaimForOffer("server"));
    }

    private static void Bring(ScreenStage stage)
    {
        Level.BringHomeItems_Drop([DrawnObject.Create_SaveData(MatchObjectDefinition.Definitions["LifeTree_2"]!)!]);
        stage.Run(seconds: 0.1f);
    }

    private static bool IsWelcomeWithin(ScreenStage stage, float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += 0.1f, stage.Run(seconds: 0.1f))
            if (Attention.TryClaimVisit("film"))
                return true;
        return false;
    }
}
