namespace Quillmere.Saves;

/// <summary>A countdown in a save file.</summary>
public sealed class SaveData_Timer
{
    /// <summary>May be below zero.</summary>
    public float m_timeLeft;

    public float m_originalTime;
    public bool m_exists_timeRange;
    public SaveData_RangeF? m_timeRange;
}
