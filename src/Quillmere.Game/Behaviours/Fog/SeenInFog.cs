using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>A prop that looms out of the fog, and goes when the fog lifts from the square on which it stands.</summary>
public sealed class SeenInFog : Component
{
    protected override void OnStep()
    {
        var grid = Board.MapWorldToGrid(new Vector2(SceneObject.Position.X, SceneObject.Position.Y));
        if (!Board.Instance.InBounds(grid.X, grid.Y) || Board.Instance.m_fogMap.IsClearAt((int)grid.X, (int)grid.Y))
            SceneObject.Active = false;
    }
}
