using System.Linq;
using System.Text;

namespace Quillmere.Engine.Content;

/// <summary>
/// Turns a sheet as people edit it into the form that the game's sheet reader takes: the column count, the headers, then "ROW:" and the
/// cells of each row, one a line. Columns without a header are for notes; empty rows are left out.
/// </summary>
public static class SheetPacker
{
    /// <exception cref="FormatException">
    /// The text is no table, or a cell stands outside its columns; the message names the line.
    /// </exception>
    public static string Pack(string csv)
    {
        var rows = Csv.Read(csv);
        if (rows.Count == 0)
            throw new FormatException("Line 1: the sheet has no headers.");

        var columns = Enumerable.Range(0, rows[0].Cells.Length).Where(c => rows[0].Cells[c].Trim().Length > 0).ToArray();
        if (columns.GroupBy(c => rows[0].Cells[c].Trim()).FirstOrDefault(g => g.Count() > 1) is { } twice)
            throw new FormatException($"Line 1: two columns are named \"{twice.Key}\".");

        var text = new StringBuilder($"Num Columns: {columns.Length}\n");
        foreach (var column in columns)
            text.Append(rows[0].Cells[column].Trim().ReplaceLineEndings(" ")).Append('\n');

        foreach (var (line, cells) in rows.Skip(1))
        {
            if (cells.Length > rows[0].Cells.Length && cells.Skip(rows[0].Cells.Length).Any(c => c.Length > 0))
                throw new FormatException($"Line {line}: the row has {cells.Length} cells, but there are {rows[0].Cells.Length} headers.");
            if (columns.All(c => c >= cells.Length || cells[c].Length == 0))
                continue;

            text.Append("ROW:\n");
            var empty = 0;
            foreach (var column in columns)
            {
                var cell = column < cells.Length ? cells[column] : "";
                if (cell.Length == 0)
                {
                    empty++;
                    continue;
                }

                PackEmpty(ref empty, text);
                PackCell(cell, text);
            }

            PackEmpty(ref empty, text);
        }

        return text.ToString();
    }

    private static void PackEmpty(ref int count, StringBuilder text)
    {
        if (count > 0)
            text.Append("e:").Append(count).Append('\n');
        count = 0;
    }

    /// <summary>
    /// The reader trims a plain cell, and drops the last character of one that is spread over lines: hence the full stop.
    /// </summary>
    private static void PackCell(string cell, StringBuilder text)
    {
        if (cell.Contains('\n', StringComparison.Ordinal) || cell.Trim() != cell)
            text.Append("m:").Append(cell.Count(c => c == '\n') + 1).Append('\n').Append(cell).Append(".\n");
        else
            text.Append("s:").Append(cell).Append('\n');
    }
}
