using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Texts;

/// <summary>Shows a text in the world, centred on its object.</summary>
public sealed class TextRenderer : Renderer
{
    public TextRenderer() => Block = new TextBlock(Redraw) { Alignment = TextAlignment.Centre };

    /// <summary>The layout: size, width and look are set here.</summary>
    public TextBlock Block { get; }

    public string Text
    {
        get => Block.Text;
        set => Block.Text = value;
    }

    protected override void Draw(Quads quads) => Block.Draw(quads, new Vector2(-Block.Size.X / 2, Block.Size.Y / 2));
}
