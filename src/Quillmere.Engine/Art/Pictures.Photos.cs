/*
 * Turns the bytes of an image file into a picture that is painted like any drawing. FromPhoto
 * looks for a picture named by the hash of those bytes, and only without one does it decode them.
 * CutRound then crops the photo to a circle and returns it as base64 PNG text, which is embedded
 * in an SVG drawing.
 */
using System.Security.Cryptography;
using Quillmere.Engine.Drawing;
using SkiaSharp;

namespace Quillmere.Engine.Art;

// Pictures that come from outside as pixels.
public sealed partial class Pictures
{
    private const int PhotoSide = 256;
    private const int LongestPhotoSide = 2048;

    /// <summary>The round middle of a PNG, JPEG or WebP file. None for other bytes, and for what is too large to be unpacked.</summary>
    public Picture? FromPhoto(byte[] file)
    {
        var name = $"photo {Convert.ToHexString(SHA256.HashData(file))}";
        if (_byName.TryGetValue(name, out var known))
            return known;

        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        // Bytes without a codec give null, which matches no format, so they end here before Info
        // is read. The size is checked before Decode unpacks all pixels.
        if (codec?.EncodedFormat is not (SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg or SKEncodedImageFormat.Webp)
            || Math.Max(codec.Info.Width, codec.Info.Height) > LongestPhotoSide)
            return null;

        using var pixels = SKBitmap.Decode(codec);
        return pixels is null ? null : Add(name, new PictureFile($"""
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 {PhotoSide} {PhotoSide}">
            <!-- a photo | brush 0 -->
            <image width="{PhotoSide}" height="{PhotoSide}" xlink:href="data:image/png;base64,{CutRound(pixels)}"/></svg>
            """));
    }

    private static string CutRound(SKBitmap pixels)
    {
        const float Radius = PhotoSide / 2f;
        // The shorter side fills the circle: 1024 by 512 gives 0.5.
        var scale = (float)PhotoSide / Math.Min(pixels.Width, pixels.Height);
        // Centres the photo: that one, 512 wide once scaled, moves by 128 - 256 = -128 across and
        // 0 down, so both ends are cut off equally.
        var fit = SKMatrix.CreateScaleTranslation(scale, scale, Radius - scale * pixels.Width / 2, Radius - scale * pixels.Height / 2);
        using var surface = SKSurface.Create(new SKImageInfo(PhotoSide, PhotoSide));
        using var shader = pixels.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), fit);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        surface.Canvas.DrawCircle(Radius, Radius, Radius, paint);
        using var image = surface.Snapshot();
        using var png = image.Encode();
        return Convert.ToBase64String(png.AsSpan());
    }
}
