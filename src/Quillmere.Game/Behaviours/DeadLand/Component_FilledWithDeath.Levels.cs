/*
 * Keeps the levels of dead land in one static table, by number for lookups and as a list in the
 * order of adding. Drain takes the last listed level whose HP is below the hit points, so the list
 * must rise in HP.
 */
using Quillmere.Core;

namespace Quillmere.Behaviours;

// How dead land can be. The tile sheets fill the table, from the least dead on.
public sealed partial class Component_FilledWithDeath
{
    private static Table _table = new();

    public static UberDictionary<int, DeadLevel> DeadLevels => _table.ByLevel;

    public static List<DeadLevel> LowToHighDeadLevels => _table.InOrder;

    public static void AddDeadLevel(int deadLevel, int hp, float saturation, float brightness, int revivalScore)
    {
        var level = new DeadLevel(deadLevel, hp, saturation, brightness, revivalScore);
        DeadLevels.Add(deadLevel, level);
        LowToHighDeadLevels.Add(level);
    }

    /// <summary>
    /// Replaces both collections together, so they cannot disagree.
    /// </summary>
    internal static void Reset() => _table = new Table();

    private sealed class Table
    {
        public readonly UberDictionary<int, DeadLevel> ByLevel = new("DeadLevels", "ComponentFilledWithDeath");
        public readonly List<DeadLevel> InOrder = [];
    }
}
