using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>Which nest and which chest belong to an egg.</summary>
public static partial class EggNestChestMap
{
    [Pending]
    public static void Load() { }
}
