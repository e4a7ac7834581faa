
/*
 * Loads one named worksheet of a workbook in Excel's XML form into rows that map headers to cells.
 * The constructor does the whole load: LoadedXmlData gives the element tree, Parse finds the sheet
 * and takes its first row as headers, and ParseRow lines up the cells of each later row with them.
 * Afterwards Rows holds the result, and GetTwoColumnDictionary turns two of its columns into a
 * lookup.
 */
namespace Quillmere.Core.Sheets;

/// <summary>One worksheet of a workbook that a spreadsheet program saved as XML.</summary>
public sealed class ExcelXMLDatabase
{
    public ExcelXMLDatabase(string excelFileSavedAsXML_ResourceName, string sheetName)
    {
        SheetName = sheetName;
        try
        {
            Parse(new LoadedXmlData(excelFileSavedAsXML_ResourceName).Data);
        }
        catch (Exception exception) when (!DEBUG.AllowCrashIntoDataLoading)
        {
            // Rows parsed before the exception stay in Rows, so a failed load can leave it partly
            // filled.
            ErrorSink.Record(exception, $"Error trying to load xmlData file: \n{excelFileSavedAsXML_ResourceName}");
        }
    }

    public List<ExcelRow> Rows { get; } = [];

    public string SheetName { get; }

    /// <summary>Reads a sheet of names and values; rows without a name or without a value are reported.</summary>
    public UberDictionary<string, ExcelCell> GetTwoColumnDictionary(string column1, string column2) =>
        ExcelTextDatabase.GetTwoColumnDictionary(Rows, column1, column2, nameof(ExcelXMLDatabase));

    private void Parse(XmlDataItem document)
    {
        var sheet = document.GetFirstElementWithName("Workbook")?.DataItems["Worksheet"]?.Find(s => s.Attribute("ss:Name") == SheetName);
        // A missing sheet, table or row list leaves Rows empty instead of throwing.
        if (sheet?.GetFirstElementWithName("Table")?.DataItems["Row"] is not { } rows)
            return;

        var headers = new List<string>();
        foreach (var cell in rows[0].DataItems["Cell"] ?? [])
        {
            var data = cell.GetFirstElementWithName("Data");
            var header = data?.Text ?? "";
            if (data?.Attribute("ss:Type") != "String")
                ErrorSink.Report($"Trouble parsing Excel XML sheet. Found non-string header:\n{header}");
            // Even an empty or non-string header is kept, since its place in this list is its
            // column number.
            headers.Add(header);
        }

        for (var i = 1; i < rows.Count; i++)
            if (rows[i].DataItems["Cell"] is { } cells)
                Rows.Add(new ExcelRow(ParseRow(cells, headers), SheetName));
    }

    private static UberDictionary<string, ExcelCell> ParseRow(List<XmlDataItem> cells, List<string> headers)
    {
        var row = new UberDictionary<string, ExcelCell>("currentRowData", nameof(ExcelXMLDatabase));
        var column = 0;
        foreach (var cell in cells)
        {
            // With ss:Index 4 after one cell, column is 1: columns 1 and 2 get empty cells and
            // this one lands in column 3.
            if (cell.Attribute("ss:Index") is not null) // the cells before it are empty and left out; it counts from 1
                AddEmptyUpTo(cell.AttributeInt32("ss:Index") - 1);
            if (cell.GetFirstElementWithName("Data") is { } data)
                row.Add(headers[column], new ExcelCell(data.Text, headers[column]));
            else
                row.Add(headers[column], new ExcelCell());
            column++;
        }

        // Cells left out at the end are filled too, so a short row still has an entry for each
        // header.
        AddEmptyUpTo(headers.Count);
        return row;

        void AddEmptyUpTo(int end)
        {
            for (; column < end; column++)
                row.Add(headers[column], new ExcelCell());
        }
    }
}
