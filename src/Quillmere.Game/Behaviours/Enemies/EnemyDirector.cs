using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>Sends the enemies of a level in waves.</summary>
public sealed partial class EnemyDirector : Singleton<EnemyDirector>
{
    [Pending]
    public SaveData_EnemyDirector GetSaveDataObject() => new();

    [Pending]
    public void InitFromSaveData(SaveData_EnemyDirector data) { }
}
