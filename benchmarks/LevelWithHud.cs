using Quillmere.Boards;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Benchmarks;

/// <summary>A real level as a practised player has it: goals, bars, the open panel of a goal, and a thing in the information bar.</summary>
internal static class LevelWithHud
{
    private const string LevelID = "Level_Grasslands_3";

    public static double FrameMilliseconds()
    {
        var stage = Open();
        return Timing.Fastest(() => stage.Step(), rounds: 600);
    }

    /// <summary>In the middle one of five spans of two seconds: now and then something grows on the board, and that is no rest.</summary>
    public static double RestingBytes()
    {
        var stage = Open();
        var spans = new long[5];
        for (var i = 0; i < spans.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            stage.Run(seconds: 2);
            spans[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Array.Sort(spans);
        return spans[spans.Length / 2];
    }

    public static double OptionsMilliseconds()
    {
        var (stage, options) = (Open(), InLevel_UIEventHandler.Instance.Modal_LevelOptions);
        var best = double.MaxValue;
        for (var round = 0; round < 10; round++)
        {
            best = Math.Min(best, Timing.Fastest(Show, rounds: 1));
            options.Hide();
            stage.Run(seconds: 1);
        }

        return best;

        void Show()
        {
            options.Show();
            stage.Step();
        }
    }

    private static TestStage Open()
    {
        var stage = LoadedGame.Stage;
        stage.Screen.Resize(1280, 720);
        Game.TutorialOn = false;
        LevelDataManager.LevelData["Level_Start_1"]!.TimesWon = 1;
        Game.Instance!.LoadLevel(LevelID);
        while (Game.GameState != GameStateID.InLevel)
            stage.Step();

        var hud = InLevel_UIEventHandler.Instance;
        stage.Step();
        hud.ObjectInfoBar.ShowFor(DrawnObject.GetAllDrawnObjects()[0]);
        hud.ShowGoalInfoPanel(0);
        stage.Run(seconds: 6);
        return stage;
    }
}
