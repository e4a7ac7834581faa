using System.Globalization;
using System.IO;
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Economy;
using Quillmere.Levels;
using Quillmere.Saves;
using Quillmere.Tests.Levels;
using Quillmere.Tests.Saves;

namespace Quillmere.Tests.RandomPlay;

/// <summary>
/// Lets the random player act, leaves in the midst of it, and starts again. Once both have come to rest, the game that was left must own
/// what the same game owns when nobody leaves it.
/// </summary>
[Category("Long"), Category("Leaving")]
public class LeavingTests
{
    private const int MostFramesWithoutSave = 10_000;

    public enum Way { ToTheMap, Closing, MinimisingThenKilled, KilledAfterASave }

    private static readonly Dictionary<string, Action<ScreenStage>> _starts = new()
    {
        ["Level"] = static stage =>
        {
            stage.Reach(4);
            stage.Enter(ScreenStage.SomeLevel);
        },
        ["Enemies"] = static stage =>
        {
            stage.Reach(22);
            stage.Enter(LevelDataManager.LevelData.Values.Last(static level => level.HasEnemyScenario && !level.IsEventLevel).LevelID);
        },
        ["Celebration"] = static stage =>
        {
            stage.Reach(8);
            stage.Enter(Winning.LevelWithRewards);
            Game.Instance!.LevelCompleted();
        },
        ["TakeHome"] = static stage =>
        {
            stage.Reach(8);
            stage.Enter("Level_Outskirts_3");
            stage.Win(stars: 2);
            stage.WaitUntil(static () => Component_View_BringHomeMenu.IsOpen);
        },
        ["FirstCamp"] = static stage =>
        {
            stage.Reach(5);
            stage.Go(Place.Camp);
        },
        ["LateCamp"] = static stage =>
        {
            stage.Reach(22);
            stage.Go(Place.Camp);
            RandomPlayTests.FillCamp(stage);
        },
        ["Event"] = static stage =>
        {
            stage.Reach(22);
            stage.Go(Place.Camp);
            RandomPlayTests.FillCamp(stage);
            stage.EnterEvent();
        },
    };

    private static IEnumerable<string> Starts => _starts.Keys;

    private static IEnumerable<int> Seeds => (Environment.GetEnvironmentVariable("QUILLMERE_SEEDS") ?? "1").Split(' ')
        .Select(static seed => int.Parse(seed, CultureInfo.InvariantCulture));

    [Test]
    public void NothingIsLostBy([Values] Way way, [ValueSource(nameof(Starts))] string start, [ValueSource(nameof(Seeds))] int seed)
    {
        var (stayed, left) = way is Way.MinimisingThenKilled or Way.KilledAfterASave
            ? PlayAndKill(start, seed, way)
            : (PlayAndStay(start, seed, way), PlayAndLeave(start, seed, way));
        Assert.That(string.Join('\n', stayed.Compare(left)), Is.Empty);
    }

    private static Belongings PlayAndStay(string start, int seed, Way way)
    {
        using var stage = Play(start, seed, way, out _);
        stage.ComeToRest();
        return new Belongings();
    }

    private static Belongings PlayAndLeave(string start, int seed, Way way)
    {
        using var stage = Play(start, seed, way, out var diary);
        TestContext.Out.WriteLine($"{string.Join('\n', diary.TakeLast(12))}\nLeft in frame {stage.Frame}");
        var place = Game.Instance?.CurrentLevel?.ID;
        if (way == Way.ToTheMap)
        {
            Game.Instance!.Request_LoadWorldMap();
            stage.WaitUntil(static () => Game.InWorld && !Game.IsChangingScenes);
        }
        else
        {
            stage.Restart();
            stage.Begin();
        }

        return Return(stage, place);
    }

    private static (Belongings Stayed, Belongings Left) PlayAndKill(string start, int seed, Way way)
    {
        DiskImage disk;
        Belongings stayed;
        string? place;
        using (var stage = Play(start, seed, way, out var diary))
        {
            if (way == Way.MinimisingThenKilled)
            {
                stage.Focus(false);
                stage.Pause(true);
                stage.Step(seconds: 0);
                disk = DiskImage.Take();
                stage.Pause(false);
                stage.Focus(true);
            }
            else
            {
                disk = DiskImage.Take();
            }

            TestContext.Out.WriteLine($"{string.Join('\n', diary.TakeLast(12))}\nKilled in frame {stage.Frame}");
            place = Game.Instance?.CurrentLevel?.ID;
            stage.ComeToRest();
            stayed = new Belongings();
        }

        using var next = disk.Open();
        Preferences.Current = HWSaveLoad.OpenPreferences();
        next.Expect("");
        next.Begin();
        return (stayed, Return(next, place));
    }

    private static ScreenStage Play(string start, int seed, Way way, out IReadOnlyList<string> diary)
    {
        var stage = RandomPlayTests.Prepare(language: "en", seed);
        Preferences.Current = new Preferences(Directory.CreateDirectory(DataFolder.Path).FullName); // a kill leaves what they have written
        stage.Expect("");
        stage.Begin();
        Game.TutorialOn = false;
        _starts[start](stage);
        if (Game.InAHomeArea)
        {
            stage.Go(Place.Map); // goals count what the camp begins with
            stage.Go(Place.Camp);
        }

        foreach (var level in LevelDataManager.LevelData.Values)
            HWSaveLoad.SaveLevelStats(level.GetSaveDataObject(), level.LevelID); // of those that were not really played
        using var player = new RandomPlayer(stage, seed, start);
        var end = stage.Frame + new Random(seed).Next(100, 3000);
        player.PlayUntil(() => stage.Frame >= end && (way != Way.ToTheMap || Game.Instance!.CurrentLevel is not { m_state: not LevelStateID.Playing }));
        if (way == Way.KilledAfterASave)
        {
            var saves = 0;
            HWFileHandler.Changing = _ => saves++;
            player.PlayUntil(() => saves > 0 || stage.Frame >= end + MostFramesWithoutSave);
            if (saves == 0)
                HWSaveLoad.SaveNow();
            HWFileHandler.Changing = null;
        }

        diary = player.Diary;
        return stage;
    }

    private static Belongings Return(ScreenStage stage, string? place)
    {
        Game.TutorialOn = false;
        if (place is not null && HWSaveLoad.localManager!.HasBinaryFile(place))
        {
            if (LevelDataManager.LevelData[place]!.IsEventLevel)
                stage.HoldEvent();
            stage.Enter(place);
        }

        stage.ComeToRest();
        return new Belongings();
    }
}
