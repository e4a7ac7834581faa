/*
 * Turns one line of text into an ExcelRow, so that tests can build sheet-driven definitions
 * without a sheet.
 */
using System.Linq;
using Quillmere.Core;
using Quillmere.Core.Sheets;

namespace Quillmere.Tests.Boards;

/// <summary>Writes a row of a sheet as "Column=value; Other column=value".</summary>
internal static class SheetRow
{
    public static ExcelRow Of(string cells)
    {
        var data = new UberDictionary<string, ExcelCell>("row", nameof(SheetRow));
        // "On Tap: Create=Stone" becomes column "On Tap: Create" with value "Stone"; a cell
        // without "=" throws.
        foreach (var (column, value) in cells.Split("; ").Select(cell => cell.Split('=')).Select(pair => (pair[0], pair[1])))
            data.Add(column, new ExcelCell(value, column));
        return new ExcelRow(data, "test");
    }
}
