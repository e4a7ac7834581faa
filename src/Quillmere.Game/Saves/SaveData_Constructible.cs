namespace Quillmere.Saves;

/// <summary>A building site in a save file.</summary>
public sealed partial class SaveData_Constructible
{
    /// <summary>What is being built.</summary>
    public string m_targetPrefabName = "";

    public SaveData_Timer m_timeLeft = new();

    /// <summary>In gems.</summary>
    public int m_speedUpCost;
}
