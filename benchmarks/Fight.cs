using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;

namespace Quillmere.Benchmarks;

/// <summary>
/// Ten enemies against five dragons among wakebells, in the whole game. Nobody falls, so the fight stays as large as it is.
/// </summary>
internal static class Fight
{
    private const int Enemies = 10;
    private const int Dragons = 5;
    private const float Tough = 100_000;

    public static double FrameMilliseconds()
    {
        string[] rows = [.. Enumerable.Range(0, 8).Select(static row => row % 2 == 0 ? "b...b...b...b" : "..b...b...b..")];
        LoadedGame.Open(rows, ('b', "Dreamflower_3"));
        var stage = LoadedGame.Stage;
        for (var i = 0; i < Enemies + Dragons; i++)
            DrawnObject.Create(i < Enemies ? $"Rivedir_{2 + i % 3}_Root" : "Dragon_Crimson_2_Root")!
                .SetRootPosition(Board.Instance.GetRandomPointOnInternalGridJoint());
        stage.Step();
        foreach (var thing in DrawnObject.EnemyBreakables.Concat(Enemy.Enemies))
            thing.HP = Tough;

        stage.Run(seconds: 10);
        return Timing.Fastest(() => stage.Run(seconds: 2), rounds: 15) / 120;
    }
}
