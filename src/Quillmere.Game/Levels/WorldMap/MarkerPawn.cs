using Quillmere.Engine;
using Quillmere.Engine.Timelines;

namespace Quillmere.Levels;

/// <summary>The guide on the world map: she hops while she is moved and sways while she waits. Her template has the clips.</summary>
public sealed class MarkerPawn : Component
{
    public Timeline gait = null!;

    private float _lastX;

    protected override void OnStart() => _lastX = SceneObject.Position.X;

    protected override void OnLateStep()
    {
        const float LeastStep = 0.002f;
        var x = SceneObject.Position.X;
        if (MathF.Abs(x - _lastX) > LeastStep && gait.Playing != "Hop")
            gait.Play("Hop");
        _lastX = x;
    }
}
