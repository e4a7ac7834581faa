using Quillmere.Core;

namespace Quillmere.Progress;

/// <summary>Something that the mystery egg of a full bank may hold.</summary>
public sealed class HWEggBankMysteryEggLootData
{
    public string saveId = "";
    public string prefabId = "";
    public int weight;
    public RangeI rangeDrop = new(1, 1);
}
