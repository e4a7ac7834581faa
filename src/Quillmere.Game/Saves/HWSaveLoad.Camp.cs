using System.Linq;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Saves;

// The camp's own numbers, and what waits elsewhere to be dropped there.
public static partial class HWSaveLoad
{
    private static Baggage Baggage => _state.Baggage ??= new Baggage(Load<SaveData_BringHome>(BRING_HOME)?.m_drawnObjectsData ?? []);

    public static void SaveCamp(Level camp) => SaveLevel(camp);

    /// <summary>There is one camp, whatever the id.</summary>
    public static string GetCampStatsFileName(string levelId)
    {
        _ = levelId;
        return HOME_STATS;
    }

    public static void SaveHomeStats(string levelId, SaveData_HomeStats? record) => Save(record, GetCampStatsFileName(levelId));

    public static SaveData_HomeStats? LoadHomeStats(string levelId) => Load<SaveData_HomeStats>(GetCampStatsFileName(levelId));

    /// <summary>In place of all that has waited.</summary>
    public static void SaveBringHomeData(SaveData_BringHome? record)
    {
        if (record is null)
            return;

        _state.Baggage = new Baggage(record.m_drawnObjectsData);
        SaveSoon();
    }

    /// <summary>What the camp will drop at the next visit.</summary>
    public static SaveData_BringHome? LoadBringHomeData() =>
        Baggage.Left is { Count: > 0 } left ? new SaveData_BringHome { m_drawnObjectsData = left } : null;

    public static void ClearBringHomeData() => SaveBringHomeData(new SaveData_BringHome());

    /// <summary>For the camp to drop. They wait on until it is saved with them.</summary>
    public static List<SaveData_DrawnObject> HandRewardsToCamp()
    {
        Baggage.InCamp = Baggage.Waiting.Count;
        return [.. Baggage.Waiting];
    }

    internal static void AddReward(SaveData_DrawnObject reward)
    {
        Baggage.Waiting.Add(reward);
        CountRewards();
        SaveSoon();
    }

    internal static Parcel Send(List<SaveData_DrawnObject> things)
    {
        var parcel = new Parcel(things);
        Baggage.OnTheWay.Add(parcel);
        SaveSoon();
        return parcel;
    }

    internal static bool Forget(Parcel parcel)
    {
        SaveSoon();
        return Baggage.OnTheWay.Remove(parcel);
    }

    /// <summary>The scene goes, and with it whoever was to hand something over.</summary>
    internal static void TakeOverParcels()
    {
        Baggage.TakeOverParcels();
        CountRewards();
    }

    private static void CountRewards() => Component_View_LevelLootWorldButton.CurrentLevelRewardCount = Baggage.LeftCount;

    private static void PutBaggage(bool withCamp)
    {
        if (_state.Baggage is not { } baggage)
            return;

        if (withCamp)
        {
            baggage.Waiting.RemoveRange(0, baggage.InCamp);
            baggage.InCamp = 0;
        }

        List<SaveData_DrawnObject> all = [.. baggage.Waiting.Take(baggage.InCamp), .. baggage.Left];
        Put(BRING_HOME, all.Count > 0 ? Serialize(new SaveData_BringHome { m_drawnObjectsData = all }) : null);
    }
}
