/*
 * Saving gives a fresh record without values, and loading leaves the component unchanged.
 */
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

public sealed partial class EnemySpawnNexus : Component
{
    [Pending]
    public SaveData_EnemyNexus GetSaveDataObject() => new();

    [Pending]
    public void InitFromSaveData(SaveData_EnemyNexus data) { }
}
