/*
 * Loads the game's definitions and goes through each level's row and each Tiled map, so that
 * mistakes in the content show up without playing. Check loads everything into static managers,
 * runs CheckLevel for each row and CheckMap for maps that no level names, and then resets the
 * managers. CheckLevel judges the row and hands over to CheckMap, which builds the map and passes
 * it to the checks of version, cells and fog. Nothing is returned: each mistake goes into the
 * ContentCheck through a local Complain, filed under the sheet or under the map.
 */
using System.IO;
using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Progress;

namespace Quillmere.Levels;

/// <summary>
/// For the content check: every level has a map that can be built, a place on the world map, a way to win, and goals that fit its fog.
/// </summary>
internal static class LevelCheck
{
    /// <summary>The camp is checked with all the land that it can gain.</summary>
    private static readonly List<string> _islets = ["Levels/Level_Home - Add PL2", "Levels/Level_Home - Add PL3"];

    /// <summary>
    /// The complaint in CheckLevel spells this number out as a word, so change both together.
    /// </summary>
    private const int MostStars = 3;

    public static void Check(ContentCheck check)
    {
        // The order counts: a LevelData looks up its enemy scenario while its row is read, and
        // CheckLevel needs the goals already hung on the levels.
        DefinitionCheck.Load();
        EnemyScenarioDefinition.LoadEnemyScenarioDefs();
        LevelDataManager.LoadLevelData();
        GoalManager.LoadGoals();
        // Without the template the list is empty, and then every level outside events is reported
        // as having no place.
        var places = Stage.Current.Templates.Find("WorldMapPlaces")?.Model.GetAllBelow<WorldMapLocation>(includeInactive: true) ?? [];
        foreach (var level in LevelDataManager.LevelData.Values)
            CheckLevel(check, level, places);

        // What belongs to no level lies over the camp.
        foreach (var name in check.Content.Names(ContentKind.Levels))
            if (!Level.Exists(name) && check.Content.FileOf(ContentKind.Levels, name).EndsWith(".tmx", StringComparison.Ordinal))
                CheckMap(check, name, level: null);

        GoalManager.Reset();
        LevelDataManager.Reset();
        EnemyScenarioDefinition.Reset();
        TilesetManager.Reset();
        DefinitionCheck.Forget();
    }

    private static void CheckLevel(ContentCheck check, LevelData level, List<WorldMapLocation> places)
    {
        // A challenge may share the place of another level, which names it in m_challengeLevelID.
        if (!level.IsEventLevel && !places.Exists(place => level.LevelID == place.m_levelID || level.LevelID == place.m_challengeLevelID))
            Complain("has no place on the world map");
        if (level.IsALevel && !level.IsEventLevel && !level.HasWinCondition && !level.HasTomeTip) // reading it may win
            Complain("has nothing that wins it");
        // Parents is filled by PostLoadProcess from the unlocks of other levels, so it means
        // something only once all rows are read.
        if (level is { Parents: [], StartsVisible: false, IsEventLevel: false, IsChallenge: false })
            Complain("is opened by no other level");
        if (level.IsALevel && level.ActiveStarGoals.Count > MostStars)
            Complain("has more than three goals for stars");
        if (Stage.Current.Templates.Find(level.SceneryName)?.Model.Get<Scenery>() is null)
            Complain($"names \"{level.SceneryName}\", which is no scenery");
        if (check.Content.Has(ContentKind.Levels, level.LevelID))
            CheckMap(check, level.LevelID, level);
        else
            Complain("has no map");

        // Reads the sheet again for each complaint, just to find the line to point at. The level's
        // ID must therefore stay in the first column.
        void Complain(string what) => check.Add(ContentKind.Sheets, LevelDataManager.k_DataResourceFileName, $"{level.LevelID} {what}.",
            Csv.Read(check.Content.Read(ContentKind.Sheets, LevelDataManager.k_DataResourceFileName)!)
                .Find(row => row.Cells[0] == level.LevelID).Line);
    }

    /// <summary>
    /// Without a level, as for maps that only lie over the camp, the row's version and the fog are
    /// not compared.
    /// </summary>
    private static void CheckMap(ContentCheck check, string name, LevelData? level)
    {
        // Errors reported while the map is built don't throw, so Hear listens for them, files them
        // under this map and marks it as not whole.
        var isWhole = true;
        ErrorSink.Reported += Hear;
        try
        {
            var map = new MapData(new LoadedXmlData("Levels/" + name).Data, Level.IsHomeLevel(name) ? _islets : []);
            // Hear has filed the cause already; checking half a map would only add complaints that
            // follow from it.
            if (!isWhole)
                return;

            CheckVersion(check.Content, name, map.version, level, Complain);
            CheckCells(map, Complain);
            if (level is not null)
                CheckFog(map, level, Complain);
        }
        catch (InvalidDataException exception)
        {
            // Bad data ends the check of this map alone, and the loop in Check goes on to the
            // next.
            Complain(exception.Message);
        }
        finally
        {
            // Must happen on every way out, or later errors would still be filed under this map.
            ErrorSink.Reported -= Hear;
        }

        void Complain(string mistake) => check.Add(ContentKind.Levels, name, mistake);

        void Hear(string text, Exception? exception)
        {
            isWhole = false;
            Complain(text);
        }
    }

