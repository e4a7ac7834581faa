using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Saves;

// Two files say the same things as the camp: the roster of dragons, and what waits to be taken home. They change only with it.
public static partial class HWSaveLoad
{
    /// <summary>So many of the rewards in the file of what waits to be taken home lie in the camp by now.</summary>
    public static int RewardsInCamp => _state.RewardsInCamp;

    public static void SaveCamp(Level camp) => Save(GetCampSaveObjects(camp));

    /// <summary>Makes a purchase and saves its price with its goods, be they in the camp or on their way there.</summary>
    public static void SavePurchase(Action purchase) => SaveTogether(() =>
    {
        purchase();
        if (Game.InAHomeArea && !Game.IsChangingScenes)
            SaveCamp(Game.Instance!.CurrentLevel!);
        else
            SaveEssentials();
    });

    /// <summary>There is one camp, whatever the id.</summary>
    public static string GetCampStatsFileName(string levelId)
    {
        _ = levelId;
        return HOME_STATS;
    }

    public static void SaveHomeStats(string levelId, SaveData_HomeStats? record) => Save(record, GetCampStatsFileName(levelId));

    public static SaveData_HomeStats? LoadHomeStats(string levelId) => Load<SaveData_HomeStats>(GetCampStatsFileName(levelId));

    public static void SaveBringHomeData(SaveData_BringHome? record) => Save(record, BRING_HOME);

    public static SaveData_BringHome? LoadBringHomeData() => Load<SaveData_BringHome>(BRING_HOME);

    public static void ClearBringHomeData()
    {
        _state.RewardsInCamp = 0;
        ClearGameData(BRING_HOME);
    }

    /// <summary>
    /// What waits to be taken home, for the camp to drop. It leaves its file with the next save of the camp, and never before.
    /// </summary>
    public static List<SaveData_DrawnObject> HandRewardsToCamp()
    {
        var rewards = LoadBringHomeData()?.m_drawnObjectsData ?? [];
        _state.RewardsInCamp = rewards.Count;
        return rewards;
    }

    private static Dictionary<string, IBinarySerialization?> GetCampSaveObjects(Level camp)
    {
        var records = GetEssentialSaveObjects();
        AddLevel(records, camp);
        Add(records, HOME_STATS, camp.GetHomeStatsSaveDataObject);
        return records;
    }

    private static void KeepInStepWithCamp(OrderedDictionary<string, byte[]?> files)
    {
        if (Game.Instance?.CurrentLevel is not { Data.IsAHomeArea: true } camp)
            return;

        if (!files.ContainsKey(camp.ID))
        {
            files.Remove(MONSTERS); // ahead of the camp, it would keep a dragon beside the eggs that it hatched from
            if (files.ContainsKey(PLAYER))
                camp.SaveSoon(); // with what was just paid for, and without the coins that were collected
            return;
        }

        if (_state.RewardsInCamp == 0)
            return;

        var waiting = LoadBringHomeData() ?? new SaveData_BringHome();
        waiting.m_drawnObjectsData.RemoveRange(0, Math.Min(_state.RewardsInCamp, waiting.m_drawnObjectsData.Count));
        files[BRING_HOME] = waiting.m_drawnObjectsData.Count > 0 ? Serialize(waiting) : null;
        _state.RewardsInCamp = 0;
    }
}
