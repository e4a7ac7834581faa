using System.Globalization;
using System.Linq;
using System.Text;

namespace Quillmere.Engine.Content;

/// <summary>For the content check: what the game would pass over in silence when it reads a sheet or a table of texts.</summary>
internal static class TableCheck
{
    /// <summary>It leaves out the last columns where none of them has anything in it.</summary>
    private const int RowsThatExcelSavesTogether = 16;

    /// <exception cref="FormatException">It is no sheet; the message names the line.</exception>
    public static List<(int Line, string Mistake)> ReadSheet(string text)
    {
        var mistakes = Read(text, out var rows);
        if (mistakes.Count > 0)
            return mistakes;

        SheetPacker.Pack(text);

        // Among names there may be one that begins with a digit, "3-coins" say.
        return
        [
            .. from column in rows[0].Cells.Index()
               where !string.IsNullOrWhiteSpace(column.Item)
               let cells = rows.Skip(1).Select(row => (row.Line, Text: row.Cells.ElementAtOrDefault(column.Index) ?? "")).ToList()
               where cells.Exists(cell => IsNumber(cell.Text)) || !cells.Exists(cell => char.IsLetter(cell.Text.FirstOrDefault()))
               from cell in cells
               where BeginsWithDigit(cell.Text) && !IsNumber(cell.Text)
               select (cell.Line, $"\"{cell.Text}\" in \"{column.Item}\" is no number."),
        ];
    }

    /// <exception cref="FormatException">It is no table; the message names the line.</exception>
    public static List<(int Line, string Mistake)> ReadTexts(string text)
    {
        // Some programs save a question mark for each letter that their code page lacks.
        if (Ascii.IsValid(text) && text.Contains("??", StringComparison.Ordinal))
            return [(0, "It is not saved as UTF-8, and its Persian is lost.")];

        var mistakes = Read(text, out var rows);
        if (mistakes.Count == 0 && !(rows.Count > 0 && rows[0].Cells.Contains("English") && rows[0].Cells.Contains("Persian")))
            mistakes.Add((1, "There must be a column \"English\" and a column \"Persian\"."));
        return mistakes;
    }

    private static List<(int Line, string Mistake)> Read(string text, out List<CsvRow> rows)
    {
        rows = [];
        if (text.Contains('\uFFFD', StringComparison.Ordinal)) // stands for bytes that are none
            return [(0, "It is not saved as UTF-8.")];
        if (text.Split('\n', 2)[0] is var first && first.AsSpan().ContainsAny(';', '\t') && !first.Contains(',', StringComparison.Ordinal))
            return [(1, "There must be commas between the cells.")];

        rows = Csv.Read(text);
        var headers = rows.Count == 0 ? [] : rows[0].Cells;
        var misfits = (from block in rows.Chunk(RowsThatExcelSavesTogether)
                       let width = block[0].Cells.Length
                       where block.Length == 1 || width >= headers.Length || !Array.TrueForAll(block, row => row.Cells.Length == width)
                       from row in block
                       where !Fits(row.Cells, headers)
                       select row).ToList();
        return misfits.Count > 1 && !rows.Skip(1).Any(row => Fits(row.Cells, headers))
            ? [(1, $"There are {headers.Length} headers, but no row has as many cells.")]
            : misfits.ConvertAll(row => (row.Line, $"The row has {row.Cells.Length} cells, but there are {headers.Length} headers."));
    }

    /// <summary>Only notes may be missing, which have no header, and rows that are empty count for nothing.</summary>
    private static bool Fits(string[] cells, string[] headers) =>
        (cells.Length <= headers.Length && headers.Skip(cells.Length).All(string.IsNullOrWhiteSpace))
        || Array.TrueForAll(cells, static cell => cell.Length == 0);

    private static bool BeginsWithDigit(string cell) => cell.AsSpan().TrimStart(" +-.") is [var first, ..] && char.IsDigit(first);

    /// <summary>Or several between commas, in the digits that the game reads.</summary>
    private static bool IsNumber(string cell) =>
        cell.Split(',').All(static part => double.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out _));
}
