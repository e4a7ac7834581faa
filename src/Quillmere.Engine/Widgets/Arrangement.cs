using System.Numerics;

namespace Quillmere.Engine.Widgets;

/// <summary>Puts the children of its object into an order, beginning at the upper start corner of its widget, or at the object itself when
/// it has none. Inactive children take no room. Changes count from the next update on.</summary>
public abstract class Arrangement : Component
{
    /// <summary>Spreads each row evenly around the middle instead.</summary>
    public bool IsCentred { get; set => Set(ref field, value); }

    /// <summary>1, or -1 in right-to-left languages.</summary>
    protected int TowardsEnd => Stage.Widgets.IsRightToLeft ? -1 : 1;

    /// <summary>Where the first row begins, or its middle if it is centred.</summary>
    protected Vector2 Origin
    {
        get
        {
            if (Get<Widget>() is not { } box)
                return Vector2.Zero;

            var (low, high) = (box.Low, box.High);
            return new Vector2(IsCentred ? (low.X + high.X) / 2 : TowardsEnd > 0 ? low.X : high.X, high.Y);
        }
    }

    /// <summary>Places the children now.</summary>
    public abstract void Arrange();

    /// <summary>Places the children with the next update.</summary>
    public void Reposition() => Stage.Widgets.Invalidate();

    protected override void OnEnable() => Reposition();

    /// <summary>Takes over a field and places the children anew if it has changed.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        if (IsLive)
            Reposition();
    }
}
