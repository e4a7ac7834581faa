using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>One axis of a picture that is laid over a box: where its edges and its middle part come from and go to.</summary>
internal readonly struct Stretch
{
    private readonly float _fileLength;

    /// <param name="fileLength">Length of the whole drawing.</param>
    /// <param name="pads">How far the drawing reaches beyond the box, at the low and the high end.</param>
    /// <param name="edges">The parts that keep their length, at the low and the high end; both 0 when there are none.</param>
    public Stretch(float fileLength, (float Low, float High) pads, (float Low, float High) edges)
    {
        (_fileLength, Pads, Edges) = (fileLength, pads, edges);
    }

    public (float Low, float High) Pads { get; }

    public (float Low, float High) Edges { get; }

    public bool IsWhole => Edges is (0, 0);

    /// <summary>Length of the box for which the drawing was made.</summary>
    public float Inner => _fileLength - Pads.Low - Pads.High;

    /// <summary>The box in which the two edges just meet.</summary>
    public float Least => IsWhole ? 0 : Edges.Low + Edges.High - Pads.Low - Pads.High;

    /// <summary>
    /// Fills in up to four cuts, as places in the box's space and as shares of the drawing, and answers how many parts lie between them.
    /// </summary>
    public int Cut(float low, float high, float scale, Span<float> places, Span<float> shares)
    {
        if (!IsWhole && Least * scale > high - low)
            scale = (high - low) / Least;
        (places[0], shares[0]) = (low - Pads.Low * scale, 0);
        if (IsWhole)
        {
            (places[1], shares[1]) = (high + Pads.High * scale, 1);
            return 1;
        }

        (places[3], shares[3]) = (high + Pads.High * scale, 1);
        (places[1], shares[1]) = (places[0] + Edges.Low * scale, Edges.Low / _fileLength);
        (places[2], shares[2]) = (places[3] - Edges.High * scale, 1 - Edges.High / _fileLength);
        return 3;
    }

    public static Stretch Across(Picture picture) =>
        new(picture.Size.X, (picture.Pad.Left, picture.Pad.Right), (picture.Slice.Left, picture.Slice.Right));

    public static Stretch Upwards(Picture picture) =>
        new(picture.Size.Y, (picture.Pad.Bottom, picture.Pad.Top), (picture.Slice.Bottom, picture.Slice.Top));
}
