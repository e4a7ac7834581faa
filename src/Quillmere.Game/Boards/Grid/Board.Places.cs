using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Boards;

// Between squares and the world. Square (x, y) reaches from grid point (x, y) to (x + 1, y + 1). Columns run to the right and
// a little upwards, rows upwards and to the left.
public sealed partial class Board
{
    internal const float _A_Iso = 1.202107f, _B_Iso = -0.49975f, _C_Iso = 0.261094f, _D_Iso = 0.60745f;

    /// <summary>World x = A gx + B gy, world y = C gx + D gy. All zero until a board has been loaded.</summary>
    public static float A, B, C, D;

    public static float AD_minus_BC;

    /// <summary>The box around the whole grid, in the world.</summary>
    public Bounds m_bounds;

    /// <summary>Things that need no cell may lie three squares beyond the grid.</summary>
    public Bounds m_boundsWideForOffGridObjects;

    public float CenterX => m_bounds.Centre.X;

    public float CenterY => m_bounds.Centre.Y;

    public static void SetUpGridCoordinateSystem() =>
        (A, B, C, D, AD_minus_BC) = (_A_Iso, _B_Iso, _C_Iso, _D_Iso, 0.8607016f);

    public static Vector2 MapGridToWorld(float x, float y) => new(A * x + B * y, C * x + D * y);

    public static Vector2 MapGridToWorld(Vector2 gridPoint) => MapGridToWorld(gridPoint.X, gridPoint.Y);

    public static Vector2 MapWorldToGrid(Vector2 world) =>
        new((D * world.X - B * world.Y) / AD_minus_BC, (A * world.Y - C * world.X) / AD_minus_BC);

    public bool InBounds_WorldSpace(Vector2 world, bool alsoCheckForNullInternalCells = false)
    {
        var grid = MapWorldToGrid(world);
        return InBounds(grid.X, grid.Y, alsoCheckForNullInternalCells);
    }

    public bool InBounds_WorldSpace(float x, float y, bool alsoCheckForNullInternalCells = false) =>
        InBounds_WorldSpace(new Vector2(x, y), alsoCheckForNullInternalCells);

    public bool InWideBounds_WorldSpace(Vector3 world) => m_boundsWideForOffGridObjects.Contains(new Vector2(world.X, world.Y));

    /// <summary>The cell under a point of the world.</summary>
    public Cell? GetCell(float worldX, float worldY, bool errorOnOutofBounds = false, bool errorOnInternalNull = false)
    {
        var grid = MapWorldToGrid(new Vector2(worldX, worldY));
        return GetCell(MathF.Floor(grid.X).CutToInt(), MathF.Floor(grid.Y).CutToInt(), errorOnOutofBounds, errorOnInternalNull);
    }

    public void LockInBounds()
    {
        const float WideMargin = 3;
        m_bounds = BoxAround(margin: 0);
        m_boundsWideForOffGridObjects = BoxAround(WideMargin);
    }

    private Bounds BoxAround(float margin)
    {
        const float AnyDepth = 999999;
        var (right, top) = (m_widthInCells + margin, m_heightInCells + margin);
        return new Bounds(
            new Vector3(MapGridToWorld(-margin, top).X, MapGridToWorld(-margin, -margin).Y, -AnyDepth / 2),
            new Vector3(MapGridToWorld(right, -margin).X, MapGridToWorld(right, top).Y, AnyDepth / 2));
    }
}
