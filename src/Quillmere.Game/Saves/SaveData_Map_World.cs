using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>Where the player stood on the world map.</summary>
[Pending]
public sealed partial class SaveData_Map_World;
