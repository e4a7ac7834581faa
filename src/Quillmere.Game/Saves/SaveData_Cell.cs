namespace Quillmere.Saves;

/// <summary>One cell of a saved board.</summary>
public sealed partial class SaveData_Cell
{
    public int m_xIndex;
    public int m_yIndex;
    public bool m_exists_deathComponent;
    public SaveData_DeathComponent? m_deathSaveData;

    // A cell that waits for a key object.
    public bool m_isKeyhole;
    public bool m_isUnlocked;
    public string m_keyedFogGroupIdName = "";
    public string m_keyObjectPrefabName = "";
}
