using Quillmere.Engine;
using Quillmere.Engine.Timelines;

namespace Quillmere.Behaviours;

/// <summary>The show for the player's first dragon.</summary>
public sealed class Component_FirstDragonAnimation : Component
{
    public Timeline animator = null!;

    private Action? _callback;

    public void Show(Action? completion)
    {
        _callback = completion;
        SceneObject.Active = true;
        animator.Play("Show");
    }

    /// <summary>The last event of the clip.</summary>
    public void OnAnimationOver()
    {
        SceneObject.Active = false;
        var completion = _callback;
        _callback = null;
        completion?.Invoke();
    }
}
