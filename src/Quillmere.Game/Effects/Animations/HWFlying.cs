using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Motion;

namespace Quillmere.Effects;

/// <summary>Lets a figure in a friend's camp bob up and down.</summary>
public sealed class HWFlying : Component
{
    /// <summary>How high it rises, in the space of its parent.</summary>
    public float displacementY;

    /// <summary>Seconds of the way up, and of the way down.</summary>
    public float animationDuration;

    /// <summary>Seconds before it begins, so that no two figures bob alike.</summary>
    public RangeF animationDelayRange { get; private set; } = new(0, 0);

    public void Init(float displacementY, float animationDuration, RangeF animationDelayRange) =>
        (this.displacementY, this.animationDuration, this.animationDelayRange) = (displacementY, animationDuration, animationDelayRange);

    public void StartFlying()
    {
        Enabled = true;
        StartRoutine(Fly());
    }

    /// <summary>A bob that has begun goes on.</summary>
    public void StopFlying()
    {
        Enabled = false;
        StopAllRoutines();
    }

    private IEnumerator<Wait> Fly()
    {
        yield return Wait.Seconds(animationDelayRange.Random());
        Stage.Motions.MoveTo(SceneObject, new Vector3(Motions.Kept, SceneObject.LocalPosition.Y + displacementY, Motions.Kept),
            new Pace(animationDuration, Ease.InOutQuad) { Local = true, Repeat = Repeat.PingPong });
    }
}
