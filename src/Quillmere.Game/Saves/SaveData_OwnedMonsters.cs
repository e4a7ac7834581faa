using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>The dragons that the player has.</summary>
[Pending]
public sealed partial class SaveData_OwnedMonsters;
