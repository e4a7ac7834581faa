using Quillmere.Core;

namespace Quillmere.Levels;

// What designers tune about points, in the sheet of global values.
public partial class Level
{
    /// <summary>Multiplies the points of a fast win: the maximum for an epic time, 1 for a slow one.</summary>
    public static RangeF? s_speedBonusPointsMutliplierRange;

    /// <summary>Multiplies the points for dead land that heals when the level is won.</summary>
    public static float s_winDeadTileRestorePointsMult;
}
