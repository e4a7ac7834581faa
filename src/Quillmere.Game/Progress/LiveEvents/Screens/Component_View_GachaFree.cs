using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Shows a mark while the smallest chest is free.</summary>
public sealed class Component_View_GachaFree : Component
{
    public SceneObject GachaFreeUIContainer = null!;

    protected override void OnStep() => GachaFreeUIContainer.Active = HWGachaManager.IsGachaFree();
}
