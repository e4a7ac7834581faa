/*
 * Converts between comma-separated text and rows of cells. Read handles one cell in each turn of
 * its outer loop: a comma leads on to the next cell and anything else ends the row, so the
 * collected cells and the row's first line carry over between turns. Write quotes just the cells
 * that need it.
 */
using System.Text;

namespace Quillmere.Engine.Content;

/// <summary>Tables as spreadsheets save them: commas between cells, quotes around a cell that holds commas, quotes or line ends.</summary>
public static class Csv
{
    /// <exception cref="FormatException">A quote is not closed or stands inside an unquoted cell; the message names the line.</exception>
    public static List<CsvRow> Read(string text)
    {
        var rows = new List<CsvRow>();
        var cells = new List<string>();
        var cell = new StringBuilder();
        var (line, firstLine) = (1, 1);
        // A byte order mark would otherwise become part of the first header.
        var i = text.StartsWith('\uFEFF') ? 1 : 0;
        while (i < text.Length)
        {
            if (text[i] == '"')
            {
                var opened = line;
                for (i++; ; i++)
                {
                    if (i >= text.Length)
                        throw new FormatException($"Line {opened}: a quote is not closed.");
                    // A doubled quote leaves i on its second character, which is appended below,
                    // so "a""b" gives a"b. A single quote ends the cell with i just behind it.
                    if (text[i] == '"' && (++i >= text.Length || text[i] != '"'))
                        break;
                    if (text[i] == '\n')
                        line++;
                    // Line ends inside a cell thus come out as \n, even from text saved with \r\n.
                    if (text[i] != '\r')
                        cell.Append(text[i]);
                }

                if (i < text.Length && text[i] is not (',' or '\r' or '\n'))
                    throw new FormatException($"Line {opened}: a cell goes on after its closing quote.");
            }
            else
            {
                while (i < text.Length && text[i] is not (',' or '\r' or '\n'))
                    cell.Append(text[i++]);
            }

            cells.Add(cell.ToString());
            cell.Clear();
            if (i < text.Length && text[i] == ',')
            {
                i++;
                if (i < text.Length)
                    continue;
                // The loop ends with the text, so the empty cell behind a final comma is added
                // here: "a," gives two cells.
                cells.Add("");
            }

            while (i < text.Length && text[i] == '\r')
                i++;
            if (i < text.Length && text[i] == '\n')
                i++;
            rows.Add(new CsvRow(firstLine, [.. cells]));
            cells.Clear();
            firstLine = ++line;
        }

        return rows;
    }

    public static string Write(IEnumerable<IEnumerable<string>> rows)
    {
        var text = new StringBuilder();
        foreach (var row in rows)
        {
            var isFirst = true;
            foreach (var cell in row)
            {
                if (!isFirst)
                    text.Append(',');
                isFirst = false;
                if (cell.AsSpan().ContainsAny(",\"\r\n"))
                    text.Append('"').Append(cell.Replace("\"", "\"\"", StringComparison.Ordinal)).Append('"');
                else
                    text.Append(cell);
            }

            text.Append('\n');
        }

        return text.ToString();
    }
}

/// <summary>A row with the number of the line on which it starts.</summary>
public readonly record struct CsvRow(int Line, string[] Cells);
