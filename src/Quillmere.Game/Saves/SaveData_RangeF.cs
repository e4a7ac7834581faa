/*
 * Stores the two bounds behind a format number: 4 bytes for the number and 4 for each float make
 * the 12.
 */
using Quillmere.Interface;

namespace Quillmere.Saves;

/// <summary>An interval of floats in a save file; 12 bytes.</summary>
public sealed class SaveData_RangeF
{
    public const int Format = 1;

    public float m_min;
    public float m_max;

    public SaveData_RangeF() { }

    public SaveData_RangeF(HWBinaryReader r) => Read(r);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_min);
        w.Write(m_max);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.Read<int>();
        // Only numbers below 1 are refused, with a message; both bounds then keep their values,
        // which are zero in a new record.
        if (format < 1)
        {
            GuiManager.ErrorMessage($"Unsupported save format ({format}) when loading: {nameof(SaveData_RangeF)}");
            return;
        }

        m_min = r.Read<float>();
        m_max = r.Read<float>();
    }
}
