/*
 * Counts the stage clock's frame time down from 10 seconds, or from what Init sets, and destroys
 * the object at zero or below.
 */
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>Removes its object after a while.</summary>
public sealed class Component_AutoKillTimer : Component
{
    public float SecondsLeftToLive = 10;

    public void Init(float secondsToLive) => SecondsLeftToLive = secondsToLive;

    protected override void OnStep()
    {
        SecondsLeftToLive -= Stage.Clock.Delta;
        if (SecondsLeftToLive <= 0)
            SceneObject.Destroy();
    }
}
