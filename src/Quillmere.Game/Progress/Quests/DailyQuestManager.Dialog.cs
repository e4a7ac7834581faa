using Quillmere.Engine;

namespace Quillmere.Progress;

// What the dialog of the quest reads and calls.
public sealed partial class DailyQuestManager
{
    /// <summary>None when the quest names a kind that does not exist.</summary>
    [Pending]
    public QuestSheet? GetQuestSheet() => null;

    [Pending]
    public void OnQuestPopupOpen() { }

    /// <summary>Also hides the dialog.</summary>
    [Pending]
    public void CollectAvailableItemsFromCamp() { }

    /// <summary>Also hides the dialog.</summary>
    [Pending]
    public void CompleteQuest() { }
}
