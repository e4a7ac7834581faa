using Quillmere.Economy;

namespace Quillmere.Boards;

// What an object holds.
public partial class DrawnObject
{
    public LootBundle? m_customLootBundle { get; set; }

    /// <summary>Made empty when first asked for.</summary>
    public LootBundle CustomLootBundle
    {
        get => m_customLootBundle ??= new LootBundle();
        set => m_customLootBundle = value;
    }

    public bool HasCustomLoot => m_customLootBundle is { HasLoot: true };
}
