namespace Quillmere.Saves;

/// <summary>A point in time in a save file.</summary>
public sealed class SaveData_TimeStamp
{
    public ulong m_timestamp;
}
