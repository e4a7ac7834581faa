namespace Quillmere.Saves;

/// <summary>How far a goal has come.</summary>
public sealed partial class SaveData_Goal
{
    public string m_localID = "";
    public int m_timesDoneSoFar;
    public bool m_completed;
    public bool m_everViewed;
}
