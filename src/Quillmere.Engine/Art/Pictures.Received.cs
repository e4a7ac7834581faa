using Quillmere.Engine.Drawing;
using SkiaSharp;

namespace Quillmere.Engine.Art;

// Pictures that come from outside as the bytes of a PNG or JPEG file.
public sealed partial class Pictures
{
    /// <summary>A few bytes can claim a size whose pixels would fill the memory.</summary>
    private const int LongestReceivedSide = 4096;

    private static readonly PictureFile _blank =
        new("""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><!-- nothing | brush 0 --></svg>""");

    private readonly HashSet<Picture> _received = [];

    /// <summary>Bytes that are no such file, or too large a one, give a picture that shows nothing.</summary>
    public Picture Receive(byte[] bytes)
    {
        var picture = Add($"received-{_all.Count}", Frame(bytes) ?? _blank);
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

    private static PictureFile? Frame(byte[] bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec is not { EncodedFormat: SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg })
            return null;

        var (width, height) = (codec.Info.Width, codec.Info.Height);
        var type = codec.EncodedFormat == SKEncodedImageFormat.Png ? "png" : "jpeg";
        return Math.Max(width, height) > LongestReceivedSide ? null : new PictureFile($"""
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 {width} {height}">
            <!-- received | brush 0 -->
            <image width="{width}" height="{height}" xlink:href="data:image/{type};base64,{Convert.ToBase64String(bytes)}"/></svg>
            """);
    }
}
