using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Lets merges drop things into the egg bank.</summary>
public static partial class HWEggBankItemDropManager
{
    [Pending]
    public static void Init() { }

    [Pending]
    public static List<HWEggBankMysteryEggLootData> MysteryEggLoots => [];
}
