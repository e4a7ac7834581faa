using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>A screen that closes itself, through its transition if it has one.</summary>
public abstract class ClosingDialog : Component
{
    public void Hide()
    {
        if (Get<Component_View_UITransition>() is { } transition)
            transition.Hide();
        else
            SceneObject.Active = false;
    }

    protected void FadeIn() => Get<Component_View_UITransition>()?.Show();
}
