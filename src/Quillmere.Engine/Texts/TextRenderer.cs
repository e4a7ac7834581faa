using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Texts;

/// <summary>Shows a text in the world, centred on its object.</summary>
public sealed class TextRenderer : Renderer
{
    private const float LeastPixels = 16;

    private readonly TextBlock _block;
    private bool _hasOwnSize;

    /// <summary>For how many pixels to a unit of the text the letters are painted.</summary>
    private float _sharpness = 0.1f;

    public TextRenderer() => _block = new TextBlock(Redraw) { Alignment = TextAlignment.Centre };

    public string Text { get => _block.Text; set => _block.Text = value; }

    public TextStyle Style
    {
        get => _block.Style;
        set
        {
            _block.Style = value;
            if (!_hasOwnSize && value.FontSize > 0)
                _block.FontSize = value.FontSize;
        }
    }

    /// <summary>That of the style unless it is set.</summary>
    public float FontSize
    {
        get => _block.FontSize;
        set
        {
            _hasOwnSize = true;
            _block.FontSize = value;
        }
    }

    /// <summary>Longer lines are broken; 0 lets them run on.</summary>
    public float Width { get => _block.Width; set => _block.Width = value; }

    /// <summary>How much of its width the letters take; the rest is blank.</summary>
    public float PrintedShare => _block.Size.X > 0 ? _block.PrintedWidth / _block.Size.X : 1;

    public TextAlignment Alignment { get => _block.Alignment; set => _block.Alignment = value; }

    public bool BeginsAtRight { get => _block.BeginsAtRight; set => _block.BeginsAtRight = value; }

    /// <summary>Units of the text to one unit of the object, as with pictures.</summary>
    public float PixelsPerUnit
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = SpriteRenderer.UsualPixelsPerUnit;

    protected override (Vector2 Low, Vector2 High) Extent => (_block.Size / -2 / PixelsPerUnit, _block.Size / 2 / PixelsPerUnit);

    protected override void OnLateStep()
    {
        var needed = MathF.Max(MeasurePixels(), LeastPixels / FontSize);

        // The atlas has smaller copies of its pages, so a text is painted again only when it grows, and in few sizes.
        if (needed > _sharpness)
        {
            _sharpness = MathF.Pow(2, MathF.Ceiling(MathF.Log2(needed) * 2) / 2);
            Redraw();
        }
    }

    protected override void Draw(Quads quads) => _block.Draw(quads, _block.Size * new Vector2(-0.5f, 0.5f), _sharpness, 1 / PixelsPerUnit);

    /// <summary>The pixels that a unit of the text takes on the screen now.</summary>
    private float MeasurePixels()
    {
        var cameras = Stage.Drawing.Cameras;
        for (var i = 0; i < cameras.Count; i++)
            if (cameras[i].Shows(SceneObject))
                return MathF.Abs(SceneObject.Scale.Y) / PixelsPerUnit * cameras[i].PixelSize.Y / (2 * cameras[i].HalfHeight);
        return 0;
    }
}
