namespace Quillmere.Progress;

/// <summary>What the dragon book is made of.</summary>
public static class GameData
{
    private static List<DragonBreed> _breeds = [];

    public static List<DragonBreed> breeds { get => _breeds; set => _breeds = value; }

    internal static void Reset() => _breeds = [];
}