    /// <summary>
    /// A save goes on with the older map whose name ends in its version, or else with the present one. Tiled changes the version of a map.
    /// </summary>
    private static void CheckVersion(ContentFolder content, string name, float number, LevelData? level, Action<string> complain)
    {
        var version = MapFile.VersionText(number);
        if (content.Has(ContentKind.Levels, $"{name}_v{version}"))
            complain($"Its version is {version}, as that of the older map beside it: a game begun here would go on there.");
        // For "Level_A_v3" the mark is at 7, so the present map is "Level_A" and the version in
        // the name is "3". Names with "_v" but no such present map are left alone.
        if (name.LastIndexOf("_v", StringComparison.Ordinal) is > 0 and var end && content.Has(ContentKind.Levels, name[..end])
            && name[(end + 2)..] != version)
            complain($"Its version is {version}, and its name says {name[(end + 2)..]}: a game begun here would go on elsewhere.");
        // The cast drops the fraction: a map of version 2.7 fits a row that says 2.
        if (level is not null && (int)number != level.MapVersion)
            complain($"Its version is {version}, and \"Ver\" in its row {level.MapVersion}: a game begun here would be given up.");
    }

    private static void CheckCells(MapData map, Action<string> complain)
    {
        // Shared by all objects of the map, so that two objects on one cell are noticed.
        var taken = new HashSet<(int, int)>();
        for (var x = 0; x < map.m_widthInCells; x++)
        {
            for (var y = 0; y < map.m_heightInCells; y++)
            {
                // A cell without ground is allowed; a ground tile without a name is looked up as
                // "" and reported if no cell is found.
                if (map.Ground[x][y] is { } ground && Stage.Current.Templates.Find(ground.PrefabName ?? "")?.Model.Get<Cell>() is null)
                    complain($"The ground at ({x}, {y}) is no cell: \"{ground.PrefabName}\".");
                // The tile that marks the camera's start lies in the same layer and needs neither
                // a dead level nor land.
                if (map.Death[x][y] is { IsStartingCameraLocation: false } death && (death.DeadLevelValue == 0 || map.Ground[x][y] is null))
                    complain($"At ({x}, {y}) there is no land that could be dead.");
                if (map.Entities[x][y] is { } thing)
                    CheckObject(map, x, y, thing.PrefabName ?? "", taken, complain);
                if (map.Keyholes[x][y] is { } key && (!key.isKey || map.Entities[x][y] is null))
                    complain($"The keyhole at ({x}, {y}) needs a tile for keys, and the wanted object among the entities.");
            }
        }
    }

    /// <summary>
    /// The given cell is the object's lowest corner in x and y, from which it extends by its width
    /// and height.
    /// </summary>
    private static void CheckObject(MapData map, int left, int bottom, string name, HashSet<(int, int)> taken, Action<string> complain)
    {
        if (!MatchObjectDefinition.Definitions.TryGetValue(name, out var kind))
        {
            complain($"There is no object \"{name}\", which lies at ({left}, {bottom}).");
            return;
        }

        // The bounds are tested before Ground is indexed, and Add comes last, returning false for
        // a cell already taken. A 2x2 object at (4, 1) claims (4, 1) to (5, 2); another found
        // later at (5, 2) is the one reported.
        for (var x = left; x < left + kind.WidthInTiles; x++)
            for (var y = bottom; y < bottom + kind.HeightInTiles; y++)
                if (x >= map.m_widthInCells || y >= map.m_heightInCells || map.Ground[x][y] is null || !taken.Add((x, y)))
                    complain($"{name} at ({left}, {bottom}) has no room at ({x}, {y}).");
    }

    private static void CheckFog(MapData map, LevelData level, Action<string> complain)
    {
        var fog = GroupsOf(map.Fog);
        var keys = GroupsOf(map.Keyholes);
        // Fog of a cloud dungeon is lifted only by a keyhole of its group, other fog only by a
        // goal in the level's row of goals.
        foreach (var group in fog)
            if (!(CloudDungeon.IsCloudDungeonFogId(group) ? keys.Contains(group) : level.FogGoals.ContainsKey(group)))
                complain($"Nothing lifts the fog {group}.");
        foreach (var group in level.FogGoals.Keys.Concat(keys).Where(group => !fog.Contains(group)))
            complain($"There is no fog {group} for the goal or the key that lifts it.");
        // Goals that sell no islet give null here and are passed over.
        foreach (var (group, goal) in level.FogGoals)
            if (Islet.Of(goal.GoalType) is { } islet && CountLandBelow(group) is var cells && cells != islet.Cells)
                complain($"Islet {islet.Number} is sold with {islet.Cells} cells and has {cells}.");

        // Pairs fog and ground cell by cell: fog over ten cells, two of them without ground,
        // counts as eight.
        int CountLandBelow(FogGroupID group) => Enumerable.Range(0, map.m_widthInCells)
            .Sum(x => map.Fog[x].Zip(map.Ground[x]).Count(cell => cell.First?.FogGroup == group && cell.Second is not null));

        static HashSet<FogGroupID> GroupsOf(TiledTile?[][] layer) =>
        [
            .. layer.SelectMany(static column => column).OfType<TiledTile>().Select(static tile => tile.FogGroup),
        ];
    }
}
