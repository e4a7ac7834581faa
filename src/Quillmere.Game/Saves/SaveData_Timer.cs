/*
 * Stores a countdown as format, time left, original time and a flag, which is 4 + 4 + 4 + 1 = 13
 * bytes; a range adds its own 12.
 */
using Quillmere.Interface;

namespace Quillmere.Saves;

/// <summary>A countdown in a save file; 13 bytes, or 25 with a range.</summary>
public sealed class SaveData_Timer
{
    public const int Format = 1;

    /// <summary>May be below zero.</summary>
    public float m_timeLeft;

    public float m_originalTime;
    /// <summary>
    /// Decides alone whether a range is written, so it must be true only while m_timeRange is set.
    /// </summary>
    public bool m_exists_timeRange;
    public SaveData_RangeF? m_timeRange;

    public SaveData_Timer() { }

    public SaveData_Timer(HWBinaryReader r) => Read(r);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_timeLeft);
        w.Write(m_originalTime);
        w.Write(m_exists_timeRange);
        if (m_exists_timeRange)
            m_timeRange!.Write(w);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.Read<int>();
        // A refused format leaves the fields as they were, and the rest of the record stays
        // unread.
        if (format < 1)
        {
            GuiManager.ErrorMessage($"Unsupported save format ({format}) when loading: {nameof(SaveData_Timer)}");
            return;
        }

        m_timeLeft = r.Read<float>();
        m_originalTime = r.Read<float>();
        m_exists_timeRange = r.Read<bool>();
        // Without the flag no range bytes follow, and m_timeRange isn't touched.
        if (m_exists_timeRange)
            m_timeRange = new SaveData_RangeF(r);
    }
}
