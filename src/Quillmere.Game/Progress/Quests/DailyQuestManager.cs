using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>Asks the player for things and pays for them.</summary>
public sealed partial class DailyQuestManager
{
    /// <param name="record">None for a new player.</param>
    [Pending]
    public DailyQuestManager(SaveData_DailyQuest? record) => _ = record;

    /// <param name="forceSpawn">The ship of the quest giver is not there yet.</param>
    [Pending]
    public void OnEnterCamp(bool forceSpawn) { }

    /// <summary>The player wants to see the quest.</summary>
    [Pending]
    public void OnTap() { }

    [Pending]
    public SaveData_DailyQuest? GetSaveDataObject() => null;

    [Pending]
    public bool HasQuest => false;

    [Pending]
    public MatchObjectDefinition? GetRequestedItemDefinition() => null;

    /// <summary>Rivu has come to the camp.</summary>
    [Pending]
    public bool IsEnabled() => false;

    /// <summary>Until her next quest and her next goods.</summary>
    [Pending]
    public TimeSpan GetTimeRemaining() => TimeSpan.Zero;
}
