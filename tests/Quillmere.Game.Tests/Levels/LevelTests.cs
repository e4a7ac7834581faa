/*
 * Checks three rules of a level: what wins it, how time and points count, and how an old camp is
 * moved onto a taller map. Each test builds its own stage, which must exist before levels, content
 * or objects are touched. The first runs the real start of the game, while the others call the
 * level or the migration directly.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Levels;

public class LevelTests
{
    [Test]
    public void TheWinObjectWinsALevel()
    {
        using var stage = new GameStage();
        Launch.FirstLevel = "Level_Start_1";
        Launch.Begin(stage, scene: null, language: null);
        stage.Run(seconds: 3);
        var level = Game.Instance!.CurrentLevel!;
        Assert.That((level.ID, level.m_state), Is.EqualTo(("Level_Start_1", LevelStateID.Playing)));

        // The level is already Playing, so only this new object can account for the change to
        // Complete half a second later.
        DrawnObject.CreateInFreeCell("Beacon_2", null, shakeCameraVerticalImpact: false, allowLootOrb: false);
        stage.Run(seconds: 0.5f);
        Assert.That((level.m_state, level.LevelComplete), Is.EqualTo((LevelStateID.Complete, true)));
    }

    [Test]
    public void TimeAndPointsOfALevel()
    {
        using var stage = new BoardStage("s . .");
        var level = stage.Level;

        level.Update();
        level.ActivePausers.Add(stage);
        level.Update();
        Assert.That(level.PlayTime, Is.EqualTo(Clock.StepSeconds), "the level stands still while something holds it");

        // 30 - 50 would leave -20, but the count stops at zero.
        level.UpdatePointsCount(30);
        level.UpdatePointsCount(-50);
        Assert.That(level.Points, Is.Zero);
    }

    [Test]
    public void AnOldCampKeepsItsPlaceOnTheLargerMap()
    {
        using var stage = new GameStage();
        var map = new MapData(new LoadedXmlData("Levels/Level_Home").Data); // 35 cells high; the old one had 25
        // One column for each column of the map, each still 25 cells high.
        var fog = new SaveData_FogMap { m_fogGroupIDMap = [.. map.Fog.Select(_ => new FogGroupID[25])] };
        fog.m_fogGroupIDMap[3][0] = FogGroupID.Z;
        var thing = new SaveData_DrawnObject { m_position = new Vector3(1, 2, 3) };
        var camp = new SaveData_Level
        {
            m_boardData = new SaveData_Board { m_cellsData = [new SaveData_Cell { m_xIndex = 3, m_yIndex = 7 }], m_fogMapData = fog },
            m_drawnObjectsData = [thing],
        };

        CampMigration.MakeRoomForPremiumLand(camp, map);
        CampMigration.MakeRoomForPremiumLand(camp, map); // once is enough

        // The 35 - 25 = 10 new rows lie below the old ones, so 7 becomes 17. A second shift would
        // give 27.
        Assert.That(camp.m_boardData.m_cellsData[0].m_yIndex, Is.EqualTo(17));
        Assert.That(thing.m_position, Is.EqualTo(new Vector3(1 - 4.9975f, 2 + 6.0745f, 3)));
        Assert.That((fog.m_fogGroupIDMap[3].Length, fog.m_fogGroupIDMap[3][10], fog.m_fogGroupIDMap[20][3]),
            Is.EqualTo((35, FogGroupID.Z, FogGroupID.P)), "the new land takes the fog of the map");
    }
}
