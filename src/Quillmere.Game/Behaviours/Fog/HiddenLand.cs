using Quillmere.Boards;
using Quillmere.Engine.Drawing;

namespace Quillmere.Behaviours;

/// <summary>
/// Squares under fog have no cells yet. This shows what peeps out of them: the ground at the fog's edge, and their cliffs.
/// </summary>
public sealed class HiddenLand : Renderer
{
    /// <summary>A <see cref="LandSheet"/>.</summary>
    public Picture Ground = null!;

    public Picture Cliff = null!;

    private int _fogSeen = -1;

    protected override void OnStep()
    {
        if (_fogSeen == Board.Instance.m_fogMap.Version)
            return;

        _fogSeen = Board.Instance.m_fogMap.Version;
        Redraw();
    }

    protected override void Draw(Quads quads)
    {
        var board = Board.Instance;
        for (var y = board.m_heightInCells - 1; y >= 0; y--)
        {
            for (var x = board.m_widthInCells - 1; x >= 0; x--)
            {
                if (!IsHidden(x, y) || IsDeepInFog(x, y))
                    continue;

                var middle = Board.MapGridToWorld(x + 0.5f, y + 0.5f);
                GroundWall.Add(quads, Cliff, middle, (y, x), (!board.HasLandAt(x - 1, y), !board.HasLandAt(x, y - 1)), board.Light);
                quads.Add(GroundSurface.Top(new LandSheet(Ground).Cell(1), middle, size: 1, board.Light));
            }
        }
    }

    private static bool IsHidden(int x, int y) => Board.Instance.HasLandAt(x, y) && Board.Instance.m_fogMap.FoggedAt(x, y);

    private static bool IsDeepInFog(int x, int y)
    {
        for (var i = -1; i <= 1; i++)
            for (var j = -1; j <= 1; j++)
                if (!IsHidden(x + i, y + j))
                    return false;
        return true;
    }
}
