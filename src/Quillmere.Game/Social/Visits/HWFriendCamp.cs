using System.IO;
using System.Linq;
using System.Text.Json;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Social;

/// <summary>What was downloaded of a friend's camp, and the map that it lies on.</summary>
public sealed class HWFriendCamp
{
    /// <summary>Of the packed text; many times the fullest camp.</summary>
    public const int MostCharacters = 4 << 20;

    private const string Home = "Levels/" + Globals.k_homeLevelID;
    private const string ThirdLand = Home + " - Add PL3";

    private static HashSet<HWIndex>? _pl3Indices;

    public HWFriendCamp(SaveData_Level campSaveData, SaveData_OwnedMonsters monsterSaveData)
    {
        (level, monsters) = (campSaveData, monsterSaveData);
        map = LoadCampMapData();
    }

    public MapData map { get; }

    public SaveData_Level level { get; }

    public SaveData_OwnedMonsters monsters { get; }

    /// <summary>None for a camp that was never uploaded. One without a roster gets the visitor's dragons.</summary>
    /// <exception cref="InvalidDataException">Whatever is wrong with the text.</exception>
    public static HWFriendCamp? Unpack(string packed)
    {
        var text = GzipClass.UnZip(packed);
        if (text == "{}")
            return null;

        try
        {
            var files = Json.Read<Dictionary<string, byte[]?>>(text) ?? [];
            var roster = files.GetValueOrDefault(HWSaveLoad.MONSTERS) ?? HWSaveLoad.localManager?.LoadBinaryData(HWSaveLoad.MONSTERS);
            using var camp = Open(files.GetValueOrDefault(Globals.k_homeLevelID));
            using var dragons = Open(roster);
            return new HWFriendCamp(new SaveData_Level(camp), new SaveData_OwnedMonsters(dragons));
        }
        catch (Exception exception) when (exception is JsonException or IOException or FormatException or ArgumentException)
        {
            throw new InvalidDataException(exception.Message, exception);
        }

        static HWBinaryReader Open(byte[]? file) => new(file ?? throw new InvalidDataException("A file is missing."));
    }

    /// <summary>The squares under its fog; none when its map can't be read.</summary>
    public static HashSet<HWIndex>? LoadPremiumLand3Indices() =>
        new LoadedXmlData(ThirdLand) is { HadLoadError: false } file
            ? [.. new MapData(file.Data).Fog.SelectMany(static (column, x) => column.Index()
                .Where(static square => square.Item is { FogGroup: not FogGroupID.NONE })
                .Select(square => new HWIndex(x, square.Index)))]
            : null;

    public MapData LoadCampMapData()
    {
        var additions = new List<string>();
        if (EmberfoldAppConfig.PREMIUM_LAND_2_STATE != 0)
            additions.Add(Home + " - Add PL2");
        if (HasItemOverPremiumLand3())
            additions.Add(ThirdLand);
        return new MapData(new LoadedXmlData(Home).Data, additions);
    }

    /// <summary>Fog counts, too, or it would hang over the sea.</summary>
    public bool HasItemOverPremiumLand3()
    {
        if ((_pl3Indices ??= LoadPremiumLand3Indices()) is { } land)
            return level.m_boardData?.m_cellsData.Exists(cell => land.Contains(new HWIndex(cell.m_xIndex, cell.m_yIndex))) == true
                || land.Any(square => FogAt(square.x, square.y) > FogGroupID.NONE);

        ErrorSink.Report($"The map \"{ThirdLand}\" can't be read.");
        return false;
    }

    /// <summary>As it was saved; none beyond the edge.</summary>
    internal FogGroupID? FogAt(int x, int y) =>
        level.m_boardData?.m_fogMapData?.m_fogGroupIDMap?.ElementAtOrDefault(x)?.ElementAtOrDefault(y);

    internal static void Reset() => _pl3Indices = null;
}
