/*
 * Moves a follower in each late step to where the effects camera shows the target, once Init has
 * named both.
 */
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Keeps an effect over a part of the interface.</summary>
public sealed class Component_FollowUITarget : Component
{
    private SceneObject? _follower;
    private SceneObject? _target;

    public void Init(SceneObject follower, SceneObject uiTarget) => (_follower, _target) = (follower, uiTarget);

    protected override void OnLateStep()
    {
        // The computed place has a Z of 0, so the follower's own depth is kept.
        if (_follower.IsAlive() && _target.IsAlive())
            _follower.Position = GuiManager.GetUIParticleWorldSpacePositionOfGUI(_target) with { Z = _follower.Position.Z };
    }
}
