using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>One thing to achieve in a level or camp. It earns a star, or lifts a piece of fog.</summary>
public sealed class Goal
{
    public GameActionTypeID GoalType;
    public GoalChainID ChainID = GoalChainID.NONE;

    /// <summary>The player can pay this to complete the goal; not offered when it is 0.</summary>
    public int SkipCostGems = -1;

    public int OverrideStarRewardIndex;

    /// <summary>From 1.</summary>
    public int ChainQuestNumber;

    public int TimesToComplete = 1;
    public int TimesDoneSoFar;
    public bool m_completed;
    public bool EverViewed;
    public string LevelID = "";
    public string m_locKey_text = "";
    public string m_locKey_helpText = "";
    public string LocalID = "";

    /// <summary>The fog that the goal lifts.</summary>
    public FogGroupID FogGroup;

    public string m_countLabelText = "";
    public string PrefabName = "";
    public CategoryID TargetCategory;
    public string IconPrefabName = "";

    public bool Complete => m_completed;

    public bool IsFogGoal => FogGroup != FogGroupID.NONE;

    [Pending]
    public string Text => "";

    [Pending]
    public void SetSatisfactionCount(int numberComplete) { }

    [Pending]
    public void UpdateCountText() { }

    [Pending]
    public void TryComplete() { }

    [Pending]
    public SaveData_Goal GetSaveDataObject() => new();

    [Pending]
    public void InitFromSaveData(SaveData_Goal data) { }
}
