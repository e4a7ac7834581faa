using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Core;

namespace Quillmere.Economy;

/// <summary>A row in the sheet of any shop: a kind of thing, and what it costs.</summary>
public abstract class Ware
{
    public CurrencyID CurrencyType;
    public int BaseCost;
    public List<string> Tags = [];

    /// <summary>What the player gets. Rows without one are left out when their sheet is read.</summary>
    public MatchObjectDefinition ObjectDef = null!;

    /// <summary>A kind that the player has to meet first.</summary>
    public MatchObjectDefinition? RequireDiscoveryOf;

    protected Ware() { }

    protected Ware(ExcelRow row, string costColumn)
    {
        (CurrencyType, BaseCost) = (row["Currency"].Enum<CurrencyID>(), row[costColumn]);
        if (row.Optional("Tag") is { HasValue: true } tags)
            Tags = [.. tags.StringArray() ?? []];
        if (row.Optional("Required Discovery") is not { HasValue: true } required)
            return;

        RequireDiscoveryOf = MatchObjectDefinition.Definitions[required];
        if (RequireDiscoveryOf is null)
            ErrorSink.Report($"Shop data has a bad entry in _Required Discovery_ of: {required}");
    }

    public abstract int GetCurrentCost();

    protected static MatchObjectDefinition FindKind(string name)
    {
        var kind = MatchObjectDefinition.Definitions[name];
        if (kind is null)
            ErrorSink.Report($"A shop wants to sell {name}, but there is no such object.");
        return kind!;
    }
}
