namespace Quillmere.Saves;

/// <summary>How the player fared in one live event.</summary>
public sealed partial class SaveData_Event
{
    public string m_eventId = "";

    /// <summary>Event currency.</summary>
    public int m_eventProgress;
}
