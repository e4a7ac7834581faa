using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The button over a board object that asks before it is tapped. A tap anywhere else is a no.</summary>
public sealed class Component_ConfirmButton : Component
{
    public DrawnObject? forObject { get; set; }

    public void Clicked()
    {
        forObject.OrNone()?.ConfirmedTap();
        SceneObject.Destroy();
    }

    public void OnHide() => SceneObject.Destroy();

    protected override void OnCreate() => Get<Component_View_CloseWithExternalTap>()?.Event_ToCallWhenHideIsActivated = OnHide;

    protected override void OnDestroy() => Get<Component_View_CloseWithExternalTap>()?.Event_ToCallWhenHideIsActivated = null;
}
