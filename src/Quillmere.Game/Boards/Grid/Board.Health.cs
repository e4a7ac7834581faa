using System.Linq;
using Quillmere.Engine;

namespace Quillmere.Boards;

// How much of the land has been healed.
public sealed partial class Board
{
    private int _initialHealedCellCount;

    /// <summary>Fogged land counts as unhealed too.</summary>
    public void SetLandHealthStats(out int unhealed, out int healed, out int fogged)
    {
        unhealed = healed = fogged = 0;
        for (var x = 0; x < m_widthInCells; x++)
        {
            for (var y = 0; y < m_heightInCells; y++)
            {
                if (m_fogMap.FoggedAt(x, y))
                {
                    fogged++;
                    if (m_mapData.Ground[x][y] is not null)
                        unhealed++;
                }
                else if (m_cells[x][y] is { } cell)
                {
                    if (cell.Dead)
                        unhealed++;
                    else
                        healed++;
                }
            }
        }
    }

    public int GetHealedCellCount()
    {
        SetLandHealthStats(out _, out var healed, out _);
        return healed;
    }

    /// <summary>As it was right after loading.</summary>
    public int GetInitialHealedCellCount() => _initialHealedCellCount;

    public bool IsAllLandHealed_ExcludingFoggedPremium() =>
        !HasDeadCells && m_fogMap.FogAreas.Values.All(static area => area.IsAnyPremiumType());

    /// <summary>For developers: how much healing the level still asks for.</summary>
    public void LogTotalDeadTilePoints() => Reports.Info($"Death Count: {DeadCells.Sum(static cell => cell.DeathComponent?.DeadLevel.HP)}");
}
