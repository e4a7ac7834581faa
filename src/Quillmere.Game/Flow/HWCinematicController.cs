using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Takes the view away from the player for a moment, between two black bars, to show something.</summary>
public sealed partial class HWCinematicController : Component
{
    /// <returns>False while another one runs.</returns>
    [Pending]
    public bool TryStartCinematic(Vector3 position, Action? onTransitionComplete, bool shouldMoveCamera = true, float transitionTime = 1, float zoom = 0) => false;

    [Pending]
    public bool TryStartCinematic(SceneObject target, Action? onTransitionComplete, bool shouldMoveCamera = true, float transitionTime = 1, float zoom = 0) => false;

    [Pending]
    public void StartCustomAnimation(string id) { }

    /// <param name="delay">Seconds for which the view still rests.</param>
    [Pending]
    public void EndCinematic(float delay) { }
}
