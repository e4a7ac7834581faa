using System.IO;
using System.Linq;
using Quillmere.Core;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Benchmarks;

/// <summary>The whole game, started once without a window, and levels of any size for it.</summary>
internal static class LoadedGame
{
    private const string LevelID = "Level_Benchmark";
    private const int FirstLandTile = 1;
    private const int FirstObjectTile = 1001;

    private static readonly Lazy<TestStage> _stage = new(Start);

    public static TestStage Stage => _stage.Value;

    /// <summary>A figure of a game that throws is worth nothing.</summary>
    public static void FailForErrors()
    {
        if (!_stage.IsValueCreated || Stage.Errors.Count == 0)
            return;

        var first = Stage.Errors[0];
        Stage.Errors.Clear();
        throw new InvalidOperationException(first);
    }

    /// <param name="rows">The upper row first: a dot is a free cell, other letters stand for what <paramref name="kinds"/> names.</param>
    /// <param name="kinds">A letter, then the name of a template.</param>
    public static void Open(string[] rows, params (char Letter, string Kind)[] kinds)
    {
        Stage.Content.Add(ContentKind.Levels, LevelID, Map(rows, kinds));
        Game.Instance!.LoadLevel(LevelID);
        while (Game.GameState != GameStateID.InLevel)
            Stage.Step();
    }

    /// <summary>It goes when the program ends.</summary>
    public static void UseOwnDataFolder()
    {
        var data = Directory.CreateTempSubdirectory("quillmere").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            _ = HWSaveLoad.localManager; // comes when the last save is done
            Directory.Delete(data, recursive: true);
        };
        DataFolder.Path = data;
    }

    private static TestStage Start()
    {
        UseOwnDataFolder();
        var stage = new TestStage(content: GameContent.Open());
        ErrorSink.Reported += (text, _) =>
        {
            if (!text.Contains("level version for empty file", StringComparison.Ordinal)) // every level's first start says so
                stage.Errors.Add(text);
        };
        Launch.FirstLevel = "Level_Start_1";
        Launch.Begin(stage, scene: null, language: null);
        while (Game.GameState != GameStateID.InLevel)
            stage.Step();
        LevelDataManager.LevelData.Add(LevelID, new LevelData { LevelID = LevelID });
        return stage;
    }

    private static string Map(string[] rows, (char Letter, string Kind)[] kinds)
    {
        var (width, height) = (rows[0].Length, rows.Length);
        var file = new MapFile { Version = 1 };
        file.Tilesets.Add(new MapTileset(FirstLandTile, "Land.tsx"));
        file.Tilesets.Add(new MapTileset(FirstObjectTile, "Objects.tsx"));
        var (ground, things) = (new MapLayer(MapTileLayerID.Ground, width, height), new MapLayer(MapTileLayerID.Entities, width, height));
        var tiles = TilesetManager.Instance.GetTileset("Objects")!.Tiles.Values;
        var numbers = kinds.ToDictionary(k => k.Letter, k => FirstObjectTile + tiles.First(t => t.PrefabName == k.Kind).ID);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                (ground[x, y], things[x, y]) = (FirstLandTile, numbers.GetValueOrDefault(rows[height - 1 - y][x]));
        file.Layers.Add(ground);
        file.Layers.Add(things);
        return file.Write();
    }
}
