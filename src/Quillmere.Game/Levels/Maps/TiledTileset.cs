/*
 * Reads one tile set from its XML file and lays the rows of an optional data sheet over it. Load
 * is the way in, as the constructor is private: the XML comes first, so that a sheet row can find
 * the tile it completes. An exception on the way ends in a report and null, so callers don't get a
 * half-read set.
 */
using System.Linq;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Engine;
using Quillmere.Engine.Content;

namespace Quillmere.Levels;

/// <summary>A tile set of the Tiled editor, completed by a data sheet where there is one.</summary>
public sealed class TiledTileset
{
    private const string Hint = "\nIs there a multi-tile object that doesn't have its additional cells set to IsFiller? They need an "
        + "IsFiller property (mark 'x' in value)."
        + "\nOr maybe you deleted a tile from a tileset that this map is still trying to use.";

    private TiledTileset(string name)
    {
        ID = name;
        m_filePath = "Levels/" + name;
    }

    public string ID { get; }

    public string m_filePath { get; }

    public UberDictionary<int, TiledTile> Tiles { get; } = new("Tiles", nameof(TiledTileset));

    /// <summary>The highest id among the tiles of the file: so many numbers of a map belong to the set.</summary>
    public int NumTileSlots { get; private set; }

    internal static string MissingTileHint => Hint;

    /// <summary>None, and a report, for a tile set that can't be read.</summary>
    public TiledTile? this[int id]
    {
        get
        {
            if (Tiles.TryGetValue(id, out var tile))
                return tile;

            ErrorSink.Report($"Trying to access tile ID [{id}] that doesn't exist in the tileset: {ID}{Hint}");
            return null;
        }
    }

    public static TiledTileset? Load(string name)
    {
        var tileset = new TiledTileset(name);
        try
        {
            tileset.LoadFromXML();
            tileset.LoadFromSpreadsheet();
            return tileset;
        }
#pragma warning disable CA1031 // whatever is wrong with one tile set, the others can still be used
        catch (Exception exception)
#pragma warning restore CA1031
        {
            ErrorSink.Record(exception, "Error trying to load TiledTileset file: \n" + tileset.m_filePath);
            return null;
        }
    }

    /// <summary>
    /// Asks without the report that the indexer makes for a missing id.
    /// </summary>
    public bool HasTile(int id) => Tiles.ContainsKey(id);

    private void LoadFromXML()
    {
        var root = new LoadedXmlData(m_filePath).Data.GetFirstElementWithName("tileset")
            ?? throw new System.IO.InvalidDataException("There is no tileset element.");
        // Looks at the last group of child elements; a file without child elements gives 0.
        // TilesetManager counts both ends: with a first number of 1 and a highest id of 11, the
        // map numbers 1 to 12 belong to this set.
        NumTileSlots = root.DataItems.Values.LastOrDefault()?.Max(static item => item.AttributeInt32("id")) ?? 0;
        foreach (var item in root.DataItems["tile"] ?? [])
        {
            var tile = new TiledTile(item);
            Tiles.Add(tile.ID, tile);
        }
    }

    private void LoadFromSpreadsheet()
    {
        var sheet = "_Data_Tiles_" + ID;
        if (!Stage.Current.Content.Has(ContentKind.Sheets, sheet))
            return; // most tile sets need none

        foreach (var row in new ExcelTextDatabase(sheet).Rows)
        {
            // Tiles are kept by id, so a row without one has no place to go.
            if (!row["Tile ID"].HasValue)
                continue;

            // A tile from the XML has its id already and only takes the other columns. A tile made
            // from the row starts at -1 and reads its id from the same column, which then serves
            // as its key.
            if (Tiles.TryGetValue(row["Tile ID"], out var known))
                known.StorePropertiesFromSpreadsheetData(row);
            else if (new TiledTile(row) is var added)
                Tiles.Add(added.ID, added);
        }
    }
}
