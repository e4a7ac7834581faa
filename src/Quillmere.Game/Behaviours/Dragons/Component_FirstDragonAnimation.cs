/*
 * Plays a show and reports its end: Show switches the object on, starts the clip and keeps the
 * callback, which OnAnimationOver runs after switching the object off.
 */
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Timelines;
using Quillmere.Interface;

namespace Quillmere.Behaviours;

/// <summary>The show for the player's first dragon.</summary>
public sealed class Component_FirstDragonAnimation : Component
{
    public Timeline animator = null!;
    public Component_View_DrawnObjectIcon dragonIcon = null!;

    private Action? _callback;

    public void Show(Action? completion)
    {
        _callback = completion;
        SceneObject.Active = true;
        animator.Play("Show");
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Celebrate_FirstDragon);
    }

    /// <summary>The last event of the clip.</summary>
    public void OnAnimationOver()
    {
        SceneObject.Active = false;
        // The field is emptied before the call, so a callback that calls Show again keeps its new
        // completion.
        var completion = _callback;
        _callback = null;
        completion?.Invoke();
    }
}
