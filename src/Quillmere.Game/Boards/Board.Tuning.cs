namespace Quillmere.Boards;

public partial class Board
{
    internal const float _A_Iso = 1.202107f, _B_Iso = -0.49975f, _C_Iso = 0.261094f, _D_Iso = 0.60745f;

    /// <summary>With so many living cells or fewer, the level looks as if it dies.</summary>
    public static int k_tilesLeftAtWhichToAddLevelDyingVFX = -1;
}
