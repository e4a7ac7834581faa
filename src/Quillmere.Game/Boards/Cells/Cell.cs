using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>One square of the board: who stands on it, whether it is dead, and the edges that it shows.</summary>
public sealed partial class Cell : Component
{
    /// <summary>What stands here can't be dragged.</summary>
    public bool IsSticky;

    private Renderer? _renderer;

    public Board m_board { get; private set; } = null!;

    public int m_xIndex { get; private set; }

    public int m_yIndex { get; private set; }

    // None where the board has no cell.
    public Cell? m_left { get; set; }

    public Cell? m_right { get; set; }

    public Cell? m_up { get; set; }

    public Cell? m_down { get; set; }

    public bool IsOutterRingCell { get; set; }

    public int XIndex => m_xIndex;

    public int YIndex => m_yIndex;

    /// <summary>In the world.</summary>
    public Vector2 Center { get; private set; }

    public float X => Center.X;

    public float Y => Center.Y;

    /// <summary>The key of effects that last.</summary>
    public string UniqueCellID => $"Cell[{m_xIndex},{m_yIndex}]";

    public Renderer? Renderer => _renderer ??= Get<Renderer>();

    /// <summary>Puts the cell onto its square. The lower on the screen, the nearer.</summary>
    public void Initialize(Board board, int xIndex, int yIndex)
    {
        (m_board, m_xIndex, m_yIndex) = (board, xIndex, yIndex);
        Center = Board.MapGridToWorld(xIndex + 0.5f, yIndex + 0.5f);
        SceneObject.Position = new Vector3(Center, Center.Y);
        SceneObject.SetParent(board.SceneObject);
    }

    public bool ContainsPoint(Vector2 position)
    {
        var grid = Board.MapWorldToGrid(position);
        return grid.X >= 0 && grid.Y >= 0 && grid.X.CutToInt() == m_xIndex && grid.Y.CutToInt() == m_yIndex;
    }

    public override string ToString() => $"Cell: [{m_xIndex}, {m_yIndex}] ({(Occupied ? m_occupant : "empty")})";
}
