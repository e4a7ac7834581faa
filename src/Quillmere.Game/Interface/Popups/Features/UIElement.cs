using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>A part of the interface of the feature modules that is opened and closed.</summary>
public abstract class UIElement : Component
{
    public virtual bool IsActive => SceneObject.IsActiveInScene;

    public virtual void Open() => SceneObject.Active = true;

    public virtual void Close() => SceneObject.Active = false;
}
