using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>Now and then a purple star falls in place of a usual one.</summary>
public static partial class PurpleStarManager
{
    [Pending]
    public static bool CanCreatePurpleStar() => false;
}
