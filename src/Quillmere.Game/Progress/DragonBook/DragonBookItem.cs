namespace Quillmere.Progress;

/// <summary>An egg or a dragon of the camp, as the book has it.</summary>
public sealed class DragonBookItem
{
    public ulong guid;
    public Type type;
    public string breedId = "";

    /// <summary>The name that a dragon was given, if any; of an egg, that of its kind.</summary>
    public string name = "";

    public string prefab = "";
    public int level;
    public int dragonPower;

    /// <summary>Its place in the chain.</summary>
    public int order;

    /// <summary>As it was when the entry was last shown.</summary>
    public MergeInfo merge;

    public enum Type { Egg, Dragon }

    public enum MergeInfo { None, Merge3, Merge5 }
}
