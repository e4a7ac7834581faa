namespace Quillmere.Saves;

/// <summary>Dead land in a save file.</summary>
public sealed partial class SaveData_DeathComponent
{
    public int m_deadLevel;
    public int m_HP_Target;
    public int m_maxHP;
    public int m_revivalPoints;
    public float m_revivalPointsMultiplier;
}
