using System.Security.Cryptography;
using Quillmere.Engine.Drawing;
using SkiaSharp;

namespace Quillmere.Engine.Art;

// Pictures that come from outside, as the bytes of a PNG, JPEG or WebP file.
public sealed partial class Pictures
{
    private const int PhotoSide = 256;

    // A few bytes can claim a size whose pixels would fill the memory.
    private const int LongestPhotoSide = 2048;
    private const int LongestReceivedSide = 4096;

    private static readonly PictureFile _blank =
        new("""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><!-- nothing | brush 0 --></svg>""");

    private readonly HashSet<Picture> _received = [];

    /// <summary>Bytes that are no such file, or too large a one, give a picture that shows nothing.</summary>
    public Picture Receive(byte[] file)
    {
        using var codec = Open(file, LongestReceivedSide);
        var picture = Add($"received-{_all.Count}", codec is null ? _blank : Frame(file, codec.EncodedFormat, codec.Info.Size));
        _received.Add(picture);
        return picture;
    }

    /// <summary>Gives the memory of a received picture back; whoever still shows it shows nothing.</summary>
    public void Release(Picture picture)
    {
        if (!_received.Contains(picture))
            return;

        picture.Reload(_blank);
        Atlas.Shared.TellChange();
    }

    /// <summary>The round middle of a file. None for other bytes, and for what is too large to be unpacked.</summary>
    public Picture? FromPhoto(byte[] file)
    {
        var name = $"photo {Convert.ToHexString(SHA256.HashData(file))}";
        if (_byName.TryGetValue(name, out var known))
            return known;

        using var codec = Open(file, LongestPhotoSide);
        using var pixels = codec is null ? null : SKBitmap.Decode(codec);
        return pixels is null ? null : Add(name, Frame(CutRound(pixels), SKEncodedImageFormat.Png, new SKSizeI(PhotoSide, PhotoSide)));
    }

    private static SKCodec? Open(byte[] file, int longestSide)
    {
        using var data = SKData.CreateCopy(file);
        var codec = SKCodec.Create(data);
        if (codec?.EncodedFormat is SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg or SKEncodedImageFormat.Webp
            && Math.Max(codec.Info.Width, codec.Info.Height) <= longestSide)
            return codec;

        codec?.Dispose();
        return null;
    }

    /// <summary>A drawing of nothing but the file.</summary>
    private static PictureFile Frame(byte[] file, SKEncodedImageFormat format, SKSizeI size) => new($"""
        <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 {size.Width} {size.Height}">
        <!-- received | brush 0 -->
        <image width="{size.Width}" height="{size.Height}"
               xlink:href="data:image/{format.ToString().ToLowerInvariant()};base64,{Convert.ToBase64String(file)}"/></svg>
        """);

    private static byte[] CutRound(SKBitmap pixels)
    {
        const float Radius = PhotoSide / 2f;
        var scale = (float)PhotoSide / Math.Min(pixels.Width, pixels.Height);
        var fit = SKMatrix.CreateScaleTranslation(scale, scale, Radius - scale * pixels.Width / 2, Radius - scale * pixels.Height / 2);
        using var surface = SKSurface.Create(new SKImageInfo(PhotoSide, PhotoSide));
        using var shader = pixels.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), fit);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        surface.Canvas.DrawCircle(Radius, Radius, Radius, paint);
        using var image = surface.Snapshot();
        using var png = image.Encode();
        return png.ToArray();
    }
}
