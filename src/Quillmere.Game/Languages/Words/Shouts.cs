using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Languages;

/// <summary>Short lines that creatures call out.</summary>
public static partial class Shouts
{
    [Pending]
    public static void LoadShouts() { }

    /// <summary>A random line over the one who says it.</summary>
    [Pending]
    public static void Shout(ShoutCategoryID category, ShoutPrefabID prefabID, DrawnObject aboveObject) { }
}
