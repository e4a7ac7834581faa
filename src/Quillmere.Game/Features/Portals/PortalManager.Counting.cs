/*
 * Counts what the player does and has towards the parts of the active portal quest. Three
 * overloads of UpdateActiveQuest report an action and add one to each fitting part through Count;
 * the one that takes a new object counts the board's things and assigns the total. Both ways end
 * in UpdateQuest, which limits the number, saves it and works out QuestComplete again. Progress is
 * held in Record.LastQuestAmount, in the same order as the quest's parts.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Progress;

namespace Quillmere.Features.Portals;

// What the goals pass on, in every level.
public sealed partial class PortalManager
{
    /// <summary>None before the first quest is drawn, and when the portal is complete.</summary>
    private Quest[] Counted => Record.LastQuestAmount is null || IsPortalComplete() ? [] : ActiveQuest.Quests;

    public void UpdateActiveQuest(GameActionTypeID actionType, string prefabName) =>
        Count(actionType, prefabName, static (part, name) => part.Category == QuestCategory.PrefabBase && part.QuestPrefabName == name);

    /// <summary>
    /// ANY takes whatever object comes, without asking for its categories.
    /// </summary>
    public void UpdateActiveQuest(GameActionTypeID actionType, DrawnObject targetObject) =>
        Count(actionType, targetObject, static (part, thing) => part.Category == QuestCategory.CategoryBase
            && (part.QuestCategoryID == CategoryID.ANY || thing.HasCategory(part.QuestCategoryID)));

    /// <summary>
    /// The action alone decides here; the 0 is a filler that the test ignores.
    /// </summary>
    public void UpdateActiveQuest(GameActionTypeID actionType) => Count(actionType, 0, static (_, _) => true);

    /// <summary>Counts anew for the first part that asks to have such things.</summary>
    public void UpdateActiveQuest(DrawnObject newObject, IReadOnlyList<DrawnObject> objectsOfItsKind)
    {
        var parts = Counted;
        for (var i = 0; i < parts.Length; i++)
        {
            if (!AsksToHave(parts[i], newObject))
                continue;

            var things = objectsOfItsKind;
            // A category part counts the whole category, so the list of the new object's own kind
            // is replaced.
            if (parts[i].Category == QuestCategory.CategoryBase)
                things = DrawnObject.CategoryObjects.TryGetValue(parts[i].QuestCategoryID, out var listed) ? listed : null;
            if (things is null)
                ErrorSink.Report($"PortalManager Checking goal {parts[i]} for targetCategory {parts[i].QuestCategoryID} which the "
                    + $"new object {newObject} has, but DrawnObject.CateogryObjects doesn't have a list of those category objects!");
            else
                UpdateQuest(i, things.Count(IsAwake), assign: true);
            return;
        }
    }

    public void UpdateQuest(int index, int count, bool assign)
    {
        if (Record.LastQuestAmount is not { } progress)
            return;

        // The sum is made as a long so that it can't overflow before it is limited. With an Amount
        // of 5 and 4 done, adding 3 gives 7 and is kept as 5; assigning 2 brings it down to 2.
        progress[index] = (int)Math.Clamp(assign ? count : (long)progress[index] + count, 0, ActiveQuest.Quests[index].Amount);
        SaveData();
        QuestComplete = CheckQuestsComplete();
    }

    public bool CheckQuestsComplete()
    {
        if (Record.LastQuestAmount is not { } progress || !HasPortal())
            return false;

        var done = 0;
        for (var i = 0; i < progress.Length; i++)
            if (progress[i] >= ActiveQuest.Quests[i].Amount)
                done++;
        // With two parts and one done, And is false and Or is true. A type other than And needs
        // just one part.
        return ActiveQuest.QuestType == PortalQuestType.And ? done == progress.Length : done > 0;
    }

    /// <summary>Finishes the quest.</summary>
    public void QuestCheat()
    {
        // Without progress the length is null, the comparison is false and nothing runs.
        for (var i = 0; HasPortal() && i < Record.LastQuestAmount?.Length; i++)
            UpdateQuest(i, ActiveQuest.Quests[i].Amount, assign: true);
    }

    private static bool IsAwake(DrawnObject thing) => thing is { Dead: false, IsIcon: false, State: not MatchStateID.Keyhole };

    private static bool AsksToHave(Quest part, DrawnObject thing) => part.QuestActionTypeID == GameActionTypeID.Have && part.Category switch
    {
        QuestCategory.PrefabBase => part.QuestPrefabName == thing.Definition.PrefabName,
        QuestCategory.CategoryBase => part.QuestCategoryID != CategoryID.NONE && thing.HasCategory(part.QuestCategoryID),
        _ => false,
    };

    private void Count<T>(GameActionTypeID actionType, T subject, Func<Quest, T, bool> fits)
    {
        var parts = Counted;
        for (var i = 0; i < parts.Length; i++)
            if (parts[i].QuestActionTypeID == actionType && fits(parts[i], subject))
                UpdateQuest(i, 1, assign: false);
    }
}
