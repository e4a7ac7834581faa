using System.Numerics;

namespace Quillmere.Engine.Widgets;

/// <summary>Places its children one after another, each as wide or high as its widget: towards the end side, or down.</summary>
public sealed class Strip : Arrangement
{
    public float Gap { get; set => Set(ref field, value); } = 24;

    /// <summary>Below each other instead of side by side.</summary>
    public bool IsColumn { get; set => Set(ref field, value); }

    /// <summary>Off for what runs from left to right in every language, such as the parts of a number.</summary>
    public bool Mirrors { get; set => Set(ref field, value); } = true;

    public override void Arrange()
    {
        var children = SceneObject.Children;
        var at = 0f;
        if (IsCentred)
        {
            at = Gap / 2;
            for (var i = 0; i < children.Count; i++)
                if (children[i].Active)
                    at -= (LengthOf(children[i]) + Gap) / 2;
        }

        var origin = Origin;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (!child.Active)
                continue;

            var length = LengthOf(child);
            var pivot = child.Get<Widget>()?.Pivot ?? new Vector2(0.5f);
            var place = child.LocalPosition;
            if (IsColumn)
                place.Y = origin.Y - at - length * (1 - pivot.Y);
            else if (TowardsEnd > 0 || !Mirrors)
                place.X = origin.X + at + length * pivot.X;
            else
                place.X = origin.X - at - length * (1 - pivot.X);
            child.LocalPosition = place;
            at += length + Gap;
        }
    }

    private float LengthOf(SceneObject child)
    {
        var size = child.Get<Widget>()?.Size ?? Vector2.Zero;
        var scale = Entrance.FinalScaleOf(child);
        return IsColumn ? size.Y * scale.Y : size.X * scale.X;
    }
}
