/*
 * Builds the save of an unplayed camp from the home level's map. Files clears the lifted fogs,
 * lets SpotsOf number the open cells from the middle outwards, and turns cells, things and dragons
 * into two serialized saves, the camp and the roster; Pack makes one zipped text of them. That
 * numbering ties the parts together: ThingAt may choose by it, guids derive from it, and dragons
 * and camera are placed by it.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;
using Quillmere.Social;

namespace Quillmere.StandIns;

/// <summary>A cell without fog.</summary>
/// <param name="X">Its column.</param>
/// <param name="Y">Its row.</param>
/// <param name="Turn">Counts the cells from the middle of the camp outwards.</param>
/// <param name="Distance">From that middle.</param>
public readonly record struct Spot(int X, int Y, int Turn, float Distance);

/// <summary>A camp that nobody has played, as the save that its owner would have uploaded.</summary>
/// <param name="Lifted">The letters of the fogs that are gone.</param>
/// <param name="Dragons">Breed and tier of each.</param>
/// <param name="ThingAt">The kind that stands on a cell, if any.</param>
public sealed record SeededCamp(string Lifted, string[] Dragons, Func<Spot, string?> ThingAt)
{
    /// <summary>
    /// Applies to the cells and the things on them; dragons are made alive regardless.
    /// </summary>
    public bool IsGrey { get; init; }

    public static MapData ReadMap() => new(new LoadedXmlData("Levels/Level_Home").Data, ["Levels/Level_Home - Add PL2"]);

    public static string Pack(Dictionary<string, byte[]> files) => GzipClass.Zip(Json.Write(files));

    public string Pack(MapData map) => Pack(Files(map));

    public Dictionary<string, byte[]> Files(MapData map)
    {
        // Makes new arrays and leaves the map's own fog alone, since SpotsOf still needs it to
        // tell cells that never had fog from those just cleared. With "AB" lifted, groups A and B
        // become NONE and C stays.
        var fog = Array.ConvertAll(map.Fog, column => Array.ConvertAll(column, tile =>
            tile is null || Lifted.Contains($"{tile.FogGroup}", StringComparison.Ordinal) ? FogGroupID.NONE : tile.FogGroup));
        var spots = SpotsOf(map, fog);
        var camp = new SaveData_Level
        {
            m_mapVersion = map.version,
            m_boardData = new SaveData_Board { m_cellsData = spots.ConvertAll(CellAt), m_fogMapData = new() { m_fogGroupIDMap = fog } },
            m_drawnObjectsData = [.. spots.Where(spot => ThingAt(spot) is not null).Select(spot => Thing(ThingAt(spot)!, spot, IsGrey))],
            m_cameraData = new() { m_position = HWCamp.GetCenterPosition(new(spots[0].X, spots[0].Y)), m_orthographicSize = 6 },
            m_goals = [],
            m_playTimeData = new SaveData_Timer(),
        };

        var roster = new SaveData_OwnedMonsters();
        foreach (var (i, breed) in Dragons.Index())
        {
            // Every fifth spot gets a dragon, starting at 5 and wrapping at the end: with 12 spots
            // the first three stand on 5, 10 and 3. A thing may share the cell and would have the
            // same guid, so dragons are renumbered from 10,000, which stays distinct while there
            // are fewer open cells than that.
            var dragon = Thing($"Dragon_{breed}_Root", spots[(5 * i + 5) % spots.Count], isGrey: false);
            (dragon.m_guid, dragon.m_exists_monsterData) = ((ulong)(10_000 + i), true);
            dragon.m_monsterData = new SaveData_Monster { m_homeLevelID = Globals.k_homeLevelID, m_currentLevelID = Globals.k_homeLevelID };
            roster.OwnedMonsters.Add(dragon.m_guid, dragon);
        }

        return new() { [Globals.k_homeLevelID] = HWSaveLoad.Serialize(camp)!, [HWSaveLoad.MONSTERS] = HWSaveLoad.Serialize(roster)! };
    }

    private static List<Spot> SpotsOf(MapData map, FogGroupID[][] fog)
    {
        List<Vector2> free = [.. from x in Enumerable.Range(0, map.m_widthInCells) from y in Enumerable.Range(0, map.m_heightInCells)
                                 where map.Ground[x][y] is not null && fog[x][y] == FogGroupID.NONE select new Vector2(x, y)];
        // Only cells without fog in the map itself set the middle, so it stays put whichever fogs
        // are lifted. There must be at least one, as Aggregate throws on an empty list.
        var first = free.FindAll(cell => map.Fog[(int)cell.X][(int)cell.Y] is null);
        // The average, rounded to whole cells: (2,2), (4,2) and (3,5) add up to (9,9) and give
        // (3,3). That cell need not be open itself; the nearest open one gets turn 0.
        var middle = Vector2.Round(first.Aggregate(Vector2.Add) / first.Count);
        return
        [
            .. free.OrderBy(cell => Vector2.Distance(cell, middle))
                .Select((cell, turn) => new Spot((int)cell.X, (int)cell.Y, turn, Vector2.Distance(cell, middle))),
        ];
    }

    /// <summary>
    /// The guid is the turn plus one, so it starts at 1 and is unique as long as a cell holds one
    /// thing.
    /// </summary>
    private static SaveData_DrawnObject Thing(string kind, Spot spot, bool isGrey) => new()
    {
        m_guid = (ulong)spot.Turn + 1,
        m_prefabName = kind,
        m_exists_position = true,
        m_position = HWCamp.GetCenterPosition(new(spot.X, spot.Y)),
        m_widthInTiles = 1,
        m_heightInTiles = 1,
        m_wasDeadWhenSaved = isGrey,
    };

    private SaveData_Cell CellAt(Spot spot) => new()
    {
        m_xIndex = spot.X,
        m_yIndex = spot.Y,
        m_exists_deathComponent = IsGrey,
        m_deathSaveData = IsGrey ? new SaveData_DeathComponent { m_deadLevel = 1, m_HP_Target = 1, m_maxHP = 1 } : null,
    };
}
