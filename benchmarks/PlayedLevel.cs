/*
 * Plays a level without a person: it looks for a possible merge, drags the piece there as a finger
 * would, and lets the game run on until the level is complete. Frames that pass through the
 * private Step are timed, and the slowest is kept in a static field, so the answer belongs to one
 * run per process.
 */
using System.Diagnostics;
using System.Linq;
using System.Numerics;
using System.Threading;
using Quillmere.Boards;
using Quillmere.Desktop;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;
using Quillmere.Tests.Levels;

namespace Quillmere.Benchmarks;

/// <summary>One level, played once to its win in a program that has just started: the first of everything counts.</summary>
internal static class PlayedLevel
{
    private static double _slowest;

    public static double SlowestMilliseconds()
    {
        const int MostMoves = 200;
        Precompiler.CompileAll(); // the program does it while it loads
        var stage = LoadedGame.Stage;
        Game.TutorialOn = false;
        Game.Instance!.LoadLevel("Level_Grasslands_1");

        // In real time: some moments after all is compiled, the runtime stops everything once to sort it.
        for (var frame = 0; frame < 120; frame++)
        {
            // Goes past the timed Step, so loading and these first 120 frames don't count.
            stage.Step();
            SpinWait.SpinUntil(static () => false, millisecondsTimeout: 16);
        }

        var level = Game.Instance.CurrentLevel!;
        for (var moves = 0; !level.LevelComplete; moves++)
        {
            // Also ends a level in which no move is found, since an empty search uses up a turn of
            // the loop too.
            if (moves == MostMoves)
                throw new TimeoutException("The level is not won.");
            if (FindMove() is { } move)
                Drag(move.Piece.Position2D, move.To.Center);
            Step(frames: 180);
        }

        // The frames after the win count as well.
        Step(frames: 600);
        return _slowest;
    }

    private static MergeMove? FindMove() => MatchObjectDefinition.Definitions.Values.Where(static kind => kind.Matchable)
        .Select(static kind => MergeMove.Find(kind, inputs: 3, with: [])).FirstOrDefault(static move => move is not null);

    private static void Drag(Vector2 from, Vector2 to)
    {
        // Fourteen frames: touch at 0, moves at 1 to 12, release at 13. Min holds the release at
        // the target, where 13/12 would overshoot it.
        const int Steps = 12;
        var grip = new Vector2(0, 0.3f);
        for (var i = 0; i <= Steps + 1; i++)
        {
            // Converted anew in each frame, so the finger stays over the board even if the camera
            // moves.
            var pixel = CameraManager.Camera!.WorldToScreen(Vector2.Lerp(from, to, Math.Min(1f, (float)i / Steps)) + grip);
            LoadedGame.Stage.Input.FeedTouch(0, i == 0 ? TouchPhase.Began : i <= Steps ? TouchPhase.Moved : TouchPhase.Ended, pixel);
            Step(frames: 1);
        }
    }

    private static void Step(int frames)
    {
        for (; frames > 0; frames--)
        {
            var start = Stopwatch.GetTimestamp();
            LoadedGame.Stage.Step();
            _slowest = Math.Max(_slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }
}
