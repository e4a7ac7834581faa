using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Desktop;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Tests;

namespace Quillmere.Window.Tests;

/// <summary>The first minute of the game as a player has it; the pictures show whether it is fun.</summary>
public class PlayedLevelTests
{
    [Test]
    public void TheFirstLevelIsWonWithTheMouse()
    {
        using var stage = new GameStage();
        using var window = new GameWindow(stage, 1280, 720);
        var player = new Player(stage, window);
        Launch.FirstLevel = "Level_Start_1";
        Launch.Begin(stage, scene: null, language: null);
        player.WatchUntil(() => Game.Instance?.CurrentLevel is { m_state: LevelStateID.Playing }, "the level begins");
        player.WatchFor(1);
        player.TakePicture("level-1-begins.png");

        Merge("e5", "d1", "Dreamflower_2", count: 1);
        Merge("c5", "b4", "Dreamflower_2", count: 2);
        player.WatchUntil(() => !Board.Instance.HasDeadCells, "the light of two merges wakes the whole beach");
        player.TakePicture("level-1-awake.png");
        Merge("d3", "f3", "Beacon_2", count: 1);

        player.WatchUntil(() => Game.Instance!.CurrentLevel!.LevelComplete, "the lens wins the level");
        player.WatchFor(6);
        player.TakePicture("level-1-won.png");
        player.WatchUntil(() => Game.Instance!.CurrentLevel is { m_state: LevelStateID.Playing, ID: "Level_Start_2" }, "the next level opens");
        player.WatchFor(1);
        player.TakePicture("level-2-begins.png");
        Assert.That(stage.Errors, Is.Empty);

        void Merge(string from, string to, string output, int count)
        {
            player.Drag(PixelOf(from), PixelOf(to), () => player.TakePicture($"level-1-{output}-{count}-held.png"));
            player.WatchFor(0.5);
            player.TakePicture($"level-1-{output}-{count}.png");
            player.WatchUntil(() => Board.Instance.AllCells.FindAll(cell => cell.Occupant?.Definition.PrefabName == output).Count == count, $"{count} {output}");
        }
    }

    /// <summary>The middle of a square: columns are letters, rows count from the top.</summary>
    private static Vector2 PixelOf(string square) =>
        CameraManager.Camera!.WorldToScreen(Board.Instance.GetCell(square[0] - 'a', Board.Instance.m_heightInCells - (square[1] - '0'))!.Center);
}
