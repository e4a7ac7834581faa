using Quillmere.Boards;
using Quillmere.Interface;

namespace Quillmere.Saves;

// What the player wins for the camp waits there in a file.
public static partial class SaveLoad
{
    /// <summary>A dragon that is a reward lives in no level yet.</summary>
    public static void ProcessRewardObjectForSave(DrawnObject obj) => obj.AsMonster?.m_currentLevelID = "";

    /// <summary>None, after a report, when there is no such kind of thing.</summary>
    public static SaveData_DrawnObject? AddItemToSavedBringHomeRewards(string prefabName)
    {
        if (MatchObjectDefinition.Definitions[prefabName] is not { } kind || DrawnObject.Create_SaveData(kind) is not { } reward)
        {
            GuiManager.ErrorMessage($"The reward \"{prefabName}\" can't be made.");
            return null;
        }

        AddItemToSavedBringHomeRewards(reward);
        return reward;
    }

    public static void AddItemToSavedBringHomeRewards(SaveData_DrawnObject reward)
    {
        var record = HWSaveLoad.LoadBringHomeData() ?? new SaveData_BringHome();
        record.m_drawnObjectsData.Add(reward);
        Component_View_LevelLootWorldButton.CurrentLevelRewardCount = record.m_drawnObjectsData.Count - HWSaveLoad.RewardsInCamp;
        HWSaveLoad.SaveBringHomeData(record);
    }
}
