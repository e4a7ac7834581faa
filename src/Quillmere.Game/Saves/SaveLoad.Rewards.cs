using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Flow;
using Quillmere.Progress;

namespace Quillmere.Saves;

// What the player wins for the camp waits there in a file.
public static partial class SaveLoad
{
    /// <summary>A dragon that is a reward lives in no level yet.</summary>
    public static void ProcessRewardObjectForSave(DrawnObject obj) => obj.AsMonster?.m_currentLevelID = "";

    /// <summary>None, after a report, when there is no such kind of thing.</summary>
    public static SaveData_DrawnObject? AddItemToSavedBringHomeRewards(string prefabName)
    {
        if (MatchObjectDefinition.Definitions[prefabName] is not { } kind || MakeForTheCamp(kind) is not { } reward)
        {
            ErrorSink.Report($"The reward \"{prefabName}\" can't be made.");
            return null;
        }

        AddItemToSavedBringHomeRewards(reward);
        return reward;
    }

    public static void AddItemToSavedBringHomeRewards(SaveData_DrawnObject reward) => HWSaveLoad.AddReward(reward);

    /// <summary>Things that somebody will make and hand over in a moment, and who then calls <see cref="Parcel.Arrive"/>.</summary>
    public static Parcel Send(IEnumerable<MatchObjectDefinition> kinds) =>
        Send([.. kinds.Select(MakeUncounted).OfType<SaveData_DrawnObject>()]);

    public static Parcel Send(List<SaveData_DrawnObject> things) => HWSaveLoad.Send(things);

    /// <summary>It counts for the goals of the camp, but not for those of another level.</summary>
    private static SaveData_DrawnObject? MakeForTheCamp(MatchObjectDefinition kind) =>
        Game.InAwayLevel ? MakeUncounted(kind) : DrawnObject.Create_SaveData(kind);

    /// <summary>It stands on the board for a moment, which must neither count for a goal nor win the level.</summary>
    internal static SaveData_DrawnObject? MakeUncounted(MatchObjectDefinition kind)
    {
        GoalManager.DisableGoalProgression();
        var reward = DrawnObject.Create_SaveData(kind);
        GoalManager.EnableGoalProgression();
        return reward;
    }
}
