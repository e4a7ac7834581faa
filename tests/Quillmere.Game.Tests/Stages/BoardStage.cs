using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Tests.Flow;

namespace Quillmere.Tests.Boards;

/// <summary>
/// A level on a small board that is written as text, the upper row first:
/// <code>
/// s . ~     a seed, a free cell, no cell
/// s H +     a seed, and a house whose lower left cell is the H below
/// 1 H +     dead land of level 1
/// </code>
/// <see cref="Kinds"/> lists the letters. The player's finger works as in the game: see <see cref="TestFingers"/> and <see cref="Drag"/>.
/// </summary>
internal sealed class BoardStage : GameStage
{
    public static readonly Dictionary<char, string> Kinds = new()
    {
        ['s'] = "Dreamflower_1",
        ['p'] = "Dreamflower_2",
        ['b'] = "Dreamflower_3",
        ['w'] = "Dreamflower_4",
        ['f'] = "Dreamflower_5",
        ['t'] = "LifeTree_1",
        ['T'] = "LifeTree_2",
        ['g'] = "Stone_1_Root",
        ['c'] = "Treasure_Chest",
        ['o'] = "Magic_Coin_1_Root",
        ['e'] = "Dragon_Crimson_0",
        ['l'] = "Beacon_1",
        ['R'] = "RivedirCave_1",
        ['H'] = "MonsterHouse_1", // 2 x 2
        ['W'] = "Dreamflower_8", // 2 x 2
    };

    /// <summary>What fog of the groups A to Z is afraid of.</summary>
    public const int DragonPowerForFog = 4;

    private const int FirstLandTile = 1;
    private const int FirstObjectTile = 1001;

    /// <param name="map">What lies on the board.</param>
    /// <param name="land">The land below things, where it is not alive: the same squares with digits for dead levels.</param>
    /// <param name="fog">The same squares with A to Z for fog of that group, and a to o for fog that a key lifts.</param>
    /// <param name="keys">Squares with a to o are keyholes for what the map has there.</param>
    /// <param name="levelID">"Level_Home" makes the board a camp.</param>
    /// <param name="save">The level goes on from there.</param>
    /// <param name="seed">For everything that is left to chance.</param>
    public BoardStage(string map, string? land = null, string? fog = null, string? keys = null, string levelID = "Level_Test",
        SaveData_Level? save = null, int seed = 1)
        : base(seed)
    {
        LoadSheets();
        Level = new Level
        {
            ID = levelID,
            Data = new LevelData { LevelID = levelID, IsAHomeArea = levelID == Globals.k_homeLevelID },
            m_state = LevelStateID.Playing,
        };
        AddObject("Game").Add<Game>(game => game.Enabled = false).SetLevel(Level); // it would load everything first
        Game.GameState = GameStateID.InLevel;
        LevelDataManager.LevelData.Add(levelID, Level.Data);
        foreach (var letter in (fog ?? "").Where(char.IsAsciiLetterUpper).Distinct())
            _ = new Goal(levelID, $"Fog{letter}", GameActionTypeID.DragonPower, GoalChainID.NONE, Group(letter), "Goals/DragonPower",
                "Goals/Help_DragonPower", prefabName: "", CategoryID.NONE, iconPrefabName: "", DragonPowerForFog,
                overrideStarRewardIndex: -1, skipCostGems: 0);
        PlayerHand.AddTo(this);
        Globals.CreateFromPrefab(nameof(AudioManager));

        Board = AddObject("Board").Add<Board>();
        AddObject("InWorldUI", Board.SceneObject).Add<Panel>();
        SaveData_Level.CurrentLoadedData = save;
        Board.LoadNewBoard(Level, ReadMap(map, land, fog, keys));
        SaveData_Level.CurrentLoadedData = null;
        Level.LoadComplete = true;
        Step();
    }

    public Level Level { get; }

    public Board Board { get; }

    /// <summary>What the board looks like now, in the letters in which it was written.</summary>
    public string Map => string.Join('\n', Enumerable.Range(0, Board.m_heightInCells).Reverse().Select(y =>
        string.Join(' ', Enumerable.Range(0, Board.m_widthInCells).Select(x => Letter(Board.GetCell(x, y))))));

    /// <summary>What stands on a square; columns count from the left, rows from the bottom.</summary>
    public DrawnObject? this[int x, int y] => Board.GetCell(x, y)?.Occupant;

