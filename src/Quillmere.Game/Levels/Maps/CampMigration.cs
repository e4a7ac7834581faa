using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Levels;

/// <summary>Moves the save of a camp that was smaller once onto its present map, which has grown at the lower end.</summary>
internal static class CampMigration
{
    private const int OldHeight = 25;

    public static void MakeRoomForPremiumLand(SaveData_Level camp, MapData map)
    {
        if (camp.m_boardData is not { m_fogMapData: { m_fogGroupIDMap: [{ Length: OldHeight }, ..] groups } fog } board)
            return;

        var added = map.m_heightInCells - OldHeight;
        fog.m_fogGroupIDMap = new FogGroupID[groups.Length][];
        for (var x = 0; x < groups.Length; x++)
        {
            var column = fog.m_fogGroupIDMap[x] = new FogGroupID[map.m_heightInCells];
            for (var y = 0; y < added; y++)
                column[y] = map.Fog[x][y]?.FogGroup ?? FogGroupID.NONE;
            groups[x].CopyTo(column, added);
        }

        foreach (var cell in board.m_cellsData)
            cell.m_yIndex += added;

        Board.SetUpGridCoordinateSystem(); // the camp may be the first board of the run
        var shift = Globals.Vec3(Board.MapGridToWorld(0, added) - Board.MapGridToWorld(0, 0));
        foreach (var saved in camp.m_drawnObjectsData ?? [])
            saved.m_position += shift;
        Reports.Info("Migrated old camp data for premium land");
    }
}
