/*
 * Checks the tables from which the economy looks things up: the chest and vault of an egg, the
 * richer loot list of a chest, the tags of shop rows, the token inside a receipt and the prices of
 * packs. The tests share no state of their own. Those that read game data first open a stage,
 * which stays open until the test ends.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Market;

namespace Quillmere.Tests.Economy;

public class CatalogueTests
{
    [Test]
    public void AnEggKnowsItsChestAndVaultIfItHasThem()
    {
        using var stage = new ScreenStage();
        var row = new ExcelTextDatabase(EggNestChestMap.k_resourceFileName).Rows.First();
        // Guards the loop below, which would pass without checking anything if the map were empty.
        Assert.That(EggNestChestMap.Map[row["Egg"]]!.NestPrefab, Is.Not.Null);

        foreach (var (egg, set) in EggNestChestMap.Map)
        {
            // A missing definition counts as an empty name, so an egg without a chest must have an
            // empty name in the map, and a name without a definition fails.
            Assert.That(EggNestChestMap.TryGetChestDefinition(egg)?.PrefabName ?? "", Is.EqualTo(set.EggChestPrefabName));
            Assert.That(EggNestChestMap.TryGetVaultDefinition(egg)?.PrefabName ?? "", Is.EqualTo(set.NestVaultPrefabName));
        }

        Assert.That(EggNestChestMap.TryGetChestDefinition("Stone_1_Root"), Is.Null);
    }

    /// <summary>
    /// The name is built from the category and the strength: Chest_Red with 3 gives T3_Red, while
    /// Chest_MegaNest needs no tier. Chest_Red with 0 finds nothing and leaves one report.
    /// </summary>
    [TestCase(CategoryID.Chest_Red, 3, "List_DropAB_T3_Red_B")]
    [TestCase(CategoryID.Chest_MegaNest, 0, "List_DropAB_MegaNest_B")]
    [TestCase(CategoryID.Chest_Red, 0, null)]
    public void TheRicherLootOfAChestIsNamedAfterIt(CategoryID category, int strength, string? listId)
    {
        using var stage = new GameStage();
        var list = new LootListDefinition();
        LootListDefinition.Definitions.Add(listId ?? "", list);

        var found = EnhancedChestValueAB.GetEnhancedLootListFor(new MatchObjectDefinition { Categories = [category], Strength = strength });
        Assert.That((found == list, stage.Reported.Count), Is.EqualTo(listId is null ? (false, 1) : (true, 0)));
    }

    /// <summary>
    /// No tags at all count as default, and one "default" among others is enough.
    /// </summary>
    [TestCase("", true)]
    [TestCase("B default", true)]
    [TestCase("B", false)]
    public void BeforeTheServicesAreUpOnlyDefaultRowsAreOffered(string tags, bool isOffered)
    {
        using var stage = new GameStage();
        Assert.That(HWIAPStoreHelper.IsValidTag(tags.Split(' ', StringSplitOptions.RemoveEmptyEntries)), Is.EqualTo(isOffered));
    }

    [Test]
    public void AReceiptIsUnwrappedDownToItsToken()
    {
        // Each layer is JSON held as a string inside the next, so the receipt has to be parsed
        // three times.
        var payload = Json.Write(new { json = Json.Write(new { purchaseToken = "token" }), signature = "s" });
        var receipt = HWIAPStoreHelper.ResolveEngineReceiptObject(Json.Write(new { Store = "store", Payload = payload }));

        Assert.That(receipt!.androidReceipt!.jsonObject!.purchaseToken, Is.EqualTo("token"));
        Assert.That(HWIAPStoreHelper.ResolveEngineReceiptObject("{}")!.androidReceipt, Is.Null);
    }

    [Test]
    public void AGatewayShowsThePricesOfTheFirstList()
    {
        using var stage = new GameStage();
        var shipped = Game.ShopConfigData!;
        Assert.That(shipped.IapClasses.Select(static list => list.listPacks.Select(static pack => pack.SaveId)),
            Has.Exactly(4).EqualTo(shipped.IapClasses[0].listPacks.Select(static pack => pack.SaveId)),
                "places in one list are used in another");

        // The lists cost 10, 20, 30 and 70, 140, 210. The pack's attributes come from the first
        // list (20), the price of "small_a" from the second (140).
        var build = new CVLBuildManager { MarketType = MarketType.Myket, IapClasses = [Prices(10), Prices(70)] };
        Assert.That(build.GetInAppPurchaseAttrib(new PremiumCurrencyPackDefinition { SaveID = "small" })!.ZaribCost, Is.EqualTo(20));
        Assert.That((build.GetPriceb("small_a"), build.GetPriceb("other")), Is.EqualTo((140f, 0f)));
        Assert.That(build.GetInAppPurchaseAttrib(new PremiumCurrencyPackDefinition { SaveID = "other" }), Is.Null);
        // Asking a list itself gives its nameless place to the first unknown name, at 3 * 10, so
        // "newer" finds none left.
        Assert.That(build.IapClasses[0].GetInAppPurchasePack("new")!.ZaribCost, Is.EqualTo(30), "the free place");
        Assert.That(build.IapClasses[0].GetInAppPurchasePack("newer"), Is.Null);

        static InAppPurchaseAttrib Prices(float unit) =>
            new() { listPacks = [new("tiny", unit), new("small", 2 * unit), new("", 3 * unit)] };
    }
}
