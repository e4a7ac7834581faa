using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>Chooses what grows on one side of a cell, always the same at the same place; half of all sides stay bare.</summary>
public sealed class ShorePlant : Component
{
    private const float Sway = 0.35f; // plants don't stand in a row

    public List<Picture> Pictures = [];

    protected override void OnStart()
    {
        var place = SceneObject.Position;
        var mixed = MathF.Abs(MathF.Sin(place.X * 12.9898f + place.Y * 78.233f)) * 1000;
        var choice = (int)mixed % (2 * Pictures.Count);
        if (choice >= Pictures.Count)
            return;

        SceneObject.Get<SpriteRenderer>()?.Picture = Pictures[choice];
        SceneObject.LocalPosition = new Vector3((mixed % 1 - 0.5f) * Sway, 0, 0);
    }
}
