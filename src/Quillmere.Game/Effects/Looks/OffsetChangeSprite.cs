using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Effects;

/// <summary>Lets a picture run past, one width a second.</summary>
public sealed class OffsetChangeSprite : Component
{
    public TiledImage sr = null!;

    protected override void OnStep() => sr.Offset += new Vector2(Stage.Clock.Delta, 0);
}
