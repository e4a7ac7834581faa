/*
 * Loads the object, merge and loot definitions into their static registries and reports to a
 * ContentCheck what does not hold together. Check drives it: it empties the registries, loads
 * them, compares the cells of each sheet with them, tests rules that span several columns or rows,
 * and empties the registries again. A column is recognised by its header alone, through a table
 * that says what its cells name; Exists then looks up the name and Describe words the complaint.
 * As the registries are static, Check must not run while something else relies on what they hold.
 */
using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Boards;

/// <summary>
/// For the content check: all kinds of objects, merges and loot load without complaint, and every name in a sheet leads somewhere.
/// </summary>
internal static class DefinitionCheck
{
    /// <summary>
    /// A new member needs its own arm in Exists and in Describe. Without one its names are looked
    /// up as templates and reported as operations of the game.
    /// </summary>
    private enum Meaning
    {
        Kind, Loot, Sound, Template, Currency, Objective, Category, Categories, TapCall, CreatedCall, DestroyedCall, NeighbourCall,
    }

    /// <summary>What the cells of a column name, whatever the sheet.</summary>
    private static readonly Dictionary<string, Meaning> _columns = new (Meaning Meaning, string[] Columns)[]
    {
        (Meaning.Kind, [
            "Match Input Item", "Win Proxy", "Level Completion: Prefab Needed", "Goal Reward Prefab", "Basic Reward Egg", "Rare Reward Egg",
            "Elite Reward: Egg Nest", "Exalted Reward: Egg Nest", "Free Coin 1", "Free Reward Chance 1", "Free Reward Chance 2",
            "Progress Reward 1", "Object Target Prefab Name", "Icon Prefab", "Build Site Prefab", "Required Discovery", "Chest ID", "Egg",
            "Nest", "Chest", "Vault", "Requested Item ID", "Prefab ID"]),
        (Meaning.Loot, [
            "Default Output", "Chance Item 1", "Chance Item 2", "Chance Item 3", "Chance Item 4",
            "Default Item", "Item 1", "Item 2", "Item 3", "Item 4", "Item 5",
            "On Tap: Create", "OT: Bonus Loot", "OT: BL2", "Loot Spawn Nearby", "Harvest Loot", "Lifetime / Tap / Harvest: On Die",
            "Level End Loot Swap", "Break: Breaks Into", "Chain Bonus Loot Drop", "Defeated: Loot 1", "Defeated: Loot 2", "Wind Loot",
            "Loot or Prefab ID", "Reward 1 ID", "Bonus Reward ID"]),
        (Meaning.Sound, [
            "SFX Unique Appear", "Destroyed SFX", "On Tap: Audio", "Loot Spawn SFX", "SFX - Chamber", "SFX - Loop", "SFX - Shoot",
            "SFX - Hit"]),
        (Meaning.Template, ["Prefab", "On Tap: Particles", "Destroyed VFX", "Hit Effect Prefab", "Channel Spell Particle Prefab"]),
        (Meaning.Currency, ["Currency", "Stores Currency Enum"]),
        (Meaning.Objective, ["Objective Type"]),
        (Meaning.Category, [
            "Merge Category", "Object Target Category", "Cost Increment Category", "Stop Sell if Last of Category"]),
        (Meaning.Categories, ["Categories"]),
        (Meaning.TapCall, ["On Tap: Custom Script"]),
        (Meaning.CreatedCall, ["On Created: Custom Function"]),
        (Meaning.DestroyedCall, ["On Destroyed: Custom Function"]),
        (Meaning.NeighbourCall, ["Adjacent Tile Restored Callback"]),
    }.SelectMany(static group => group.Columns, static (group, column) => (column, group.Meaning)).ToDictionary();

    /// <summary>There are frames and glass cases for these blocks of cells only.</summary>
    private static readonly (int Width, int Height)[] _footprints = [(1, 1), (1, 2), (2, 1), (2, 2), (3, 2), (3, 3)];

