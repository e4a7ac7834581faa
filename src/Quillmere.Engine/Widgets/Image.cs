using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// Shows a picture in its box. Shadow and outline reach beyond the box; edges that the drawing marks for it keep their size when the box
/// grows.
/// </summary>
public sealed class Image : Widget
{
    private int _versionDrawn;

    public Picture? Picture
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (HasOwnWidth && HasOwnHeight)
                Redraw();
            else
                OnResize();
        }
    }

    /// <summary>The picture by name, such as "button?face=#35a8ec".</summary>
    public string PictureName
    {
        get => Picture?.Name ?? "";
        set => Picture = value.Length == 0 ? null : Stage.Content.Pictures.Get(value);
    }

    /// <summary>How much of the picture is there, 0 to 1.</summary>
    public float Fill { get; set => Set(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>The side at which a part of the picture stands.</summary>
    public Side FillFrom { get; set => Set(ref field, value); }

    /// <summary>Size of the edges that keep theirs; 0 takes full size, or less where the box is too small for it.</summary>
    public float EdgeScale { get; set => Set(ref field, value); }

    /// <summary>Fits the picture into the box instead of stretching it.</summary>
    public bool KeepsShape { get; set => Set(ref field, value); }

    public bool FlipX { get; set => Set(ref field, value); }

    /// <summary>Turns the picture round in right-to-left languages. Only few pictures should: their light comes from the left.</summary>
    public bool Mirrors { get; set => Set(ref field, value); }

    protected override Vector2 NaturalSize
    {
        get
        {
            if (Picture is null)
                return base.NaturalSize;

            var size = new Vector2(Stretch.Across(Picture).Inner, Stretch.Upwards(Picture).Inner);
            if (HasOwnWidth)
                size *= Width / size.X;
            else if (HasOwnHeight)
                size *= Height / size.Y;
            return size;
        }
    }

    protected override void OnAtlasChange()
    {
        if (Picture is not null && Picture.Version != _versionDrawn)
            Redraw();
    }

    protected override void Draw(Quads quads)
    {
        if (Picture is null || Fill <= 0)
            return;

        var region = Picture.Region;
        _versionDrawn = Picture.Version;
        var (across, upwards) = (Stretch.Across(Picture), Stretch.Upwards(Picture));
        var (low, high) = (Low, High);
        if (KeepsShape)
        {
            var inner = new Vector2(across.Inner, upwards.Inner);
            var spare = high - low - inner * MathF.Min((high.X - low.X) / inner.X, (high.Y - low.Y) / inner.Y);
            (low, high) = (low + spare / 2, high - spare / 2);
        }

        var (xScale, yScale) = FindScales(across, upwards, high - low);
        var side = PhysicalSide(FillFrom);
        var (from, to) = (Vector2.Zero, Vector2.One);
        if (side is Side.Left or Side.Right)
            Shorten(across, xScale, ref low.X, ref high.X, ref from.X, ref to.X, side == Side.Left);
        else
            Shorten(upwards, yScale, ref low.Y, ref high.Y, ref from.Y, ref to.Y, side == Side.Bottom);

        Span<float> x = stackalloc float[4], u = stackalloc float[4], y = stackalloc float[4], v = stackalloc float[4];
        var columns = across.Cut(low.X, high.X, xScale, x, u);
        var rows = upwards.Cut(low.Y, high.Y, yScale, y, v);
        if (columns == 1)
            Crop(x, u, from.X, to.X);
        if (rows == 1)
            Crop(y, v, from.Y, to.Y);

        var mirror = FlipX != (Mirrors && IsRightToLeft) ? Low.X + High.X : float.NaN;
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
                Add(quads, region.Part(u[column], 1 - v[row + 1], u[column + 1], 1 - v[row]), x[column], y[row], x[column + 1],
                    y[row + 1], mirror);
    }

    /// <summary>Parts without stretchable edges are scaled as a whole, and their scale holds for the other axis too.</summary>
    private (float X, float Y) FindScales(in Stretch across, in Stretch upwards, Vector2 size)
    {
        if (across.IsWhole || upwards.IsWhole)
        {
            var (x, y) = (size.X / across.Inner, size.Y / upwards.Inner);
            return (across.IsWhole ? x : y, upwards.IsWhole ? y : x);
        }

        var scale = EdgeScale > 0 ? EdgeScale : MathF.Min(1, MathF.Min(size.X / across.Least, size.Y / upwards.Least));
        return (scale, scale);
    }

    /// <summary>A stretched picture becomes a shorter one, but never shorter than its edges; any other is cut off.</summary>
    private void Shorten(in Stretch axis, float scale, ref float low, ref float high, ref float from, ref float to, bool keepsLow)
    {
        if (Fill >= 1)
            return;

        if (!axis.IsWhole)
        {
            var length = MathF.Max(Fill * (high - low), MathF.Min(high - low, axis.Least * scale));
            (low, high) = keepsLow ? (low, low + length) : (high - length, high);
        }
        else if (keepsLow)
        {
            to = Fill;
        }
        else
        {
            from = 1 - Fill;
        }
    }

    private static void Crop(Span<float> places, Span<float> shares, float from, float to)
    {
        var (low, high) = (places[0], places[1]);
        (places[0], shares[0]) = (low + from * (high - low), from);
        (places[1], shares[1]) = (low + to * (high - low), to);
    }

    private static void Add(Quads quads, Region region, float left, float bottom, float right, float top, float mirror)
    {
        if (float.IsNaN(mirror))
            quads.Add(region, left, bottom, right, top, Colour.White);
        else
            quads.Add(region.Part(1, 0, 0, 1), mirror - right, bottom, mirror - left, top, Colour.White);
    }

    private Side PhysicalSide(Side side) => side switch
    {
        Side.Start => IsRightToLeft ? Side.Right : Side.Left,
        Side.End => IsRightToLeft ? Side.Left : Side.Right,
        _ => side,
    };

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        Redraw();
    }
}
