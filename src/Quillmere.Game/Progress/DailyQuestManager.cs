using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Asks the player for things and pays for them.</summary>
public sealed partial class DailyQuestManager
{
    /// <param name="forceSpawn">The ship of the quest giver is not there yet.</param>
    [Pending]
    public void OnEnterCamp(bool forceSpawn) { }
}