    public static void Check(ContentCheck check)
    {
        // Starts from empty registries, so that a name left over from an earlier load can't hide
        // one that is missing now.
        Forget();
        Load();
        foreach (var sheet in check.Content.Names(ContentKind.Sheets))
            CheckNames(check, sheet);
        // Width comes first in the pair: 3 by 2 is listed, while 2 by 3 is not and gets reported.
        // Objects off the grid pass with any size.
        foreach (var definition in MatchObjectDefinition.Definitions.Values.Where(static d =>
            d.RequiresCellPlacement && !_footprints.Contains((d.WidthInTiles, d.HeightInTiles))))
            check.Add(ContentKind.Sheets, MatchObjectDefinition.k_DataResourceFileNames[0],
                $"{definition} takes a block of cells of a size that has no frame.");
        // ChainSize counts the kinds added and is not the highest position taken. With kinds at 1,
        // 2 and 4 it is 3, so the slice covers positions 1 to 3, finds null at 3 and the gap
        // shows.
        foreach (var (name, chain) in DiscoveryChain.DiscoveryChains)
            if (chain.Chain.AsSpan(0, chain.ChainSize).Contains(null))
                check.Add(ContentKind.Sheets, MatchObjectDefinition.k_DataResourceFileNames[0], $"The chain \"{name}\" has a gap.");
        // The pattern needs a definition that is there and stands on the grid; a null from the
        // lookup does not match and adds no complaint here.
        if (MatchObjectDefinition.Definitions[PrefabDB.kPrefabName_LootOrb1] is { RequiresCellPlacement: true })
            check.Add(ContentKind.Sheets, MatchObjectDefinition.k_DataResourceFileNames[0],
                "Loot orbs must lie off the grid: they are what comes when there are no free cells.");
        Forget();
    }

    internal static void Load()
    {
        LootTable.LoadLootTables();
        LootListDefinition.LoadPredefinedBundles();
        // Must run before the objects are loaded: LoadRowBaseData looks up the recipe of each kind
        // by its name while it reads the row.
        MatchRecipe.LoadRecipes();
        // The loader does its work over several calls and keeps its place in state. Repeating the
        // call while state is still 0 carries the load through in one go; percent is only passed
        // along and not read here.
        var (state, percent) = (0, 0f);
        while (state == 0)
            MatchObjectDefinition.LoadMatchObjectDefs(ref state, ref percent);
        ProjectileDefinition.LoadProjectileDefinitions();
        MonsterDefinition.LoadMonsterDefs();
        EnemyDefinition.LoadEnemyDefs();
    }

    internal static void Forget()
    {
        LootTable.Reset();
        LootListDefinition.Reset();
        MatchRecipe.Reset();
        ProjectileDefinition.Reset();
        DiscoveryChain.Reset();
        MatchObjectDefinition.Reset();
    }

    private static void CheckNames(ContentCheck check, string sheet)
    {
        // A sheet without content is read as empty text, and the test of rows.Count in the loop
        // keeps rows[0] from being touched when no row comes back.
        var rows = Csv.Read(check.Content.Read(ContentKind.Sheets, sheet) ?? "");
        for (var column = 0; rows.Count > 0 && column < rows[0].Cells.Length; column++)
        {
            // Columns that the table doesn't list hold plain values, or names that are not checked
            // here.
            if (!_columns.TryGetValue(rows[0].Cells[column], out var meaning))
                continue;

            foreach (var (line, cells) in rows.Skip(1))
            {
                // A row can be shorter than the header, which gives null here. Such a cell and an
                // empty one name nothing and are no error.
                if (cells.ElementAtOrDefault(column) is not { Length: > 0 } name)
                    continue;

                // Comes before Exists, which would look for the full name. What is left behind the
                // prefix is a suffix that CheckLevels joins to the prefix of each level.
                if (meaning == Meaning.Loot && name.StartsWith(LootTable.k_LEVEL_LOOT_PREFIX, StringComparison.Ordinal))
                    CheckLevels(check, name[LootTable.k_LEVEL_LOOT_PREFIX.Length..]);
                else if (!Exists(check.Content, name, meaning))
                    check.Add(ContentKind.Sheets, sheet, $"\"{name}\" in \"{rows[0].Cells[column]}\" is no {Describe(meaning)}.", line);
            }
        }
    }

