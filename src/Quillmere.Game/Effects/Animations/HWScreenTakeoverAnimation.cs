using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>A scene that fills the screen until the player confirms it.</summary>
public sealed class HWScreenTakeoverAnimation : Component
{
    private Action? _confirmed;

    public void Init(Action? onTutorialConfirmed) => _confirmed = onTutorialConfirmed;

    public void OnTutorialConfirmClicked()
    {
        _confirmed?.Invoke();
        SceneObject.Destroy();
    }
}
