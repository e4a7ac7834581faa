namespace Quillmere.Engine.Drawing;

/// <summary>A rectangle on a page of the atlas, from 0 to 1 with y downwards. The default one is plain white, for filling shapes.</summary>
public readonly record struct Region(int Page, float Left, float Top, float Right, float Bottom)
{
    /// <summary>Shows nothing: for what has not been painted yet.</summary>
    public static readonly Region Empty = Atlas.EmptyRegion;

    /// <summary>A part of this region; the arguments run from 0 to 1 inside it.</summary>
    public Region Part(float left, float top, float right, float bottom)
    {
        var (width, height) = (Right - Left, Bottom - Top);
        return new Region(Page, Left + left * width, Top + top * height, Left + right * width, Top + bottom * height);
    }
}
