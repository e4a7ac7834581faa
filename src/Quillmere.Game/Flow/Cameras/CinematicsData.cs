using Quillmere.Core;
using Quillmere.Core.Sheets;

namespace Quillmere.Flow;

/// <summary>A moment in which something is shown to the player, before or after a tip: a row of the cinematics sheet.</summary>
public sealed class CinematicsData
{
    public const string kDataResourceFileName = "_Data_Cinematics";

    public string ID = "";

    /// <summary>The template that is laid over the game. Without one the camera moves.</summary>
    public string screenTakeoverId = "";

    public Timing CinematicsTiming;
    public float ScreenPositionX;
    public float ScreenPositionY;

    /// <summary>Half the height of the picture in world units; below 1 it stays.</summary>
    public float Zoom;

    public string TargetName = "";
    public string LevelId = "";
    public float TransitionDuration;
    public float CinematicDuration;
    public string CustomAnimationId = "";

    private static UberDictionary<string, CinematicsData> _definitions = Create();

    public enum Timing { Before, After }

    public static UberDictionary<string, CinematicsData> CinematicsDefinitions => _definitions;

    public static void LoadData()
    {
        foreach (var row in new ExcelTextDatabase(kDataResourceFileName).Rows)
            LoadRow(row);
    }

    public static void LoadRow(ExcelRow row)
    {
        string id = row["Cinematics ID"];
        if (id.Length == 0 || CinematicsDefinitions.ContainsKey(id))
            return;

        CinematicsDefinitions.Add(id, new CinematicsData
        {
            ID = id,
            screenTakeoverId = row["Screen Takeover ID"],
            CinematicsTiming = row["Timing"] is { HasValue: true } timing ? Globals.GetEnumValue<Timing>(timing) : Timing.Before,
            ScreenPositionX = row["ScreenPositionX"],
            ScreenPositionY = row["ScreenPositionY"],
            Zoom = row["Zoom"],
            TargetName = row["Target Name"],
            LevelId = row["Level ID"],
            TransitionDuration = row["Transition Duration"],
            CinematicDuration = row["Cinematic Duration"],
            CustomAnimationId = row["Custom Call"],
        });
    }

    internal static void Reset() => _definitions = Create();

    private static UberDictionary<string, CinematicsData> Create() => new("Cinematics Definitions", nameof(CinematicsData));
}
