/*
 * Turns board objects and breed definitions into the parts of a DragonBook. BuildBook gathers eggs
 * and monsters and hands them to the book's constructor, which calls back here: BuildBreed for
 * each tab, BuildItem for each object it accepts. Nothing is kept between calls.
 */
using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>Makes the book, its pages and its entries from what is on the board.</summary>
public static class DragonBookBuilder
{
    public static DragonBook BuildBook(SaveData_DragonBook? record) => new(GameData.breeds, GetAllObjs(), record);

    /// <summary>
    /// Union drops repeats, so an object found in both sources reaches the book once.
    /// </summary>
    public static DrawnObject[] GetAllObjs() => [.. GetEggs().Union(Monster.Monsters)];

    /// <summary>
    /// Eggs with an empty chain key are left out, as that key serves as the breed id.
    /// </summary>
    public static List<DrawnObject> GetEggs() => DrawnObject.CategoryObjects.TryGetValue(CategoryID.Eggs, out var eggs)
        ? eggs.FindAll(static egg => DragonBook.GetBreedId(egg).Length > 0)
        : [];

    public static DragonBookTab BuildBreed(DragonBreed breed) => new(breed) { prefab = GetEggPrefab(breed.id) };

    /// <summary>Chains go by their English names. Empty for a chain without members, none when there is no such chain.</summary>
    public static string? GetEggPrefab(string breedId) =>
        DiscoveryChain.DiscoveryChains.TryGetValue(LanguageManager.GetEnglish(breedId), out var chain)
            ? chain.Chain[0]?.PrefabName ?? "" : null;

    /// <summary>
    /// Monster is tested first, so one that is also in the egg category becomes a dragon entry.
    /// </summary>
    public static DragonBookItem? BuildItem(DrawnObject obj) =>
        obj is Monster dragon ? BuildItemDragon(dragon) : obj.HasCategory(CategoryID.Eggs) ? BuildItemEgg(obj) : null;

    public static DragonBookItem BuildItemDragon(Monster dragon) => Build(dragon, DragonBookItem.Type.Dragon, dragon.FirstName);

    public static DragonBookItem BuildItemEgg(DrawnObject egg) => Build(egg, DragonBookItem.Type.Egg, egg.Definition.Name);

    /// <summary>
    /// The merge field stays at None until UpdateItemViews works it out.
    /// </summary>
    private static DragonBookItem Build(DrawnObject obj, DragonBookItem.Type type, string name) => new()
    {
        guid = obj.GUID,
        type = type,
        breedId = DragonBook.GetBreedId(obj),
        name = name,
        prefab = obj.Definition.PrefabName,
        level = obj.Definition.ItemLevel,
        dragonPower = obj.Definition.DragonPower,
        order = obj.Definition.ChainPosition,
    };
}
