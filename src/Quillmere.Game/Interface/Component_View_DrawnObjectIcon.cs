using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The place in the interface where a board object is shown as an icon.</summary>
public sealed partial class Component_View_DrawnObjectIcon : Component
{
    public DrawnObject? DrawnObj { get; private set; }

    public bool HasDrawnObject => DrawnObj.IsAlive();

    public string PrefabNameOfDrawnObject => DrawnObj.OrNone()?.Definition?.PrefabName ?? "";

    /// <summary>Takes an icon in, in place of the one that it had.</summary>
    [Pending]
    public void AttachDrawnObject(DrawnObject drawnObject, bool alignToBottom, RenderQueueModifierID renderQueueModifier = RenderQueueModifierID.FRONT) => DrawnObj = drawnObject;

    [Pending]
    public void SetIconScale(float scale) { }

    [Pending]
    public void Punch() { }
}
