using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>What the player has and how far they have come, apart from the levels.</summary>
public sealed partial class SaveData_PlayerData : IBinarySerialization
{
    public SaveData_DailyQuest? m_dailyQuestData;

    /// <summary>How the player fared in each live event.</summary>
    public List<SaveData_Event> eventsData = [];

    /// <summary>None leaves the file as it is.</summary>
    [Pending]
    public static SaveData_PlayerData? GetSaveDataObject() => null;

    [Pending]
    public void Write(HWBinaryWriter w) { }

    [Pending]
    public void Read(HWBinaryReader r) { }

    [Pending]
    public void InitGameWithLoadedPlayerData(bool isLogined) { }
}
