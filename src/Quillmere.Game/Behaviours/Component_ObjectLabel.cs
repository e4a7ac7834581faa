using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>A text over a board object.</summary>
public sealed partial class Component_ObjectLabel : Component
{
    /// <summary>Hangs a text, or the text of a term, over an object.</summary>
    [Pending]
    public static Component_ObjectLabel Create(DrawnObject owner, string text) => owner.SceneObject.Add<Component_ObjectLabel>();

    [Pending]
    public void SetLabel(string text) { }
}
