using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>A box filled with its colour.</summary>
public sealed class ColourBox : Widget
{
    protected override void Draw(Quads quads) => quads.Add(default, Low.X, Low.Y, High.X, High.Y, Colour.White);
}
