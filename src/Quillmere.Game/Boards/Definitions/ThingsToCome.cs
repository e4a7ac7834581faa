using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>
/// Has the drawings of things ready that merges, taps and harvests can soon bring: a new thing must not be invisible for its first moments.
/// </summary>
internal static class ThingsToCome
{
    /// <summary>How many merges or taps lie between the board and such a thing.</summary>
    private const int StepsAhead = 3;

    public static void PaintAhead()
    {
        var known = new HashSet<string>();
        var latest = new List<MatchObjectDefinition>(DrawnObject.DrawnObjectLists.Keys);
        for (var step = 0; step < StepsAhead; step++)
        {
            var next = new List<MatchObjectDefinition>();
            foreach (var kind in latest)
                foreach (var name in WhatComesFrom(kind))
                    if (MatchObjectDefinition.Definitions.TryGetValue(name, out var coming) && known.Add(name))
                        next.Add(coming);
            latest = next;
        }

        known.UnionWith(PrefabDB.kPrefabNames_LootOrbs); // a bubble gets its size in its second frame
        var stage = Stage.Current;
        foreach (var name in known)
            foreach (var sprite in PrefabDB.GetPrefab(name)?.Model.GetAllBelow<SpriteRenderer>(includeInactive: true) ?? [])
                if (sprite.Picture is { } picture)
                    stage.Content.Pictures.PaintAhead(stage, picture.Name);
    }

    private static IEnumerable<string> WhatComesFrom(MatchObjectDefinition kind)
    {
        if (kind.MatchRecipe is { } recipe)
            yield return recipe.m_defaultOutput.m_outputPrefabName;
        foreach (var loot in (LootTable?[])
        [
            kind.TapBehavior?.CreateOnTap, kind.TapBehavior?.BonusLoot, kind.HarvestLoot, kind.DeathLootTable,
        ])
            foreach (var name in WhatLiesIn(loot))
                yield return name;
    }

    private static IEnumerable<string> WhatLiesIn(LootTable? loot)
    {
        loot?.TryCacheLevelLoot();
        foreach (var entry in loot?.GetAllLootPairs() ?? [])
        {
            if (entry.m_subLootTable is null)
                yield return entry.LootItemPrefabName;
            foreach (var name in WhatLiesIn(entry.m_subLootTable))
                yield return name;
        }
    }
}
