/*
 * Checks how loot tables turn a name into the name of a prefab, and how a loot bundle gathers,
 * values and saves its contents. The set-up writes two small sheets and four templates into a
 * content folder, builds the stage on it and only then loads tables and lists. The tests read
 * these through static registries, so the expected names and counts all go back to the rows below.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Tests.Economy;

public class LootTests
{
    /// <summary>
    /// Row order and gaps carry meaning here. Nested points up to Sure and gives Owl, while Early
    /// points down to Late and gives that bare name. In Gap the empty second pair ends the row, so
    /// the certain Egg behind it is not reached. The second Plain is reported and the first keeps
    /// its Coin.
    /// </summary>
    private const string Tables = """
        Loot Table Name,Default Item,Item 1,Chance 1,Item 2,Chance 2,Item 3,Chance 3
        Plain,Coin,,,,,,
        Sure,Coin,Owl,1,Egg,1,,
        Gap,Coin,Owl,0,,,Egg,1
        Nested,Sure,,,,,,
        Early,Late,,,,,,
        Late,Coin,,,,,,
        Plain,Egg,,,,,,
        Meadow_Chest,Owl,,,,,,
        Beach_Chest,Shell,,,,,,
        Half,Coin,Owl,0.5,Egg,0.5,,
        """;

    private GameStage _stage = null!;

    [SetUp]
    public void Start()
    {
        var content = new ContentFolder();
        content.Add(ContentKind.Sheets, "_Data_Loot Tables", Tables);
        // Owl has no count and gives one, Egg gives three, and the empty third item ends the list,
        // so the nine Coins are never added.
        content.Add(ContentKind.Sheets, "_Data_Loot Lists",
            "List ID,Item 1,Count 1,Item 2,Count 2,Item 3,Count 3,Item 4,Count 4\nWelcome,Owl,,Egg,3,,,Coin,9\n");
        foreach (var name in new[] { "Owl", "Egg", "Coin", "Shell" })
            content.Add(ContentKind.Templates, name, "<object/>");
        _stage = new GameStage(content: content);
        LootTable.LoadLootTables();
        LootListDefinition.LoadPredefinedBundles();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [TestCase("Plain", "Coin")]
    [TestCase("Sure", "Owl")]
    [TestCase("Gap", "Coin")]
    [TestCase("Nested", "Owl")]
    [TestCase("Early", "Late")] // a table is known only to those below it
    [TestCase("Egg", "Egg")] // no table, but an object
    [Expects("- Event or load it", "two Loot Tables")]
    public void ATableGives(string table, string expected) =>
        Assert.That(LootTable.GetLoot_CreateIfNecessary(table).DropPrefab(), Is.EqualTo(expected));

    [Test]
    [Expects("- Event or load it", "two Loot Tables")]
    public void EachEntryIsTriedInTurnWithItsOwnChance()
    {
        const int Rolls = 4000;
        var table = LootTable.LootTables["Half"]!;

        // Owl takes half of the 4000 rolls. Egg is tried only when Owl fails, so it gets 0.5 *
        // 0.5, about 1000, and Coin the rest. Both tolerances come to 100 rolls.
        var counts = Enumerable.Range(0, Rolls).Select(_ => table.DropPrefab()).CountBy(name => name).ToDictionary();

        Assert.That(counts["Owl"], Is.EqualTo(Rolls / 2).Within(5).Percent);
        Assert.That(counts["Egg"], Is.EqualTo(Rolls / 4).Within(10).Percent);
        Assert.That(table.GetAllLoots(), Is.EqualTo(new[] { "Coin", "Owl", "Egg" }));
    }

    [Test]
    public void OneNameGivesEachLevelItsOwnLoot()
    {
        var game = _stage.AddObject().Add<Game>();
        // Fetched before a level is set: the prefix is joined on at each drop, as in Meadow_ +
        // Chest. A prefix without a table gives an empty name and a report.
        var loot = LootTable.GetLoot_CreateIfNecessary("#LevelLoot_Chest");

        Assert.That(new[] { "Meadow_", "Beach_", "Moon_" }.Select(RollIn), Is.EqualTo(new[] { "Owl", "Shell", "" }));
        Assert.That(_stage.Reported, Does.Contain("Could not find level loot table with ID: Moon_Chest"));

        string RollIn(string prefix)
        {
            game.SetLevel(new Level { ID = prefix, Data = new LevelData { LevelLootPrefix = prefix } });
            return loot.DropPrefab();
        }
    }

    [Test]
    public void ABundleHoldsNamesBeforeWholeObjectsAndComesBackFromASave()
    {
        MatchObjectDefinition.AddDefinitionToDictionary(
            new MatchObjectDefinition { PrefabName = "Coin", ItemLevel = 2, Strength = 25, Categories = [CategoryID.Coins] });
        MatchObjectDefinition.AddDefinitionToDictionary(
            new MatchObjectDefinition { PrefabName = "Owl", ItemLevel = 3, m_baseSellValue = 40 });
        var bundle = new LootBundle();

        // Added first but expected last, because names are listed before whole objects.
        bundle.AddLoot(new SaveData_DrawnObject { m_prefabName = "Owl" });
        bundle.AddLoot("Coin", 2);
        // A negative count must neither add nor remove a Coin.
        bundle.AddLoot("Coin", -1);
        bundle.AddLoot(LootListDefinition.Definitions["Welcome"]!);
        var copy = new LootBundle(bundle.GetSaveDataObject());

        Assert.That(Enumerable.Range(0, copy.Count).Select(copy.GetPrefabAtIndex),
            Is.EqualTo(new[] { "Coin", "Coin", "Owl", "Egg", "Egg", "Egg", "Owl" }));
        // Coins count by their Strength and Owls by their base sell value. The three Eggs have no
        // definition and add nothing here or to the level sum.
        Assert.That(copy.GetSellValueOfLoot(), Is.EqualTo(25 + 25 + 40 + 40));
        Assert.That(copy.GetItemLevelSumOfLoot(), Is.EqualTo(2 + 2 + 3 + 3));
        Assert.That(_stage.Reported.Where(r => !r.Contains("_Data_", StringComparison.Ordinal)),
            Is.EqualTo(new[] { "ERROR: Found two Loot Tables with the same Name! --> [Plain]" }));

        // An index past the end gives Coin, the name also found at index 0, and a report instead
        // of an exception.
        Assert.That(copy.GetPrefabAtIndex(99), Is.EqualTo("Coin"));
        Assert.That(_stage.Reported,
            Does.Contain("Index out of range in LootBundle.GetPrefabAtIndex() with index: 99 when max index allowed is 6"));
    }
}
