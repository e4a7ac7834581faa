using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>Keeps objects for which the board has no room.</summary>
public sealed partial class LootOrb : Component;
