using Quillmere.Engine;

namespace Quillmere.Behaviours;

public partial class Monster
{
    /// <summary>The templates of the three best dragons of the level; empty where there are fewer.</summary>
    [Pending]
    public static void SetBestDragons(out string first, out string second, out string third) => first = second = third = "";
}
