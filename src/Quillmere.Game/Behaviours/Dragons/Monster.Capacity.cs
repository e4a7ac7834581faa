using System.Linq;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

// How much a dragon can do before it has to sleep, and how many may harvest at once.
public partial class Monster
{
    /// <summary>With so many about the camp counts as too full.</summary>
    public const int k_maxActiveMonsters = 16;

    /// <summary>How many dragons may harvest at the same time, before the player has earned more.</summary>
    public static int s_baseNumConcurrentHarvesters;

    /// <summary>Saved with the player.</summary>
    public static int s_earnedAdditionalConcurrentHarvesters { get => _level.EarnedHarvesters; set => _level.EarnedHarvesters = value; }

    /// <summary>Jobs; they count only in camps.</summary>
    public int m_workCapacityLeft { get; set; }

    /// <summary>What it had when it woke.</summary>
    public int m_workCapacityInitial { get; set; }

    public static int NumConcurrentHarvestersAllowed => s_baseNumConcurrentHarvesters + s_earnedAdditionalConcurrentHarvesters;

    public static bool HarvesterCapHit => NumHarvesters >= NumConcurrentHarvestersAllowed;

    public static bool HarvesterCapForHomeStartHit => NumHarvesters > 0;

    /// <summary>Who carries something away still counts.</summary>
    private static int NumHarvesters => CountNumInState(MonsterStateID.Harvest) + CountNumInState(MonsterStateID.DropItem);

    public static int CountNumInState(MonsterStateID monsterState)
    {
        var count = 0;
        foreach (var dragon in Monsters)
            if (dragon.MonsterState == monsterState)
                count++;
        return count;
    }

    public static bool IsBoardTooFullOfActiveMonsters() => WouldBoardBeTooFullOfActiveMonstersWithNMore(0);

    public static bool WouldBoardBeTooFullOfActiveMonstersWithNMore(int numToAdd) => ActiveMonsters.Count + numToAdd >= k_maxActiveMonsters;

    public static int GetTotalWorkCapacity() => Monsters.Sum(static dragon => dragon.m_workCapacityInitial);

    public static int GetTotalRemainingWorkCapacity() => Monsters.Sum(static dragon => dragon.m_workCapacityLeft);

    public bool HasWorkCapacityAvailable() => m_workCapacityLeft >= 1 || !Game.InAHomeArea;

    public void TryUseAWorkCapacity()
    {
        if (Game.InAHomeArea)
            m_workCapacityLeft = Math.Max(m_workCapacityLeft - 1, 0);
    }

    /// <summary>It has slept well.</summary>
    public void RefreshWorkCapacity(int bonusEnergy) => m_workCapacityLeft = m_workCapacityInitial = MonsterDef.WorkCapacity + bonusEnergy;
}
