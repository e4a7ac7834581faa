using System.Linq;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Flow;

namespace Quillmere.Boards;

// All kinds by name and category. Loot tables and recipes are loaded before them.
public partial class MatchObjectDefinition
{
    public const int k_rowsToLoadPerFrame = 5000;

    public static readonly IReadOnlyList<string> k_DataResourceFileNames = ["_Data_Object Definitions", "_Data_Object Definitions - Event"];

    private static Registry _registry = new();

    /// <summary>Every kind by its template's name, dragons and enemies included.</summary>
    public static UberDictionary<string, MatchObjectDefinition> Definitions => _registry.Definitions;

    /// <summary>Kinds by the name of a category as the sheets write it.</summary>
    public static Dictionary<string, List<MatchObjectDefinition>> CategoryObjects => _registry.ByCategory;

    /// <summary>The most hit points that any kind has.</summary>
    public static int s_maxStartingHPFound => _registry.MaxStartingHP;

    /// <summary>Reads the next rows; called once a frame until <paramref name="loadState"/> is 1.</summary>
    public static void LoadMatchObjectDefs(ref int loadState, ref float scriptLoadPercent)
    {
        var sheets = _registry.Sheets ??= new ExcelTextDatabase([.. k_DataResourceFileNames]);
        loadState = 0;
        for (var left = k_rowsToLoadPerFrame; left > 0 && loadState == 0; left--)
            loadState = LoadRowBaseData(_registry.NextRow);
        scriptLoadPercent = sheets.Rows.Count > 0 ? (float)_registry.NextRow / sheets.Rows.Count : 1;
    }

    /// <summary>Answers 1 behind the last row.</summary>
    public static int LoadRowBaseData(int index)
    {
        if (_registry.Sheets is not { } sheets || index >= sheets.Rows.Count)
            return 1;

        _registry.NextRow++;
        var row = sheets.Rows[index];
        if (row["Prefab"].HasValue)
        {
            var definition = new MatchObjectDefinition();
            definition.LoadRowBaseData(row);
            AddDefinitionToDictionary(definition);
        }

        return 0;
    }

    /// <summary>The first definition of a name stays in force.</summary>
    public static void AddDefinitionToDictionary(MatchObjectDefinition matchObjectDefinition)
    {
        if (Definitions.ContainsKey(matchObjectDefinition.PrefabName))
            ErrorSink.Report(
                $"ERROR: Found two Match Object Definitions with the same Prefab Name! --> [{matchObjectDefinition.PrefabName}]");
        else
            Definitions.Add(matchObjectDefinition.PrefabName, matchObjectDefinition);
    }

    public static void CleanUpAfterLoad() => _registry.Sheets = null;

    /// <summary>The kinds of each category, one after the other; unknown names add nothing.</summary>
    public static List<MatchObjectDefinition> GetDefinitionsForCategories(string[] categories) =>
        [.. categories.SelectMany(name => CategoryObjects.GetValueOrDefault(name) ?? [])];

    internal static void Reset() => _registry = new Registry();

    private void ParseCategories(string[] names)
    {
        Categories = [];
        foreach (var name in names)
        {
            Categories.Add(Globals.GetEnumValue<CategoryID>(name));
            if (!CategoryObjects.TryGetValue(name, out var members))
                CategoryObjects[name] = members = [];
            members.Add(this);
        }
    }

    private sealed class Registry
    {
        public readonly UberDictionary<string, MatchObjectDefinition> Definitions = new(nameof(Definitions), nameof(MatchObjectDefinition));
        public readonly Dictionary<string, List<MatchObjectDefinition>> ByCategory = [];
        public readonly List<string> EverTapped = [];
        public ExcelTextDatabase? Sheets;
        public int NextRow;
        public int MaxStartingHP = 1;
    }
}
