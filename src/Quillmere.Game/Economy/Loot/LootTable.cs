using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Economy;

/// <summary>A random drop by name. Its entries are tried in order, each with its own chance; if none comes, the default does.</summary>
public sealed partial class LootTable
{
    /// <summary>Before a name: each level has a table of its own for it.</summary>
    public const string k_LEVEL_LOOT_PREFIX = "#LevelLoot_";

    /// <summary>Comes instead of a level's egg while the player's dragons are too weak for it.</summary>
    /// <remarks>No constant, which the content check would take for the name of a template.</remarks>
    public static readonly string k_LOOT_FOR_HOME_EGG_PROXY_BELOW_MIN_DP = "Loot_HomeEggProxyBelowMinDP";

    private const int MostItems = 5;

    public static readonly IReadOnlyList<string> k_DataResourceFileNames = ["_Data_Loot Tables", "_Data_Loot Tables - Event"];

    private LootTable(string name, LootItemChancePair? defaultDrop) => (m_name, m_defaultDrop) = (name, defaultDrop);

    public static UberDictionary<string, LootTable> LootTables { get; } = new(nameof(LootTables), "LootTable.cs");

    public string m_name { get; private set; }

    /// <summary>None only while a level's table has not been found.</summary>
    public LootItemChancePair? m_defaultDrop { get; private set; }

    /// <summary>None when the default always comes.</summary>
    public List<LootItemChancePair>? m_lootTable { get; private set; }

    public bool IsSingetonLoot => m_lootTable is null;

    public static void LoadLootTables()
    {
        foreach (var row in new ExcelTextDatabase([.. k_DataResourceFileNames]).Rows)
        {
            if (row["Loot Table Name"] is not { HasValue: true } name)
                continue;

            var table = new LootTable(name, LootItemChancePair.CreateGuaranteedDrop(row["Default Item"]));
            for (var i = 1; i <= MostItems && row[$"Item {i}"] is { HasValue: true } item; i++)
                (table.m_lootTable ??= []).Add(LootItemChancePair.Create(item, row[$"Chance {i}"]));

            if (LootTables.ContainsKey(name))
                ErrorSink.Report($"ERROR: Found two Loot Tables with the same Name! --> [{name}]");
            else
                Register(name, table);
        }
    }

    /// <summary>The table of that name. A level's table and one for a single object are made when first asked for.</summary>
    public static LootTable GetLoot_CreateIfNecessary(string lootOrPrefabName)
    {
        if (LootTables.TryGetValue(lootOrPrefabName, out var table))
            return table;

        if (lootOrPrefabName.StartsWith(k_LEVEL_LOOT_PREFIX, StringComparison.Ordinal))
            table = new LootTable(lootOrPrefabName, defaultDrop: null)
            {
                m_isLevelLoot = true,
                m_levelLootSuffix = lootOrPrefabName[k_LEVEL_LOOT_PREFIX.Length..],
            };
        else
            table = new LootTable(lootOrPrefabName, LootItemChancePair.CreateGuaranteedDrop(lootOrPrefabName));

        if (!table.m_isLevelLoot && PrefabDB.GetPrefab(lootOrPrefabName) is null)
            Reports.Error($"lootOrPrefabName = {lootOrPrefabName}"); // stays: creating the object will fail, and say so
        Register(lootOrPrefabName, table);
        return table;
    }

    /// <summary>One roll: the name of a template; empty when there is nothing to give.</summary>
    public string DropPrefab()
    {
        TryCacheLevelLoot();
        if (m_lootTable is not null)
            foreach (var entry in m_lootTable)
                if (entry.TryDrop())
                    return entry.GetPrefabName();
        return m_defaultDrop?.GetPrefabName() ?? "";
    }

    /// <summary>The default without any roll. A level's table gives that of the level in which it was last rolled.</summary>
    public string GetDefaultLootPrefab() => m_defaultDrop?.GetDefaultPrefab() ?? "";

    /// <summary>What the table may give, for show.</summary>
    public List<string> GetAllLoots()
    {
        var names = new List<string>();
        if (m_defaultDrop?.GetDefaultPrefab() is { Length: > 0 } usual)
            names.Add(usual);
        names.AddRange(m_lootTable?.Select(static entry => entry.GetPrefabName()) ?? []);
        return names;
    }

    /// <summary>The default comes last.</summary>
    public List<LootItemChancePair> GetAllLootPairs() =>
    [
        .. m_lootTable ?? [], .. m_defaultDrop is { } usual ? [usual] : Array.Empty<LootItemChancePair>(),
    ];

    public override string ToString()
    {
        TryCacheLevelLoot();
        return $"[{(m_isLevelLoot ? "LEVEL " : "")}Loot: {m_name}] Default: {m_defaultDrop}"
            + string.Concat(m_lootTable?.Select(static entry => $" {entry}") ?? []);
    }

    internal static void Reset() => LootTables.Clear();

    private static void Register(string name, LootTable table)
    {
        LootTables.Add(name, table);
        if (DEBUG.PrintLootTables)
            Globals.LogEngineMessage($"Created Loot: {table}");
    }
}
