using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>A place from which enemies come.</summary>
public sealed partial class EnemySpawnNexus : Component
{
    /// <param name="owner">The thing on the board.</param>
    /// <param name="rivedirPrefab">Who comes.</param>
    [Pending]
    public void InitRivedirType_NoPositionChange(DrawnObject owner, string rivedirPrefab) { }

    [Pending]
    public SaveData_EnemyNexus GetSaveDataObject() => new();

    [Pending]
    public void InitFromSaveData(SaveData_EnemyNexus data) { }
}
