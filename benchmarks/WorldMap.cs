using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Benchmarks;

/// <summary>
/// The second layout of the map, which shows all its places and towers, with the panel of the largest level of the Shore open.
/// </summary>
internal static class WorldMap
{
    private const string LevelID = "Level_Grasslands_8";

    private static TestStage Stage => LoadedGame.Stage;

    private static Component_View_LevelInfoPanel Panel => WorldMap_UIEventHandler.Instance.LevelInfoPanelScript;

    public static double FrameMilliseconds() => OnMap(static () => Timing.Fastest(static () => Stage.Step()));

    public static double RestingBytes() => OnMap(static () =>
    {
        const int Frames = 600;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
            Stage.Step();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
    });

    /// <summary>With the frame in which it is first drawn.</summary>
    public static double PanelMilliseconds() => OnMap(static () =>
    {
        Panel.Transitioner.Hide();
        Stage.Run(seconds: 1);
        return Timing.Fastest(static () =>
        {
            Panel.ShowForLevel(LevelID);
            Stage.Step();
        }, rounds: 1);
    });

    /// <summary>
    /// From the tap on the button to the first frame of the level: all the work, without the time that the curtain takes to close.
    /// </summary>
    public static double EnterMilliseconds() => OnMap(static () =>
    {
        Currencies.Credit(CurrencyID.Energy, Panel.GetCost());
        return Timing.Fastest(static () =>
        {
            Panel.PlayLevelButtonClicked();
            while (Game.GameState != GameStateID.InLevel)
                Stage.Step();
            Stage.Step();
        }, rounds: 1);
    });

    private static double OnMap(Func<double> measure)
    {
        Stage.Step();
        var game = Game.Instance!;
        game.player.isTarnwellEnabled = true;
        game.Request_LoadWorldMap();
        Stage.Run(seconds: 2);
        WorldMapManager.Instance.LevelClicked(WorldMapManager.Instance.GetLocationForLevelID(LevelID)!);
        Stage.Run(seconds: 20); // until every particle system has as many as it will have
        var figure = measure();
        game.player.isTarnwellEnabled = false;
        return figure;
    }
}
