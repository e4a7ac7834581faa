using System.Globalization;
using Quillmere.Engine;

namespace Quillmere.Core.Sheets;

/// <summary>The rows of one data sheet, or of several with the same headers one after the other.</summary>
/// <remarks>
/// A sheet is a text: "Num Columns: 2", the headers one a line, and for each row "ROW:" and its cells one a line.
/// "e:3" stands for three empty cells; "m:2" for a cell that goes on over the next two lines, the last of which ends in a
/// character that does not count; any other two characters before a cell are dropped.
/// </remarks>
public sealed class ExcelTextDatabase
{
    private static readonly ExcelCell _emptyCell = new();

    private string _resourceName = "";
    private string _recentLine = "";
    private string[] _lines = [];
    private int _next;

    /// <summary>Never throws: a broken sheet is reported and leaves the rows before the fault.</summary>
    public ExcelTextDatabase(params string[] excelFilesSavedAsText_Resources)
    {
        try
        {
            LoadAndParseData(excelFilesSavedAsText_Resources);
        }
        catch (Exception exception)
        {
            var message = $"Error trying to load Excel-Text Data file: \n{_resourceName}\nMost recent line: {_recentLine}";
            FDebug.Log(message);
            ErrorSink.Record(exception, message);
        }
    }

    public List<ExcelRow> Rows { get; } = [];

    public List<string> Headers { get; } = [];

    /// <summary>-1 until a sheet has been read.</summary>
    public int NumColumns { get; private set; } = -1;

    /// <summary>Reads a sheet of names and values; rows without a name or without a value are reported.</summary>
    public UberDictionary<string, ExcelCell> GetTwoColumnDictionary(string column1, string column2) =>
        GetTwoColumnDictionary(Rows, column1, column2, nameof(ExcelTextDatabase));

    internal static UberDictionary<string, ExcelCell> GetTwoColumnDictionary(List<ExcelRow> rows, string column1, string column2,
        string source)
    {
        var pairs = new UberDictionary<string, ExcelCell>("columnDictionary", source);
        foreach (var row in rows)
        {
            var (name, value) = (row[column1], row[column2]);
            if (name.HasValue && value.HasValue)
                pairs.Add(name.String(), value);
            else if (name.HasValue)
                ErrorSink.Report($"Herpaderp loading Global Variable [{name}]. The value cell in the data sheet is empty!");
            else if (value.HasValue)
                ErrorSink.Report($"Herpaderp loading Global Variable. Variable name is empty, but value is set to [{value}]!");
        }

        return pairs;
    }

    private void LoadAndParseData(string[]? names)
    {
        if (names is not { Length: > 0 })
        {
            ErrorSink.Report(
                "Trying to load ExcelTextDatabase from a null or empty set of strings. No resource names were passed in to load!");
            return;
        }

        foreach (var name in names)
            LoadAndParseData_ForSingleFile(name);
    }

    private void LoadAndParseData_ForSingleFile(string name)
    {
        _resourceName = name;
        if (Stage.Current.Content.Text(name) is not { } text)
        {
            ErrorSink.Report($"Could not find {name} or load it as a text resource.");
            return;
        }

        _lines = text.Split('\n');
        _next = 0;
        ParseHeaders();
        while (_next < _lines.Length - 1) // the text ends with a line end, so the last piece is no line
            ParseDataRow();
    }

    private void ParseHeaders()
    {
        const string Inconsistent = " into the main ExcelTextDB, and found headers that were inconsistent. Headers need to be identical. ";
        var isFirstFile = NumColumns < 0;
        var count = ParseCount(_lines[_next++]["Num Columns: ".Length..]);
        if (isFirstFile)
            NumColumns = count;
        else if (count != NumColumns)
            ErrorSink.Report($"Trying append ExcelTextDB resource {_resourceName}{Inconsistent}Expected header count "
                + $"of:\n    {NumColumns}\n...but found header:\n    {count}");

        for (var i = 0; i < NumColumns; i++)
        {
            var header = _lines[_next++].Trim();
            if (isFirstFile)
                Headers.Add(header);
            else if (header != Headers[i])
                ErrorSink.Report($"Trying append ExcelTextDB resource {_resourceName}{Inconsistent}Expected "
                    + $"header:\n    {Headers[i]}\n...but found header:\n    {header}");
        }
    }

    private void ParseDataRow()
    {
        var rowLine = _lines[_next++];
        if (DEBUG.CheckErrors_ThisIsASlowOperation && !rowLine.StartsWith("ROW:", StringComparison.Ordinal))
            ErrorSink.Report($"Was expecting a ROW: token when parsing {_resourceName} but instead got: {rowLine}");

        var cells = new UberDictionary<string, ExcelCell>("currentRowData", nameof(ExcelTextDatabase));
        for (var i = 0; i < NumColumns;)
        {
            var line = _recentLine = _lines[_next++].Trim();
            var (tag, argument) = (line[..2], line[2..]);
            if (tag == "e:")
            {
                for (var left = ParseCount(argument); left > 0; left--)
                    cells.Add(Headers[i++], _emptyCell);
                continue;
            }

            cells.Add(Headers[i], new ExcelCell(tag == "m:" ? ReadMultilineData(ParseCount(argument)) : argument, Headers[i]));
            i++;
        }

        Rows.Add(new ExcelRow(cells, _resourceName));
    }

    private string ReadMultilineData(int count)
    {
        var text = string.Join('\n', _lines, _next, count);
        _next += count;
        return text[..^1];
    }

    private static int ParseCount(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
}
