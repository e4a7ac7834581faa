using Quillmere.Boards;
using Quillmere.Engine;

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

    /// <summary>The player tapped elsewhere.</summary>
    public void OnHide() => SceneObject.Destroy();
}
