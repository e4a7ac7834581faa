using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>The button over a board object that asks before it is tapped.</summary>
public sealed partial class Component_ConfirmButton : Component
{
    public DrawnObject? forObject { get; set; }

    public void Clicked()
    {
        forObject.OrNone()?.ConfirmedTap();
        SceneObject.Destroy();
    }

    public void OnHide() => SceneObject.Destroy();

    /// <summary>A tap anywhere else is a no.</summary>
    protected override void OnStep()
    {
        if (InputManager.InputJustPressed(KeyInputID.MainAction) && InputManager.View_TouchedObject != SceneObject)
            OnHide();
    }
}
