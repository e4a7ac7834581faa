using System.Linq;

namespace Quillmere.Core.Sheets;

/// <summary>One row of a data sheet, its cells by column header.</summary>
public sealed class ExcelRow(UberDictionary<string, ExcelCell> rowData, string resourceName)
{
    private static readonly ExcelCell _noCell = new();

    public UberDictionary<string, ExcelCell> Data { get; } = rowData;

    /// <summary>A column that the sheet lacks is reported and reads as an empty cell.</summary>
    public ExcelCell this[string column]
    {
        get
        {
            if (Data.TryGetValue(column, out var cell))
                return cell;

            ErrorSink.Report($"Trying to access cell data for a column [{column}] that wasn't in the sheet: {resourceName}");
            return new ExcelCell("", column);
        }
    }

    /// <summary>The cell of a column that not every sheet has; empty where it is missing.</summary>
    public ExcelCell Optional(string column) => Data.TryGetValue(column, out var cell) ? cell : _noCell;

    public bool HasColumn(string columnHeader) => Data.ContainsKey(columnHeader);

    public override string ToString() =>
        $"({Data.Values.Count(c => c.HasValue)} of {Data.Count} filled)"
            + string.Concat(Data.Select(c => $"[{c.Key.ToUpperInvariant()}: {c.Value}]"));
}
