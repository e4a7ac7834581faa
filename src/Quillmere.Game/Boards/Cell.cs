using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>One square of the board: who stands on it, whether it is dead, and the edges that it shows.</summary>
public sealed partial class Cell : Component
{
    /// <summary>What stands here can't be dragged.</summary>
    public bool IsSticky;

    public Board m_board = null!;
    public int m_xIndex;
    public int m_yIndex;

    // None where the board has no cell.
    public Cell? m_left;
    public Cell? m_right;
    public Cell? m_up;
    public Cell? m_down;

    public bool IsOutterRingCell;

    private Renderer? _renderer;

    public int XIndex => m_xIndex;

    public int YIndex => m_yIndex;

    public float X => SceneObject.Position.X;

    public float Y => SceneObject.Position.Y;

    public Vector2 Center => new(X, Y);

    public string UniqueCellID => $"Cell[{m_xIndex},{m_yIndex}]";

    public Renderer? Renderer => _renderer ??= Get<Renderer>();

    /// <summary>Puts the cell onto its square. The lower on the screen, the nearer.</summary>
    public void Initialize(Board board, int xIndex, int yIndex)
    {
        (m_board, m_xIndex, m_yIndex) = (board, xIndex, yIndex);
        var place = Board.MapGridToWorld(xIndex + 0.5f, yIndex + 0.5f);
        SceneObject.Position = new Vector3(place, place.Y);
        SceneObject.SetParent(board.SceneObject);
    }

    public bool ContainsPoint(Vector2 position)
    {
        var grid = Board.MapWorldToGrid(position);
        return grid.X >= 0 && grid.Y >= 0 && (int)grid.X == m_xIndex && (int)grid.Y == m_yIndex;
    }

    public override string ToString() => $"Cell: [{m_xIndex}, {m_yIndex}] ({(Occupied ? m_occupant : "empty")})";
}
