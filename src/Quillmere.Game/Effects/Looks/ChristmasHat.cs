/*
 * Compares the month of the stage's local clock with 12 once, on start, and deactivates the object
 * in the other eleven months.
 */
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Effects;

/// <summary>Is worn in December.</summary>
public sealed class ChristmasHat : Component
{
    public const int DECEMBER = 12;

    protected override void OnStart()
    {
        if (Stage.Clock.LocalNow.Month != DECEMBER)
            SceneObject.Active = false;
    }

    protected override void OnDestroy() => SceneObject.Get<SpriteRenderer>()?.Enabled = false;
}
