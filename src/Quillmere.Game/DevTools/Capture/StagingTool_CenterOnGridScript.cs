using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.DevTools;

/// <summary>For setting a scene by hand: puts its object in the middle of the nearest block of cells.</summary>
public sealed class StagingTool_CenterOnGridScript : Component
{
    public int m_tilesWide = 1;
    public int m_tilesDeep = 1;

    public float X => SceneObject.Position.X;

    public float Y => SceneObject.Position.Y;

    public float Z => SceneObject.Position.Z;

    protected override void OnStart()
    {
        if (!Edition.IsInEditor || Game.Instance is not null)
            Destroy();
    }

    public void SnapToGameGrid()
    {
        Board.SetUpGridCoordinateSystem(); // no board has been loaded where scenes are set by hand
        var grid = Board.MapWorldToGrid(new Vector2(X, Y));
        SceneObject.Position = new Vector3(Board.MapGridToWorld(Snap(grid.X, m_tilesWide), Snap(grid.Y, m_tilesDeep)), Z);
    }

    /// <summary>The middle of an odd number of cells is a cell's middle, that of an even number a corner.</summary>
    private static float Snap(float place, int cells) => cells % 2 == 1
        ? MathF.Truncate(place) + (place % 1 >= 0 ? 0.5f : -0.5f)
        : MathF.CopySign(MathF.Ceiling(MathF.Abs(place) - 0.5f), place);
}
