using System.Numerics;
using Quillmere.Engine.Texts;

namespace Quillmere.Engine.Drawing;

/// <summary>The size of the picture that the player sees, in pixels. The window sets it; a test may.</summary>
public sealed class Screen
{
    private float _dotsPerInch = 96;

    public int Width { get; private set; } = 1280;

    public int Height { get; private set; } = 720;

    public Vector2 Size => new(Width, Height);

    public float Aspect => (float)Width / Height;

    /// <summary>Never 0: drag distances are measured in inches.</summary>
    public float DotsPerInch
    {
        get => _dotsPerInch;
        set => _dotsPerInch = value > 0 ? value : 96;
    }

    /// <summary>Grows with every change of size, for whoever lays things out by it.</summary>
    public int Version { get; private set; }

    /// <summary>The most pictures that the window shows in a second. The game takes its 60 steps all the same.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>A minimised window has no size; the last one stays.</summary>
    public void Resize(int width, int height)
    {
        if (width <= 0 || height <= 0 || (width == Width && height == Height))
            return;

        if (height != Height)
            GlyphSheet.ForgetAll();
        (Width, Height) = (width, height);
        Version++;
    }
}
