using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Reads the breeds of the dragon book.</summary>
public static partial class DragonBreedLoader
{
    [Pending]
    public static List<DragonBreed> Load(params string[] sheets) => [];
}