    /// <summary>Some things drop what the level says: each level needs a table for them.</summary>
    private static void CheckLevels(ContentCheck check, string suffix)
    {
        const string Sheet = LevelDataManager.k_DataResourceFileName;
        var levels = Csv.Read(check.Content.Read(ContentKind.Sheets, Sheet) ?? "");
        // Without the column this is -1; ElementAtOrDefault then gives null for each row, and the
        // table is looked up under the suffix alone.
        var column = levels.Count > 0 ? Array.IndexOf(levels[0].Cells, "Level Loot Prefix") : -1;
        // The var pattern matches whatever it gets and only names the joined text. A level with
        // the prefix "A_" and the suffix "Chest" needs the table "A_Chest".
        foreach (var (line, cells) in levels.Skip(1))
            if (cells.ElementAtOrDefault(column) + suffix is var table && !LootTable.LootTables.ContainsKey(table))
                check.Add(ContentKind.Sheets, Sheet, $"{cells[0]} needs the loot table \"{table}\".", line);
    }

    /// <summary>
    /// Enum names are compared as text and with their case, so a number in a cell does not pass. A
    /// sound needs a public field of AudioManager and a recording as well, under the name itself or
    /// with a 1 behind it: "Chop" passes with "Chop1". In a list of categories each part must be
    /// known, and a comma at the end leaves an empty part that fails.
    /// </summary>
    private static bool Exists(ContentFolder content, string name, Meaning meaning) => meaning switch
    {
        Meaning.Kind => MatchObjectDefinition.Definitions.ContainsKey(name),
        Meaning.Loot =>
            name == Globals.k_LEVEL_EGG || MatchObjectDefinition.Definitions.ContainsKey(name) || LootTable.LootTables.ContainsKey(name),
        Meaning.Sound => typeof(AudioManager).GetField(name) is not null
            && (content.Sounds.Has(name) || content.Sounds.Has(name + "1")), // bundles are numbered
        Meaning.Currency => Enum.GetNames<CurrencyID>().Contains(name),
        Meaning.Objective => Enum.GetNames<GameActionTypeID>().Contains(name),
        Meaning.Category => Enum.GetNames<CategoryID>().Contains(name),
        Meaning.Categories => name.Split(',', StringSplitOptions.TrimEntries).All(Enum.GetNames<CategoryID>().Contains),
        Meaning.TapCall => Component_OnTapBehavior.FindCall(name) is not null,
        Meaning.CreatedCall => CustomCalls.FindCreated(name) is not null,
        Meaning.DestroyedCall => CustomCalls.FindDestroyed(name) is not null,
        Meaning.NeighbourCall => CustomCalls.FindAdjacentTileRestored(name) is not null,
        _ => content.Knows(ContentKind.Templates, name),
    };

    /// <summary>
    /// Completes the sentence "... is no ..." in CheckNames, which is why the words for loot carry
    /// a second "no". The last arm serves the four kinds of calls.
    /// </summary>
    private static string Describe(Meaning meaning) => meaning switch
    {
        Meaning.Kind => "object",
        Meaning.Loot => "object and no loot table",
        Meaning.Sound => "sound",
        Meaning.Template => "template",
        Meaning.Currency => "currency",
        Meaning.Objective => "kind of goal",
        Meaning.Category => "category",
        Meaning.Categories => "list of categories",
        _ => "operation of the game",
    };
}
