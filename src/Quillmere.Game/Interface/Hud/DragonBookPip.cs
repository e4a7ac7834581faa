using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The button of the dragon book, with the number of merges that it could make now.</summary>
public static partial class DragonBookPip
{
    [Pending]
    public static void TryUpdateDragonBookPIP(DrawnObject obj) { }

    [Pending]
    public static bool ShouldDragonBookButtonBeVisible => false;

    [Pending]
    public static void ForceUpdatePIPCount() { }
}
