namespace Quillmere.Saves;

/// <summary>What an object holds, in a save file.</summary>
public sealed partial class SaveData_LootBundle
{
    public List<string>? m_lootPrefabNames;
    public List<SaveData_DrawnObject>? m_instanceLoot;
}
