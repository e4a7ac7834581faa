/*
 * Pairs handing out a home's save record with taking such a record back.
 */
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

public sealed partial class Component_MonsterHome
{
    [Pending]
    public SaveData_MonsterHome GetSaveDataObject() => new();

    [Pending]
    public void InitFromSaveData(SaveData_MonsterHome data) { }
}
