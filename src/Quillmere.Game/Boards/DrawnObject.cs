using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>One object on a board, or shown as an icon.</summary>
public class DrawnObject : Component
{
    [Pending]
    public bool HasCategory(CategoryID category) => false;
}
