using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>An imp that harms the land and breaks what stands on it.</summary>
public partial class Enemy : Being
{
    [Pending]
    public static void Enemy_SceneChangeCleanup() { }
}
