using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>What the player has and how far they have come, apart from the levels.</summary>
public sealed partial class SaveData_PlayerData
{
    public SaveData_DailyQuest? m_dailyQuestData;

    /// <summary>How the player fared in each live event.</summary>
    public List<SaveData_Event> eventsData = [];

    [Pending]
    public void InitGameWithLoadedPlayerData(bool isLogined) { }
}
