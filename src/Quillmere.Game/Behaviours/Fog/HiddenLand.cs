using System.Numerics;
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

    private readonly List<(int X, int Y)> _edge = []; // the squares that can be seen, the hindmost first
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
        _edge.Clear();
        for (var y = board.m_heightInCells - 1; y >= 0; y--)
            for (var x = board.m_widthInCells - 1; x >= 0; x--)
                if (IsHidden(x, y) && !IsDeepInFog(x, y))
                    _edge.Add((x, y));

        // All walls first: each reaches a little over the ground beside it.
        foreach (var (x, y) in _edge)
            GroundWall.Add(quads, Cliff, Middle(x, y), (y, x), (!board.HasLandAt(x - 1, y), !board.HasLandAt(x, y - 1)), board.Light);

        var sheet = new LandSheet(Ground);
        foreach (var (x, y) in _edge)
        {
            quads.Add(GroundSurface.Top(sheet.Cell(1), Middle(x, y), size: 1, board.Light));
            if (!board.HasLandAt(x, y - 1))
                quads.Add(GroundSurface.Lip(sheet, (x, y), Middle(x, y), isLeft: false, board.Light));
            if (!board.HasLandAt(x - 1, y))
                quads.Add(GroundSurface.Lip(sheet, (x, y), Middle(x, y), isLeft: true, board.Light));
        }
    }

    private static Vector2 Middle(int x, int y) => Board.MapGridToWorld(x + 0.5f, y + 0.5f);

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
