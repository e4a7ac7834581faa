/*
 * Reports how much land is healed, unhealed or fogged; the counts are zero and the all-healed test
 * is false, whatever the cells hold.
 */
using Quillmere.Engine;

namespace Quillmere.Boards;

public sealed partial class Board
{
    [Pending]
    public void SetLandHealthStats(out int unhealed, out int healed, out int fogged) => unhealed = healed = fogged = 0;

    [Pending]
    public int GetHealedCellCount() => 0;

    /// <summary>As it was right after loading.</summary>
    [Pending]
    public int GetInitialHealedCellCount() => 0;

    [Pending]
    public bool IsAllLandHealed_ExcludingFoggedPremium() => false;
}
