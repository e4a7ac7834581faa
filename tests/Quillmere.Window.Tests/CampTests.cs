/*
 * Plays two long scenes in the camp through a game window: from buying an egg to sleeping dragons,
 * and from a request to its reward. Each test makes an unstarted stage, opens the window on it,
 * joins both in a Player and only then begins the game. The helpers Click and Skip read the two
 * fields, so a test must set these before it uses them. Clicks go to pixels worked out from a
 * widget or, through the camera, from a point in the world.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Desktop;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Progress;
using Quillmere.Tests;
using Quillmere.Tests.Levels;

namespace Quillmere.Window.Tests;

/// <summary>The first visits to the camp, with the real mouse. Only the waiting is cut short.</summary>
public class CampTests
{
    /// <summary>
    /// Belongs to the running test, whose using declaration disposes it; the field only lends it to
    /// the helpers.
    /// </summary>
    private ScreenStage _stage = null!;
    private Player _player = null!;

    [Test]
    public void AnEggIsBoughtAHouseBuiltAndADragonGoesToSleepInIt()
    {
        using var stage = _stage = new ScreenStage(place: null);
        using var window = new GameWindow(stage, 1280, 720);
        _player = new Player(stage, window);
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Camp);
        var egg = MatchObjectDefinition.Definitions["Dragon_Crimson_0"]!;
        // Counted before the purchase, since the assertion below looks for one more and not for a
        // fixed number.
        var eggs = DrawnObject.GetObjectCountOfType(egg);

        Click("UberShopButton");
        _player.TakePicture("camp-shop.png");
        _player.Click(stage.PixelOf(Component_View_ShopMenu.View_EggButton_ShopItems[0].Buy.SceneObject));
        Assert.That(DrawnObject.GetObjectCountOfType(egg), Is.EqualTo(eggs + 1));
        Click("BuildTab");
        _player.Click(stage.PixelOf(Component_View_BuildMenu.View_MenuItems[0].Buy.SceneObject));
        Click("UberShop/Close");
        _player.TakePicture("camp-site.png");

        // At most five merges, ending early once there is a monster. Skip stands in the loop's
        // step, so each drag has three seconds to take effect before the monsters are counted
        // again.
        for (var moves = 0; moves < 5 && Monster.NumMonsters == 0; moves++, Skip(seconds: 3))
        {
            var move = MergeMove.Find(egg, inputs: 3, with: [])!;
            var camera = CameraManager.Camera!;
            _player.Drag(camera.WorldToScreen(move.Piece.Position2D), camera.WorldToScreen(move.To.Center), static () => { });
        }

        // Up to 180 steps of 5 seconds. Running out of them raises nothing here; the last
        // assertion then decides.
        for (var seconds = 0; seconds < 900 && !Monster.AllMonstersAlseep; seconds += 5)
        {
            stage.Run(seconds: 5);
            if (Game.IsSimulationPaused)
                _player.StrikeAtOnce("Escape"); // the first dragon is celebrated
        }

        Skip(seconds: 3);
        _player.TakePicture("camp-asleep.png");
        // Single demands exactly one home. Not.Empty is needed because no sleepers would equal no
        // monsters.
        Assert.That(Component_MonsterHome.GetAllMonsterHomes()?.Single().Sleepers, Is.EqualTo(Monster.Monsters).And.Not.Empty);
    }

    [Test]
    public void RivuGetsWhatSheAsksForAndPaysWithASack()
    {
        using var stage = _stage = new ScreenStage(place: null);
        using var window = new GameWindow(stage, 1280, 720);
        _player = new Player(stage, window);
        stage.Begin();
        Game.TutorialOn = false;
        // Enter loads a level only if it is not the current one, so the map lies between the two
        // visits.
        foreach (var place in (Place[])[Place.Camp, Place.Map, Place.Camp])
            stage.Go(place);
        var quests = Game.Instance!.DailyQuestManager!;
        // Switched off before several things of one kind are put into free cells.
        Game.CampAllowChainReactions = false;
        for (var i = 0; i < quests.GetRequestItemCount(); i++)
            DrawnObject.CreateInFreeCell(
                quests.GetRequestItemPrefab(), particlesPrefab: null, shakeCameraVerticalImpact: false, allowLootOrb: false);
        // The ship is clicked through its place on the screen, so the camera has to show that spot
        // first.
        CameraManager.Instance!.CenterAt(DailyQuestManager.k_RivuSpawnPoint.X, DailyQuestManager.k_RivuSpawnPoint.Y);
        Skip(seconds: 4);
        _player.TakePicture("rivu-arrives.png");

        Click(quests.GetShip()!);
        _player.TakePicture("rivu-asks.png");
        Click("DailyQuestModal/Close");
        // This button is found by its position in the world, so it goes through the camera and not
        // through a widget path.
        _player.Click(PixelOf(quests.GetShip()!.Get<Component_DailyQuest_Ship>()!.progressPopup!.giveNowButton.Position));
        _player.TakePicture("rivu-is-given.png");
        _player.WatchUntil(() => quests.IsCompleted, "everything arrives at the ship");
        // The first click on the ship showed the request; this one, after completion, leads to the
        // reward button.
        Click(quests.GetShip()!);
        Click("CollectRewardButton");
        _player.TakePicture("rivu-has-paid.png");

        // The sacks are counted outright, so the test relies on the camp holding none beforehand.
        var sacks = DrawnObject.GetObjectCountOfType(MatchObjectDefinition.Definitions["QuestGiver_Rucksack"]!);
        Assert.That((quests.GetNumOfHelp(), sacks), Is.EqualTo((1, 1)));
    }

    private static Vector2 PixelOf(Vector3 point) => CameraManager.Camera!.WorldToScreen(Globals.Vec2(point));

    private void Click(DrawnObject thing)
    {
        _player.Click(PixelOf(thing.DrawnCenter));
        Skip(seconds: 1);
    }

    /// <summary>
    /// Widget throws with a list of what can be seen if the name is not found, so a wrong screen
    /// fails here.
    /// </summary>
    private void Click(string widget)
    {
        _player.Click(_stage.PixelOf(_stage.Widget(widget)));
        Skip(seconds: 1);
    }

    private void Skip(float seconds)
    {
        _stage.Run(seconds);
        _player.WatchFor(0.3);
    }
}
