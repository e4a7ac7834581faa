namespace Quillmere.Engine.Drawing;

/// <summary>Everything that is drawn this frame, world and widgets alike, as sorted quads.</summary>
public sealed class DrawList(Stage stage)
{
    internal void Build() => _ = stage;
}
