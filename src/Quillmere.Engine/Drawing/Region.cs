namespace Quillmere.Engine.Drawing;

/// <summary>A rectangle on a page of the atlas, from 0 to 1 with y downwards. The default one is plain white, for filling shapes.</summary>
/// <param name="Page">
/// From <see cref="Atlas.MostPages"/> on a page is imaginary: it belongs to one picture that has not been painted yet, and shows nothing.
/// </param>
/// <param name="Left">Beyond <paramref name="Right"/> when the picture is mirrored.</param>
/// <param name="Top">Beyond <paramref name="Bottom"/> when the picture stands on its head.</param>
/// <param name="Right">The other side.</param>
/// <param name="Bottom">The other end.</param>
public readonly record struct Region(int Page, float Left, float Top, float Right, float Bottom)
{
    /// <summary>A part of this region; the arguments run from 0 to 1 inside it.</summary>
    public Region Part(float left, float top, float right, float bottom)
    {
        var (width, height) = (Right - Left, Bottom - Top);
        return new Region(Page, Left + left * width, Top + top * height, Left + right * width, Top + bottom * height);
    }
}
