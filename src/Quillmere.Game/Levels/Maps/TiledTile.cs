using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Flow;

namespace Quillmere.Levels;

/// <summary>What one tile of a tile set stands for. Every map cell that shows the tile refers to the same record.</summary>
public sealed class TiledTile
{
    /// <summary>Marks the further cells of an object that covers several; maps leave it out.</summary>
    public bool IsFiller;

    /// <summary>Within its tile set; -1 until it is known.</summary>
    public int ID = -1;

    /// <summary>0 for a tile without dead land.</summary>
    public int DeadLevelValue;

    /// <summary>The fog that lies here, or that the key object here opens.</summary>
    public FogGroupID FogGroup;

    public bool IsStartingCameraLocation;

    public bool isKey;

    public TiledTile(XmlDataItem tile)
    {
        ID = tile.AttributeInt32("id");
        StorePropertiesFromXML(tile);
    }

    public TiledTile(ExcelRow row) => StorePropertiesFromSpreadsheetData(row);

    /// <summary>The template that the tile places, if any.</summary>
    public string? PrefabName { get; private set; }

    public void StorePropertyFromXML(string name, string value)
    {
        switch (name)
        {
            case "prefab":
                PrefabName = value;
                break;
            case "IsFiller":
                IsFiller = true;
                break;
            case "cameraStart":
                IsStartingCameraLocation = true;
                break;
            case "Fog":
                FogGroup = Globals.GetEnumValue<FogGroupID>(value);
                break;
            case "KeyObject":
                FogGroup = Globals.GetEnumValue<FogGroupID>(value);
                isKey = true;
                break;
            default:
                ErrorSink.Report("Unhandled property in TMX tile: " + name);
                break;
        }
    }

    public void StorePropertiesFromSpreadsheetData(ExcelRow row)
    {
        if (ID == -1)
            ID = row["Tile ID"];

        if (row.HasColumn("Prefab") && row["Prefab"] is { HasValue: true } prefab)
        {
            if (!string.IsNullOrEmpty(PrefabName))
                ErrorSink.Report(
                    "Prefab data set in both tileset XML and Spreadsheet data. It should only be set in one. Prefab: " + PrefabName);
            PrefabName = prefab;
        }

        if (!row.HasColumn("Dead Level"))
            return;

        DeadLevelValue = row["Dead Level"];
        if (DeadLevelValue > 0)
            Component_FilledWithDeath.AddDeadLevel(DeadLevelValue, row["Dead HP"], row["Dead Saturation"], row["Dead Brightness"],
                row["Revival Score"]);
    }

    private void StorePropertiesFromXML(XmlDataItem tile)
    {
        var properties = tile.GetFirstElementWithName("properties")?.DataItems["property"]
            ?? throw new System.IO.InvalidDataException($"Tile {ID} has no properties.");
        foreach (var property in properties)
            StorePropertyFromXML(property.Attribute("name") ?? "", property.Attribute("value") ?? "");
    }
}
