using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The button on the world map for what waits to be taken home.</summary>
public sealed partial class Component_View_LevelLootWorldButton : Component
{
    [Pending]
    public static int CurrentLevelRewardCount { get; set; }

    internal static void Reset() => CurrentLevelRewardCount = 0;
}
