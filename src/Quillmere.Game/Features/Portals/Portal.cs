using System.Linq;
using Quillmere.Boards;
using Quillmere.Progress;

namespace Quillmere.Features.Portals;

public enum PortalQuestType { None, And, Or }

public enum QuestCategory { None, PrefabBase, CategoryBase }

/// <summary>The portal's steps, and the quests that it draws from.</summary>
public sealed class Portal
{
    public const int UsualDragonPower = 300;

    public string PortalID { get; init; } = "";

    public int DragonPowerToUnlock { get; init; } = UsualDragonPower;

    /// <summary>Quests for so many steps below the present one are still drawn.</summary>
    public int PortalQuestLevelRange { get; init; } = 2;

    /// <summary>Seconds for which the doorway shows each part of the quest.</summary>
    public int questItemSwitchTime { get; init; }

    public List<PortalStep> Steps { get; init; } = [];

    /// <summary>The player's record names one by its place here: add new ones at the end.</summary>
    public List<PortalQuest> PortalQuests { get; init; } = [];

    public PortalStep GetStep(int index) => Steps[index];

    public PortalQuest GetQuest(int index) => PortalQuests[index];

    /// <summary>The places of the quests that may be drawn on a step.</summary>
    public IEnumerable<int> QuestsFor(int step) => Enumerable.Range(0, PortalQuests.Count)
        .Where(i => PortalQuests[i].PortalQuestLevel <= step && PortalQuests[i].PortalQuestLevel >= step - PortalQuestLevelRange);
}

/// <summary>What it takes to leave a step: so many claimed quests, and so much dragon power.</summary>
public sealed record PortalStep(int UpgradeItem, int DragonPower);

public sealed record PortalQuest(int PortalQuestLevel, PortalQuestType QuestType, Quest[] Quests, Reward Reward, int SkipCost);

/// <summary>One part of a quest. The kind that it names is its picture, whatever it counts.</summary>
public sealed record Quest(
    QuestCategory Category, GameActionTypeID QuestActionTypeID, string QuestPrefabName, CategoryID QuestCategoryID, int Amount)
{
    /// <summary>Whether the board has something to do it with.</summary>
    public bool IsAtHand() => QuestActionTypeID != GameActionTypeID.Create && Category switch
    {
        QuestCategory.PrefabBase => DrawnObjectCalculator.CheckIsInLevel(QuestPrefabName),
        QuestCategory.CategoryBase => DrawnObjectCalculator.CheckCategoryIsInLevel(QuestCategoryID),
        _ => false,
    };
}

public sealed record Reward(string PrefabName, int Amount = 1);
