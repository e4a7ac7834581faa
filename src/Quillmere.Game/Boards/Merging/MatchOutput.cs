using Quillmere.Core;
using Quillmere.Economy;

namespace Quillmere.Boards;

/// <summary>One thing that a merge may give: an object, or whatever a loot table draws.</summary>
public sealed class MatchOutput(string outputPrefabName, RangeI dropAmountRange)
{
    public readonly string m_outputPrefabName = outputPrefabName;

    /// <summary>How many there are when this is a chance output.</summary>
    public readonly RangeI m_dropAmountRange = dropAmountRange;

    private LootTable? _lootTableOutput;

    public string GetOutputName() => m_outputPrefabName;

    /// <summary>A template's name, drawn anew each time if this is a loot table. A template wins over a table of its name.</summary>
    public string GetOutput()
    {
        if (PrefabDB.PrefabExists(m_outputPrefabName))
            return m_outputPrefabName;

        _lootTableOutput ??= LootTable.GetLoot_CreateIfNecessary(m_outputPrefabName);
        return _lootTableOutput.DropPrefab();
    }
}
