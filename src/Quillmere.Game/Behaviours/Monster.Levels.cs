using Quillmere.Engine;

namespace Quillmere.Behaviours;

// Dragons come with a level and go with it.
public partial class Monster
{
    /// <summary>The dragons that are out on the board, not inside a home.</summary>
    [Pending]
    public static List<Monster> ActiveMonsters { get; } = [];

    /// <summary>Which home a dragon of a save sleeps in, until the home is there too.</summary>
    [Pending]
    public static Dictionary<ulong, ulong> LoadingSleeperToHomeGuidMap { get; } = [];

    [Pending]
    public static Dictionary<ulong, ulong> LoadingRelaxerToHomeGuidMap { get; } = [];

    [Pending]
    public static void LevelLoadComplete() { }

    /// <summary>The dragon is in the current level now; a camp becomes its home if it has none.</summary>
    [Pending]
    public void InitLevelIDs() { }

    [Pending]
    public static void Monster_SceneChangeCleanup() { }
}
