using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>Chooses what grows on one side of a cell, always the same at the same place.</summary>
public sealed class ShorePlant : Component
{
    private const float Sway = 0.25f; // plants don't stand in a row

    public List<Picture> Pictures = [];

    /// <summary>Of all sides; the others stay bare.</summary>
    public float Share = 0.5f;

    protected override void OnStart()
    {
        var (x, y) = ((int)(SceneObject.Position.X * 16), (int)(SceneObject.Position.Y * 16));
        if (Pictures.Count == 0 || Scatter.At(x, y, salt: 1) >= Share || Get<SpriteRenderer>() is not { } sprite)
            return;

        sprite.Picture = Pictures[Scatter.Choose(Pictures.Count, x, y)];
        SceneObject.LocalPosition = new Vector3((Scatter.At(x, y, salt: 2) - 0.5f) * Sway, 0, 0);
    }
}
