/*
 * Measures the whole game on a large board: opening it, its frames at rest and under load, its
 * memory, its saving and a chain of merges. Most figures start from Open, which loads the map
 * through LoadedGame and lets it settle; the two opening figures time the load itself in
 * FastestOpening. The stage is shared by all of them, but the level is loaded anew. Times are the
 * fastest of several rounds, which keeps out the machine's other work.
 */
using System.Diagnostics;
using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Benchmarks;

/// <summary>A level of 40 by 40 cells with 800 things on it, in the whole game.</summary>
internal static class LargeLevel
{
    /// <summary>
    /// Each letter used in Rows and in the chain must be listed here: the map turns an unknown
    /// letter into a free cell, just like a dot, without an error.
    /// </summary>
    private static readonly (char, string)[] _kinds =
        [
            ('s', "Dreamflower_1"), ('p', "Dreamflower_2"), ('b', "Dreamflower_3"), ('t', "LifeTree_1"), ('g', "Stone_1_Root"),
            ('o', "Magic_Coin_1_Root"),
        ];

    public static double LoadMilliseconds()
    {
        _ = LoadedGame.Stage; // its start is another matter
        return FastestOpening();
    }

    /// <summary>With the time in which it is saved before.</summary>
    public static double ReturnMilliseconds()
    {
        Open();
        Game.Instance!.CurrentLevel!.Data.Saves = true;
        return FastestOpening();
    }

    public static double FrameMilliseconds()
    {
        var stage = Open();
        // One thing in ten moves in each frame, the rest stand still.
        foreach (var thing in DrawnObject.GuidMap.Values.Where(static (_, i) => i % 10 == 0))
            thing.Root!.Add<Wander>();
        return Timing.Fastest(() => stage.Step());
    }

    /// <summary>What they add to a frame while they stroll, harvest and carry.</summary>
    public static double DragonsMilliseconds()
    {
        const int Dragons = 30;
        var stage = Open();
        // The same board without dragons is timed first and subtracted, so only their share
        // remains. Dividing by 60 turns a second of play into one frame.
        var before = Timing.Fastest(() => stage.Run(seconds: 1), rounds: 10);
        for (var i = 0; i < Dragons; i++)
            DrawnObject.CreateInFreeCell("Dragon_Crimson_1_Root", null, shakeCameraVerticalImpact: false, allowLootOrb: false);
        stage.Run(seconds: 10);
        return (Timing.Fastest(() => stage.Run(seconds: 1), rounds: 20) - before) / 60;
    }

    public static double RestingBytes()
    {
        var stage = Open();
        // Counts this thread's allocations only, averaged over 600 frames.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 600; i++)
            stage.Step();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / 600.0;
    }

    /// <summary>What the frame feels of it; the disk works beside the game.</summary>
    public static double AutoSaveMilliseconds()
    {
        Open();
        Game.Instance!.CurrentLevel!.Data.Saves = true;
        var best = double.MaxValue;
        for (var i = 0; i < 50; i++)
        {
            _ = HWSaveLoad.localManager; // comes when the last save is done
            // The wait for the previous save stands before the clock starts, otherwise its writing
            // would be counted too.
            var start = Stopwatch.GetTimestamp();
            HWSaveLoad.AutoSaveLevel();
            HWSaveLoad.SaveIfDue();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        _ = HWSaveLoad.localManager;
        return best;
    }

    /// <summary>Five seeds merge, and what comes out sets off two more merges.</summary>
    public static double ChainMilliseconds()
    {
        // These seven columns replace columns 17 to 23 of rows 18 to 22. The upper row comes
        // first, so row 20 is y = 19 on the board. The seed at its right end, x = 23, is dragged
        // to the gap at x = 19, where it touches four others. Their product meets the two "p"
        // above, and what those give meets the two "b" beside it.
        string[] chain = ["..p....", "..p....", "ss.bb.s", "..s....", "..s...."];
        var rows = Rows();
        for (var i = 0; i < chain.Length; i++)
            rows[18 + i] = rows[18 + i][..17] + chain[i] + rows[18 + i][24..];

        // Taking the least for each frame across the rounds removes chance delays; the largest of
        // these is then the frame that is slow every time.
        var frames = new double[200]; // the fastest that each was in any round
        Array.Fill(frames, double.MaxValue);
        for (var round = 0; round < 8; round++)
        {
            var stage = Open(rows);
            var (from, to) = (PixelOf(23, 19), PixelOf(19, 19));
            stage.Press(from);
            for (var i = 0; i < frames.Length; i++)
            {
                // Twelve frames carry the finger over: the first moves it a twelfth of the way,
                // and the last lets go exactly at the target. The other 188 leave time for the
                // merges.
                if (i < 12)
                    stage.Input.FeedTouch(0, i < 11 ? TouchPhase.Moved : TouchPhase.Ended, Vector2.Lerp(from, to, (i + 1) / 12f));
                var start = Stopwatch.GetTimestamp();
                stage.Step();
                frames[i] = Math.Min(frames[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }

            if (Board.Instance.GetCell(19, 19)?.Occupant?.Definition.PrefabName != "Dreamflower_4")
                throw new InvalidOperationException("The seeds did not merge.");
        }

        return frames.Max();

        // The half cell added leads to the middle of the cell.
        static Vector2 PixelOf(int x, int y) => CameraManager.Camera!.WorldToScreen(Board.MapGridToWorld(x + 0.5f, y + 0.5f));
    }

    private static double FastestOpening()
    {
        var best = double.MaxValue;
        for (var i = 0; i < 5; i++)
        {
            var start = Stopwatch.GetTimestamp();
            LoadedGame.Open(Rows(), _kinds);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return best;
    }

    /// <summary>
    /// Without rows it takes the chessboard. The five seconds keep the start of the level out of
    /// what is measured next.
    /// </summary>
    private static TestStage Open(string[]? rows = null)
    {
        LoadedGame.Open(rows ?? Rows(), _kinds);
        LoadedGame.Stage.Run(seconds: 5);
        return LoadedGame.Stage;
    }

    /// <summary>Like a chessboard, so that nothing merges by itself.</summary>
    private static string[] Rows() =>
        [.. Enumerable.Range(0, 40).Select(static y =>
            string.Concat(Enumerable.Range(0, 40).Select(x => (x + y) % 2 == 0 ? '.' : "sptgo"[(x / 2 + y) % 5])))];

    /// <summary>Moves a thing as a creature would.</summary>
    private sealed class Wander : Component
    {
        private DrawnObject _thing = null!;

        protected override void OnCreate()
        {
            _thing = SceneObject.FindBelow<DrawnObject>()!;
            _thing.ForceUpdateZ = true;
        }

        protected override void OnStep()
        {
            // The direction turns with the stage's clock, once round in about 6.3 seconds, so a
            // thing circles near its place and does not drift away.
            var time = (float)Stage.Clock.Time;
            _thing.MoveRootPosition(new Vector2(MathF.Sin(time), MathF.Cos(time)) * 0.01f);
            _thing.WakeUp();
        }
    }
}
