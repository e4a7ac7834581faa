using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Saves;

// What the player wins for the camp waits there in a file.
public static partial class SaveLoad
{
    /// <summary>A dragon that is a reward lives in no level yet.</summary>
    [Pending]
    public static void ProcessRewardObjectForSave(DrawnObject obj) { }
}
