using System.IO;
using SkiaSharp;

namespace Quillmere.Engine.Drawing;

/// <summary>A picture of what a player would see now, made without a window.</summary>
public sealed class Snapshot : IDisposable
{
    private Snapshot(SKBitmap pixels) => Pixels = pixels;

    public SKBitmap Pixels { get; }

    /// <summary>
    /// Draws the stage at a size in pixels. Where that is not the size of its screen, a frame without time lets things find their new
    /// places.
    /// </summary>
    public static Snapshot Of(Stage stage, int width, int height)
    {
        if (stage.Screen.Width != width || stage.Screen.Height != height)
        {
            stage.Screen.Resize(width, height);
            stage.Step(0);
        }

        stage.Widgets.Settle();
        stage.Drawing.Build(); // asks for the pictures that it lacks
        stage.Content.Pictures.PaintNow(stage);
        stage.Drawing.Build();
        return new Snapshot(Rasteriser.Draw(stage.Drawing, width, height));
    }

    /// <summary>Writes a PNG file and makes its folder if needed.</summary>
    public void Save(string file)
    {
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        using var stream = File.Create(file);
        Pixels.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    public void Dispose() => Pixels.Dispose();
}
