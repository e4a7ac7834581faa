namespace Quillmere.Boards;

public partial class Board
{
    /// <summary>With so many living cells or fewer, the level looks as if it dies.</summary>
    public static int k_tilesLeftAtWhichToAddLevelDyingVFX = -1;
}
