/*
 * Picks one of the sprites through the shared Chance when created; with an empty array the
 * renderer keeps the picture it has.
 */
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Effects;

/// <summary>Shows one of several pictures, drawn by lot.</summary>
public sealed class Component_RandomizedSprite : Component
{
    public SpriteRenderer spriteRenderer = null!;
    public Picture[] sprites = [];

    protected override void OnCreate()
    {
        if (sprites.Length > 0)
            spriteRenderer.Picture = sprites[Chance.Current.Range(0, sprites.Length)];
    }
}
