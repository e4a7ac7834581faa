using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Behaviours;

// How many dragons there are, which are the best of them, and how many kinds the player knows.
public partial class Monster
{
    public static int NumMonsters => Monsters.Count;

    public static bool AllMonstersAlseep => ActiveMonsters.Count == 0 && TotalDragonPower > 0;

    /// <summary>The templates of the three best dragons of the level; empty where there are fewer.</summary>
    public static void SetBestDragons(out string bestDragon1, out string bestDragon2, out string bestDragon3)
    {
        List<Monster> pool = [.. Monsters];
        bestDragon1 = Next();
        bestDragon2 = Next();
        bestDragon3 = Next();

        string Next() => GetAndRemoveBestDragonFrom(pool)?.Definition.PrefabName ?? "";
    }

    /// <summary>The one with the most power; a coin decides between equals.</summary>
    public static Monster? GetAndRemoveBestDragonFrom(List<Monster> pool)
    {
        Monster? best = null;
        foreach (var dragon in pool)
        {
            var lead = best is null ? 1 : dragon.Definition.DragonPower - best.Definition.DragonPower;
            if (lead > 0 || lead == 0 && Globals.CoinFlip())
                best = dragon;
        }

        if (best is not null)
            pool.Remove(best);
        return best;
    }

    /// <summary>Kinds, in the whole game.</summary>
    public static int GetTotalDragonsDiscovered()
    {
        var count = 0;
        foreach (var kind in MatchObjectDefinition.Definitions.Values)
            if (kind.IsAMonsterDef && kind.m_discoveryState is DiscoveryItemStateID.JustDiscoveredAndUnlockable
                or DiscoveryItemStateID.Discovered)
                count++;
        return count;
    }

    public static int TryGetCampTotalStars()
    {
        if (LevelDataManager.LevelData[Globals.k_homeLevelID] is { } camp)
            return camp.HomeStats?.m_starsEarned ?? 0;

        ErrorSink.Report($"Could not find level with ID: {Globals.k_homeLevelID}");
        return 0;
    }

    public override string GetDescriptionForInfoBar()
    {
        var actionsLeft = CurrentLevel is { Data.IsAHomeArea: true }
            ? ScriptLocalization.Fill("Script/Dragon_ActionsLeft_Counted", $"{m_workCapacityLeft}", $"{MonsterDef.WorkCapacity}")
            : ScriptLocalization.Get("Script/Dragon_ActionsLeft_Unlimited");
        return $"{actionsLeft} {Definition.DescriptionShort_Base}";
    }
}
