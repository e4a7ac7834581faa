using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>An imp that harms the land and breaks what stands on it.</summary>
public partial class Enemy : Being
{
    /// <summary>All enemies of the level.</summary>
    [Pending]
    public static List<Enemy> Enemies { get; } = [];

    /// <summary>None when there is no enemy that can be harmed.</summary>
    [Pending]
    public static Enemy? GetEnemyWithLeastLife() => null;

    [Pending]
    public static void Enemy_SceneChangeCleanup() { }
}
