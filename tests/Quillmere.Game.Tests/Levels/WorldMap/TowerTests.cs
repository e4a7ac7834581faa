/*
 * Tests the towers that keep parts of the map locked: a win charges a tower, three taps fell it,
 * and the fall of a group's last one frees what it held, such as the camp or the chest. Reach with
 * towers leaves those of earlier levels felled, and ReturnFromWinning then plays the arrival that
 * charges the next. WinTheLast joins the two for tests that begin with a charged tower. What a
 * fall brings shows after some game time, so the tests let the stage run before they look.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Saves;
using static Quillmere.Tests.Levels.MapPlay;

namespace Quillmere.Tests.Levels;

public class TowerTests
{
    [Test]
    public void EveryLevelThatChargesATowerHasOne()
    {
        using var stage = new ScreenStage();
        stage.Reach(0, withTowers: true);
        // A level names the group of its tower, so a group must hold as many towers as there are
        // levels naming it; a group missing on either side fails too.
        var levels = LevelDataManager.LevelsThatDestroyRivedirTowers.CountBy(static level => level.RivedirTowerID).ToDictionary();

        Assert.That(Map.rivedirTowers.ToDictionary(static pair => pair.Key, static pair => pair.Value.Length), Is.EqualTo(levels));
        // Place 2 is locked but in sight, at 0.66 of its full size, while place 19 is still
        // hidden.
        Assert.That((PlaceOf(2).SceneObject.Active, PlaceOf(2).SceneObject.LocalScale.X, PlaceOf(19).SceneObject.Active),
            Is.EqualTo((true, 0.66f, false)));

        stage.Choose(PlaceOf(2));
        Assert.That(Panel.Transitioner.IsShowing, Is.False, "what is locked can be seen, but not chosen");
    }

    [Test]
    public void AWinChargesItsTowerAndThreeTapsFellIt()
    {
        using var stage = new ScreenStage();
        stage.Reach(2, withTowers: true);
        Game.TutorialOn = true;
        stage.ReturnFromWinning(3);
        var towers = Map.campRivedirTowers;
        stage.Run(seconds: 2);
        Assert.That(Hud.HWCinematicController.IsInCinematic());

        stage.WaitUntil(static () => !Hud.HWCinematicController.IsInCinematic());
        // The first tower fell with an earlier level, the second has just been charged, and the
        // third stands uncharged.
        Assert.That(towers.Select(static tower => (tower.SceneObject.Active, tower.isActive)).Take(3),
            Is.EqualTo([(false, false), (true, true), (true, false)]));

        // A tap on an uncharged tower must not count, and two on a charged one are not enough, so
        // the progress stays at the one that had already fallen.
        stage.Knock(towers[2], times: 1);
        stage.Knock(towers[1], times: 2);
        Assert.That((towers[2].tapCount, Map.GetTowersDestroyedProgress("camp")), Is.EqualTo((0, "1/5")));

        // The count carries over: after the two taps before, the first of these is the third and
        // fells the tower.
        stage.Knock(towers[1], times: 2);
        stage.Run(seconds: 4);
        Assert.That((towers[1].SceneObject.Active, Map.GetTowersDestroyedProgress("camp")), Is.EqualTo((false, "2/5")));
        Assert.That(Panel.IsShowingFor("Level_Start_4"));

        stage.Tap("Guide/Touch");
        Assert.That(stage.Read("Generic/Text"), Does.StartWith("3"));
    }

    [Test]
    public void TheCampOpensWithItsLastTower()
    {
        using var stage = new ScreenStage();
        // The win charges the last tower, but the camp stays locked until that is felled.
        WinTheLast(stage, 6);
        Assert.That((Hud.Location_Home!.Unlocked, Hud.IsCampMarkerShowing), Is.EqualTo((false, false)));

        stage.Knock(Map.campRivedirTowers[^1], times: 3);
        stage.Run(seconds: 7);
        Assert.That((Hud.Location_Home.Unlocked, Hud.IsCampMarkerShowing, Hud.CampLevelArrow!.Active), Is.EqualTo((true, true, true)));
        Assert.That(stage.Read("VictoryPopup/Title"), Is.EqualTo("The camp is free!"));
    }

    /// <summary>
    /// The player leaves almost at once or after six seconds; the chest must be stored exactly once
    /// either way.
    /// </summary>
    [TestCase(0.1f)]
    [TestCase(6)]
    public void TheChestIsThePlayersHoweverSoonTheyLeave(float secondsWatched)
    {
        using var stage = new ScreenStage();
        WinTheLast(stage, 7);
        stage.Knock(Map.chestRivedirTowers[0], times: 3);
        stage.Run(secondsWatched);
        stage.Revisit();

        Assert.That(HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData, Has.Count.EqualTo(1));
        Assert.That((Map.levelLootChest!.SceneObject.Active, stage.Read("LootButton/Pip")), Is.EqualTo((false, "1")));
    }

    [Test]
    public void TheBackKeyLeadsIntoTheCampOnlyWhenThePlayerHasReadAboutTheChest()
    {
        using var stage = new ScreenStage();
        WinTheLast(stage, 7);
        stage.ReturnFromWinning(8);
        stage.Run(seconds: 3);
        // Puts the camp on the back path, so that the key could lead there.
        AndroidBackPathItem.AddLevel(Globals.k_homeLevelID);
        stage.Knock(Map.starRivedirTowers[0], times: 3); // it has fallen before the other, and frees nothing yet
        stage.Knock(Map.chestRivedirTowers[0], times: 3);
        // Strikes at least once, then every 0.1 s until the popup takes input; none of these
        // strikes may leave the map or open a dialog.
        do
        {
            stage.Strike(Key.Back);
            Assert.That((Game.GameState, PopupManager.ModalDialogs.Count), Is.EqualTo((GameStateID.WorldMap, 0)));
            stage.Run(seconds: 0.1f);
        }
        while (!Hud.victoryPopup.inputEnabled);

        Assert.That(stage.Read("VictoryPopup/Title"), Is.EqualTo("The chest is ours!"));
        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That((Hud.victoryPopup.SceneObject.Active, Panel.Transitioner.IsShowing), Is.EqualTo((false, true)));

        // The first strike closes the panel, the second follows the path into the camp.
        stage.Strike(Key.Back);
        stage.Settle();
        stage.Strike(Key.Back);
        stage.WaitUntil(static () => Game.InAHomeArea);
    }

    [Test]
    public void TheLighthouseWaitsForTheSnuffers()
    {
        using var stage = new ScreenStage();
        WinTheLast(stage, 10);
        stage.ReturnFromWinning(11);
        stage.Run(seconds: 3);
        Assert.That((PlaceOf(12).Unlocked, Panel.Transitioner.IsShowing), Is.EqualTo((false, false)), "nor does the panel offer it");

        stage.Knock(Map.starRivedirTowers[^1], times: 3);
        stage.Run(seconds: 9);
        Assert.That((PlaceOf(12).Unlocked, PlaceOf(12).SceneObject.LocalScale.X), Is.EqualTo((true, 1f)));
        Assert.That(stage.Shows("VictoryPopup/Vignette"), "what is to be read stands before a dark map");
    }

    [Test]
    public void RivuCallsForHelpAndIsSavedWithTheThirdReel()
    {
        using var stage = new ScreenStage();
        stage.Reach(12, withTowers: true);
        Game.TutorialOn = true;
        stage.ReturnFromWinning(13);
        stage.WaitUntil(static () => Hud.TomeTipWindowComponent.IsShowing);
        stage.Settle();
        Assert.That(CameraManager.X, Is.EqualTo(Map.kalasShip!.Position.X));

        Hud.TomeTipWindowComponent.Tapped();
        stage.Settle();
        Assert.That((Panel.IsShowingFor("Level_Outskirts_2"), WorldMapManager.IsRivuRescued), Is.EqualTo((true, false)));

        Game.TutorialOn = false;
        stage.ReturnFromWinning(14);
        stage.Run(seconds: 3);
        stage.Knock(Map.rivuRivedirTowers[^1], times: 3);
        stage.Run(seconds: 11);
        Assert.That((WorldMapManager.IsRivuRescued, Map.kalasShip.Active, Hud.HWCinematicController.IsInCinematic()),
            Is.EqualTo((true, false, false)));
        Assert.That(CameraManager.X, Is.EqualTo(Hud.Location_Home!.m_originalPosition.X).Within(2.5f));
    }

    /// <summary>
    /// Leaves the given level's tower charged and standing while the earlier ones have fallen; the
    /// three seconds let the win play out before the caller goes on.
    /// </summary>
    private static void WinTheLast(ScreenStage stage, int number)
    {
        stage.Reach(number - 1, withTowers: true);
        stage.ReturnFromWinning(number);
        stage.Run(seconds: 3);
    }
}
