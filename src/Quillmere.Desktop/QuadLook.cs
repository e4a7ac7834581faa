using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Desktop;

/// <summary>What the driver has to know to draw a quad. Quads in a row that share it go in one call.</summary>
/// <param name="Page">The page of the atlas, or <see cref="Nowhere"/>.</param>
/// <param name="Copy">Which of its smaller copies is read, see <see cref="PixelColours.NearestCopy"/>.</param>
/// <param name="IsToned">Whether it needs <see cref="GpuProgram.Toned"/>.</param>
internal readonly record struct QuadLook(int Page, int Copy, bool IsToned)
{
    /// <summary>Its picture isn't painted yet, so there is nothing to draw.</summary>
    public const int Nowhere = -1;

    /// <param name="quad">Its four corners.</param>
    /// <param name="before">The look of the quad before it, which does as well for one that can't be seen.</param>
    /// <param name="camera">From the corners to the screen, -1 to 1.</param>
    /// <param name="screen">Its size in pixels.</param>
    public static QuadLook Of(ReadOnlySpan<Vertex> quad, QuadLook before, in Matrix4x4 camera, Vector2 screen)
    {
        var page = (int)quad[0].Texture.X;
        var look = Atlas.Shared.HasPage(page)
            ? new QuadLook(page, CopyFor(quad, new Vector2(camera.M11, camera.M22) * screen / 2), quad[0].Tone != Vertex.PlainTone)
            : new QuadLook(Nowhere, 0, false);
        return look == before || IsVisible(quad, camera) ? look : before;
    }

    /// <summary>Worked out here, since a driver without a graphics card would do it for each pixel.</summary>
    private static int CopyFor(ReadOnlySpan<Vertex> quad, Vector2 scale)
    {
        var (right, down) = ((quad[1].Position - quad[0].Position) * scale, (quad[3].Position - quad[0].Position) * scale);
        var (texelsRight, texelsDown) = (quad[1].Texture - quad[0].Texture, quad[3].Texture - quad[0].Texture);
        var share = Atlas.PageSize / Vector2.Cross(right, down);
        return float.IsFinite(share)
            ? PixelColours.NearestCopy(
                (texelsRight * down.Y - texelsDown * right.Y) * share, (texelsDown * right.X - texelsRight * down.X) * share)
            : 0;
    }

    private static bool IsVisible(ReadOnlySpan<Vertex> quad, in Matrix4x4 camera)
    {
        var (a, b) = (Vector2.Transform(quad[0].Position, camera), Vector2.Transform(quad[1].Position, camera));
        var (c, d) = (Vector2.Transform(quad[2].Position, camera), Vector2.Transform(quad[3].Position, camera));
        var (low, high) = (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        return Vector2.LessThanAll(low, Vector2.One) && Vector2.GreaterThanAll(high, -Vector2.One);
    }
}
