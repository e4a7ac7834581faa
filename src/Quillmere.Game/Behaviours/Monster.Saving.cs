/*
 * Carries a dragon's first name into its save record and back; no other field is set.
 */
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

public partial class Monster
{
    [Pending]
    public SaveData_Monster GetMonsterSaveDataObject() => new() { m_name = FirstName };

    [Pending]
    public void InitMonsterFromSaveData(SaveData_Monster data) => FirstName = data.m_name;
}