    /// <summary>A map written like that of a board.</summary>
    public static MapData ReadMap(string map, string? land = null, string? fog = null, string? keys = null)
    {
        var rows = Rows(map);
        var file = new MapFile { Version = 1 };
        file.Tilesets.Add(new MapTileset(FirstLandTile, "Land.tsx"));
        file.Tilesets.Add(new MapTileset(FirstObjectTile, "Objects.tsx"));
        AddLayer(MapTileLayerID.Ground, map, letter => letter == '~' ? 0 : Land(tile => tile.PrefabName == "Cell_Grass"));
        AddLayer(MapTileLayerID.Death, land ?? map,
            letter => char.IsAsciiDigit(letter) ? Land(tile => tile.DeadLevelValue == letter - '0') : 0);
        AddLayer(MapTileLayerID.Entities, map,
            letter => Kinds.TryGetValue(letter, out var kind) ? Gid("Objects", FirstObjectTile, tile => tile.PrefabName == kind) : 0);
        AddLayer(MapTileLayerID.Fog, fog,
            letter => char.IsAsciiLetter(letter) ? Land(tile => !tile.isKey && tile.FogGroup == Group(letter)) : 0);
        AddLayer(MapTileLayerID.Keys, keys,
            letter => char.IsAsciiLetter(letter) ? Land(tile => tile.isKey && tile.FogGroup == Group(letter)) : 0);
        return new MapData(file);

        void AddLayer(MapTileLayerID id, string? text, Func<char, int> gidOf)
        {
            var layer = new MapLayer(id, rows[0].Length, rows.Length);
            var letters = Rows(text ?? "");
            for (var y = 0; y < letters.Length; y++)
                for (var x = 0; x < letters[y].Length; x++)
                    layer[x, rows.Length - 1 - y] = gidOf(letters[y][x]);
            file.Layers.Add(layer);
        }

        static int Land(Func<TiledTile, bool> wanted) => Gid("Land", FirstLandTile, wanted);
    }

    /// <summary>Drags what stands on one square to another and lets go of it there.</summary>
    public void Drag((int X, int Y) from, (int X, int Y) to) => this.Drag(PixelOf(from), PixelOf(to));

    /// <summary>Adds what lies over a level: goals, bars over things, and what is selected.</summary>
    public InLevel_UIEventHandler AddHud() =>
        Templates.Create("LevelHud", AddObject("Screen").Add<UiRoot>().SceneObject)!.Get<InLevel_UIEventHandler>()!;

    /// <summary>Steps frames until something has happened; fails when it does not.</summary>
    public void RunUntil(Func<bool> hasHappened, float atMostSeconds = 10)
    {
        for (var left = atMostSeconds; !hasHappened(); left -= Clock.Delta)
        {
            Assert.That(left, Is.Positive, $"It did not happen.\n{Map}");
            Step();
        }
    }

    /// <summary>The middle of a square on the screen.</summary>
    public Vector2 PixelOf((int X, int Y) square) =>
        CameraManager.Camera!.WorldToScreen(Board.MapGridToWorld(square.X + 0.5f, square.Y + 0.5f));

    private static void LoadSheets()
    {
        Globals.Init();
        Currencies.Init();
        Currencies.s_nextEnergyTime = new TimeStamp(Currencies.k_energyEveryNSeconds);
        LootTable.LoadLootTables();
        LootListDefinition.LoadPredefinedBundles();
        MatchRecipe.LoadRecipes();
        Shouts.LoadShouts();
        var (state, share) = (0, 0f);
        while (state == 0)
            MatchObjectDefinition.LoadMatchObjectDefs(ref state, ref share);
        ProjectileDefinition.LoadProjectileDefinitions();
        MonsterDefinition.LoadMonsterDefs();
        EnemyDefinition.LoadEnemyDefs();
        OwnedMonsterManager.Init(new SaveData_OwnedMonsters());
        for (state = 0; state == 0;)
            TomeTip.LoadTips(ref state, ref share);
    }

    private static string[] Rows(string map) =>
        [.. map.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static row => row.Replace(" ", "", StringComparison.Ordinal)).Where(static row => row.Length > 0)];

    private static int Gid(string tileset, int first, Func<TiledTile, bool> wanted) =>
        first + TilesetManager.Instance.GetTileset(tileset)!.Tiles.Values.First(wanted).ID;

    private static FogGroupID Group(char letter) =>
        Enum.Parse<FogGroupID>(char.IsAsciiLetterUpper(letter) ? $"{letter}" : $"Key_{char.ToUpperInvariant(letter)}");

    private static char Letter(Cell? cell) => cell switch
    {
        null => '~',
        { Occupied: true } when cell.Occupant.m_metaCell?.Anchor != cell => '+',
        { Occupied: true } => Kinds.FirstOrDefault(kind => kind.Value == cell.Occupant.Definition.PrefabName, new('?', "")).Key,
        { Dead: true } => (char)('0' + cell.DeathComponent.DeadLevel.Level),
        _ => '.',
    };
}
