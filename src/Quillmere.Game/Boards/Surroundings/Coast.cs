using System.Numerics;

namespace Quillmere.Boards;

/// <summary>How far each square is from the nearest land of a board, that under fog included.</summary>
public sealed class Coast
{
    /// <summary>In squares; all beyond is open water.</summary>
    public const int Furthest = 6;

    private readonly float[,] _distances;

    public Coast(Board board)
    {
        (Width, Height) = (board.m_widthInCells, board.m_heightInCells);
        _distances = new float[Width + 2 * Furthest, Height + 2 * Furthest];
        for (var x = -Furthest; x < Width + Furthest; x++)
            for (var y = -Furthest; y < Height + Furthest; y++)
                _distances[x + Furthest, y + Furthest] = board.HasLandAt(x, y) ? 0 : Measure(board, x, y);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>0 on land.</summary>
    public float DistanceAt(int x, int y) =>
        x < -Furthest || y < -Furthest || x >= Width + Furthest || y >= Height + Furthest
            ? Furthest
            : _distances[x + Furthest, y + Furthest];

    /// <summary>For a point of the world that lies on the water, which is lower than the land.</summary>
    public float DistanceAt(Vector2 onWater)
    {
        var grid = Board.MapWorldToGrid(onWater + new Vector2(0, GroundWall.Height));
        return DistanceAt((int)MathF.Floor(grid.X), (int)MathF.Floor(grid.Y));
    }

    private static float Measure(Board board, int x, int y)
    {
        var nearest = Furthest * Furthest;
        for (var i = -Furthest; i <= Furthest; i++)
            for (var j = -Furthest; j <= Furthest; j++)
                if (i * i + j * j < nearest && board.HasLandAt(x + i, y + j))
                    nearest = i * i + j * j;
        return MathF.Sqrt(nearest);
    }
}
