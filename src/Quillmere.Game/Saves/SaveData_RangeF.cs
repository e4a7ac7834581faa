namespace Quillmere.Saves;

/// <summary>An interval of floats in a save file.</summary>
public sealed class SaveData_RangeF
{
    public float m_min;
    public float m_max;
}
