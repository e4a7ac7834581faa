using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Keeps an effect over a part of the interface.</summary>
public sealed class Component_FollowUITarget : Component
{
    [Pending]
    public void Init(SceneObject follower, SceneObject uiTarget) { }
}
