using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Social;

/// <summary>The dragons of one rarity, young and old.</summary>
public sealed record DragonGroup(List<SaveData_DrawnObject> lowLevels, List<SaveData_DrawnObject> highLevels);

/// <summary>A roster by rarity and age, to choose from it those that a visitor sees.</summary>
public sealed record DragonCatalog(DragonGroup highRarity, DragonGroup lowRarity, DragonGroup others)
{
    private const int MostShown = 20;
    private const int FirstHighLevel = 5;

    /// <summary>Of a large roster the rare ones come first; where they are too few, some may be shown twice.</summary>
    public static List<SaveData_DrawnObject> Choose(List<SaveData_DrawnObject> roster)
    {
        if (roster.Count <= 2 * MostShown)
            return [.. roster.Take(MostShown)];

        var (rare, common, others) = CreateCatalog(roster);
        return
        [
            .. Share(rare.highLevels, 30).Concat(Share(rare.lowLevels, 30))
                .Concat(Share(common.highLevels, 5)).Concat(Share(common.lowLevels, 5))
                .Concat(Share(others.highLevels, 20)).Concat(Share(others.lowLevels, 10))
                .Concat(roster).Take(MostShown),
        ];

        static IEnumerable<SaveData_DrawnObject> Share(List<SaveData_DrawnObject> dragons, int percentage) =>
            dragons.Take(GetDragonCount(percentage, MostShown));
    }

    public static int GetDragonCount(int percentage, int limit) => (percentage * limit + 99) / 100;

    /// <summary>Only those who are at home, in an order of chance.</summary>
    public static DragonCatalog CreateCatalog(List<SaveData_DrawnObject> dragons)
    {
        var catalog = new DragonCatalog(new([], []), new([], []), new([], []));
        var atHome = dragons.Where(static dragon => dragon is { m_monsterData.IsAtHome: true, IsValid: true }).ToArray();
        Chance.Current.NewGenerator().Shuffle(atHome);
        foreach (var dragon in atHome)
        {
            var kind = dragon.Definition!;
            var group = kind.Rarity?.Rareness switch
            {
                RarityID.Event => catalog.highRarity,
                RarityID.Common => catalog.lowRarity,
                _ => catalog.others,
            };
            (kind.ItemLevel < FirstHighLevel ? group.lowLevels : group.highLevels).Add(dragon);
        }

        return catalog;
    }
}
