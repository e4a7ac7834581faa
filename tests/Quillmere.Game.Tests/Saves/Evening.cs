using System.IO;
using System.Linq;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Saves;
using Quillmere.Tests.Levels;

namespace Quillmere.Tests.Saves;

/// <summary>
/// A player's first evening, recorded as the disk saw it. A game that is killed leaves the disk as it was before its next write, or
/// with that write half done; so these moments stand for every frame, be it in a merge, a win or a change of scene.
/// </summary>
internal sealed class Evening
{
    private const string SecondLevel = ScreenStage.SomeLevel;

    private readonly ScreenStage _stage;
    private string _doing = "starting";
    private Possessions _before = new();
    private string? _lastChanged;

    public Evening()
    {
        using (_stage = new ScreenStage(place: null))
        {
            HWFileHandler.Changing = Record;
            _stage.Begin();
            Game.TutorialOn = false;
            PlayLevels();
            LiveInCamp();
            End = DiskImage.Take();
        }
    }

    public List<Moment> Moments { get; } = [];

    public DiskImage End { get; }

    /// <summary>What the player has when the step that is under way has been saved.</summary>
    public Possessions Saved { get; private set; } = new();

    private static Level Level => Game.Instance!.CurrentLevel!;

    private static void AutoSave()
    {
        HWSaveLoad.AutoSaveLevel();
        HWSaveLoad.SaveNow();
    }

    private void PlayLevels()
    {
        Do("winning the first level", Saved with { Wins = 1 }, () =>
        {
            _stage.Enter("Level_Start_1");
            AutoSave();
            WinAndLeave();
        });
        Do("entering the second", PaidFor(SecondLevel), () => Enter(SecondLevel));
        Do("leaving it", Saved, () => _stage.Go(Place.Map));
        Do("buying on the map", Saved with { Gems = 190, Rewards = 1 }, static () => Possessions.BuyReward(gems: 10));
        Do("entering it again", PaidFor(SecondLevel), () => Enter(SecondLevel));
        Do("winning it, too", Saved with { Wins = 2 }, () =>
        {
            var level = Level;
            _stage.WinUpToTally(stars: 2);
            Game.Instance!.SaveCurrentSceneAndPlayerData(); // as when it is minimised
            _stage.Tap("Win_AllScoreContainer/Okay");
            _stage.WaitUntilLeft(level);
        });
        Do("entering the third", PaidFor(Winning.LevelWithRewards), () => Enter(Winning.LevelWithRewards));
        Do("winning it", Saved with { Wins = 3 }, () => _stage.Win(stars: 1));
        Do("taking something home", Saved with { Rewards = 2 }, TakeHome);
    }

    private void LiveInCamp()
    {
        Do("finding the reward in the camp", Saved, () =>
        {
            _stage.Go(Place.Camp);
            AutoSave();
        });
        Do("buying in the camp", Saved with { Gems = 170, Rewards = 3 }, () =>
        {
            Possessions.BuyReward(gems: 20);
            _stage.Settle();
        });
        Do("getting eggs", Saved with { Eggs = 3 }, () =>
        {
            for (var i = 0; i < 3; i++)
                Winning.Add(Possessions.Egg);
            _stage.Run(seconds: 2);
            AutoSave();
        });
        Do("hatching them", Saved with { Eggs = 0, Dragons = 1 }, Hatch);
        Do("leaving the camp", Saved, () => _stage.Go(Place.Map));
        Do("coming back", Saved, () => _stage.Go(Place.Camp));
        Do("closing the game", Saved, _stage.Quit);
    }

    /// <summary>Saves in every way that there is, again and again, while the eggs slide together and the dragon comes out.</summary>
    private void Hatch()
    {
        var egg = MatchObjectDefinition.Definitions[Possessions.Egg]!;
        while (MergeMove.Find(egg, inputs: 3, with: []) is { } move)
        {
            // Not by touch, for a present may float over an egg.
            move.Piece.UpdateDragOrClickTargetCell(
                Board.Instance.GetMetaCell_CenteredOn(move.To.Center.X, move.To.Center.Y, move.Piece, errorIfOverNullCell: false));
            if (move.Merges)
                break;

            _stage.Run(seconds: 1);
        }

        for (var i = 0; i < 6; i++)
        {
            HWSaveLoad.SaveEssentials();
            AutoSave();
            _stage.Run(seconds: 0.15f);
        }

        _stage.WaitUntil(static () => DrawnObject.GetObjectCountOfType(MatchObjectDefinition.Definitions[Possessions.Dragon]!) == 1);
        HWSaveLoad.SaveEssentials();
        AutoSave();
    }

    private void TakeHome()
    {
        var level = Level;
        var offered = Component_View_BringHomeMenu.View_MenuItems;
        offered.ForEach(static item => item.SceneObject.DestroyNow()); // what chance has drawn could not be told from other things
        offered.Clear();
        Component_View_BringHomeMenu.Show([new TakeHomeOffer.Entry(MatchObjectDefinition.Definitions[Possessions.Reward]!, true, 1)]);
        _stage.Settle();
        _stage.Tap(offered.Single().SceneObject);
        _stage.Settle();
        InLevel_UIEventHandler.Instance.DoneWithBringHomeMenuClicked();
        _stage.WaitUntilLeft(level);
    }

    private Possessions PaidFor(string levelID) => LevelDataManager.LevelData[levelID]!.EnergyCost is > 0 and var cost
        ? Saved with { Energy = Saved.Energy - cost }
        : throw new InvalidOperationException($"{levelID} costs nothing that could be lost.");

    private void WinAndLeave()
    {
        var level = Level;
        _stage.Win(stars: 3);
        _stage.WaitUntilLeft(level);
    }

    private void Enter(string levelID)
    {
        _stage.Go(Place.Map);
        WorldMapManager.TryEnterLevelAndChargeProperEnergyCost(levelID, addWorldMapToBackStack: true);
        _stage.WaitUntil(() => Game.Instance!.CurrentLevel?.ID == levelID && !Game.IsChangingScenes);
        _stage.Settle();
    }

    /// <summary>A step ends with all of it saved.</summary>
    private void Do(string doing, Possessions after, Action step)
    {
        (_doing, _before, Saved) = (doing, Saved, after);
        step();
        HWSaveLoad.SaveNow();
        Moments.Add(new Moment($"after {doing}", DiskImage.Take(), after, after));
    }

    private void Record(string path)
    {
        var disk = DiskImage.Take();
        var name = Path.GetFileName(path);
        if (_lastChanged is { } written && disk.Names.Contains(written))
            Moments.Add(new Moment($"{_doing}, inside {written}", disk.With(written, disk[written][..(disk[written].Length / 2)]),
                _before, Saved));
        Moments.Add(new Moment($"{_doing}, before {name}", disk, _before, Saved));

        // A file that is there after its change has been written: the others were deleted or renamed.
        _lastChanged = name;
    }

    /// <summary>A game that starts from this disk must find the one or the other, whole.</summary>
    public sealed record Moment(string When, DiskImage Disk, Possessions Before, Possessions After);
}
