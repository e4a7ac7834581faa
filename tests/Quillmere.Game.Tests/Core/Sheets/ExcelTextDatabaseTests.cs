/*
 * Loads small sheets from text resources through ExcelTextDatabase and ExcelXMLDatabase, then
 * compares headers, rows and reported messages. The resources must be handed to a GameStage before
 * a database is made, since the database looks them up by name in its constructor. In the text
 * form a column count and the header lines come first, and after them each "ROW:" opens a row of
 * tagged cells.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Core.Sheets;

namespace Quillmere.Tests.Core.Sheets;

public class ExcelTextDatabaseTests
{
    /// <summary>
    /// The header "B " ends in a space, yet the tests read it as "B": header names are trimmed.
    /// </summary>
    private const string Four = "Num Columns: 4\nA\nB \nC\nD\n";

    /// <summary>
    /// An "s:" cell keeps its text, leading space included, and "e:3" stands for three empty cells,
    /// so "e:0" adds none. "m:2" joins two lines into one cell, and a tag such as "?:" is read like
    /// plain text.
    /// </summary>
    [TestCase("ROW:\ne:3\ns:x\n", "|||x")]
    [TestCase("ROW:\r\ns:1\r\ne:0\r\ns: 2\r\ne:2\r\n", "1| 2||")]
    [TestCase("ROW:\nm:2\nab\ncd\ne:3\n", "ab\nc|||")]
    [TestCase("ROW:\nm:2\nab\r\ncd\r\ne:3\n", "ab\r\ncd|||")]
    [TestCase("ROW:\ne:4\nROW:\n?:1\n?:\n?:3\n?:4\n", "||| 1||3|4")]
    [TestCase("", "")]
    public void CellsAreReadByTheirTags(string rows, string cells)
    {
        var texts = GameStage.TextResources(("Sheet", Four + rows));
        using var stage = new GameStage(content: texts);
        var sheet = new ExcelTextDatabase("Sheet");

        Assert.That(sheet.Headers, Is.EqualTo(new[] { "A", "B", "C", "D" }));
        Assert.That(string.Join(' ', sheet.Rows.Select(r => $"{r["A"]}|{r["B"]}|{r["C"]}|{r["D"]}")), Is.EqualTo(cells));
        Assert.That(stage.Reported, Is.Empty);
    }

    /// <summary>
    /// The faults are a blank line for "ROW:", five cells for four columns, a row cut short, a
    /// multi-line cell of no lines, a count that is no number, and a line without a tag.
    /// </summary>
    [TestCase("\n")]
    [TestCase("ROW:\ns:1\ne:4\n")]
    [TestCase("ROW:\ns:1\n")]
    [TestCase("ROW:\nm:0\ne:3\n")]
    [TestCase("ROW:\ne:some\n")]
    [TestCase("ROW:\nx\ne:3\n")]
    [Expects("ArgumentOutOfRangeException", "FormatException")]
    public void AFaultIsReportedAndKeepsTheRowsBeforeIt(string fault)
    {
        // A good row stands before the fault, so a count of one shows that it was kept and that
        // the broken row was not added.
        var texts = GameStage.TextResources(("Sheet", Four + "ROW:\ns:1\ne:3\n" + fault));
        using var stage = new GameStage(content: texts);

        Assert.That(new ExcelTextDatabase("Sheet").Rows, Has.Count.EqualTo(1));
        Assert.That(stage.Reported.Single(), Does.StartWith("Error trying to load Excel-Text Data file: \nSheet\nMost recent line: "));
    }

    [Test]
    public void SheetsAreAppendedUnderTheHeadersOfTheFirst()
    {
        var texts = GameStage.TextResources(("Base", "Num Columns: 2\nName\nSize\nROW:\ns:oak\ns:3\n"),
            ("Base - Event", "Num Columns: 2\nName\nsize\nROW:\ns:elm\ns:4\n"));
        using var stage = new GameStage(content: texts);
        var sheet = new ExcelTextDatabase("Base", "Missing", "Base - Event");

        // Cells go by position under the first sheet's headers: the 4 from column "size" is read
        // as "Size", though the difference is reported.
        Assert.That(sheet.Rows.Select(r => r["Size"].Int32()), Is.EqualTo(new[] { 3, 4 }));
        Assert.That(stage.Reported[0], Is.EqualTo("Could not find Missing or load it as a text resource."));
        Assert.That(stage.Reported[1], Does.EndWith("Expected header:\n    Size\n...but found header:\n    size"));
        Assert.That(sheet.Rows[0]["Colour"].HasValue, Is.False);
        Assert.That(stage.Reported[2], Is.EqualTo("Trying to access cell data for a column [Colour] that wasn't in the sheet: Base"));
    }

    [Test]
    public void HalfEmptyPairsAreReportedAndTheFirstOfTwoStays()
    {
        // Of the five rows only the first gives a pair. The repeated A and the wholly empty row
        // are passed over without a report; a row with just one half filled is reported.
        var texts = GameStage.TextResources(
            ("Pairs", "Num Columns: 2\nK\nV\nROW:\ns:A\ns:1\nROW:\ns:A\ns:2\nROW:\ns:B\ne:1\nROW:\ne:1\ns:3\nROW:\ne:2\n"));
        using var stage = new GameStage(content: texts);
        var pairs = new ExcelTextDatabase("Pairs").GetTwoColumnDictionary("K", "V");

        Assert.That(pairs.Select(p => $"{p.Key}={p.Value}"), Is.EqualTo(new[] { "A=1" }));
        Assert.That(stage.Reported, Is.EqualTo(new[]
        {
            "Herpaderp loading Global Variable [B]. The value cell in the data sheet is empty!",
            "Herpaderp loading Global Variable. Variable name is empty, but value is set to [3]!",
        }));
    }

    [Test]
    public void AWorkbookSavedAsXmlGivesTheSameRows()
    {
        // ss:Index="3" skips the second column, which gives "a||7", and the empty Row gives no row
        // at all. The numeric header is reported but still names its column.
        var texts = GameStage.TextResources(("Book", """
            <Workbook xmlns:ss="urn:s"><Worksheet ss:Name="Other"/><Worksheet ss:Name="Eggs"><Table>
              <Row><Cell><Data ss:Type="String">A</Data></Cell><Cell><Data ss:Type="String">B</Data></Cell>
                <Cell><Data ss:Type="Number">3</Data></Cell></Row>
              <Row><Cell><Data ss:Type="String">a</Data></Cell><Cell ss:Index="3"><Data ss:Type="Number">7</Data></Cell></Row>
              <Row/>
              <Row><Cell/><Cell><Data ss:Type="String">b</Data></Cell></Row>
            </Table></Worksheet></Workbook>
            """));
        using var stage = new GameStage(content: texts);
        var sheet = new ExcelXMLDatabase("Book", "Eggs");

        Assert.That(sheet.Rows.Select(r => $"{r["A"]}|{r["B"]}|{r["3"]}"), Is.EqualTo(new[] { "a||7", "|b|" }));
        Assert.That(stage.Reported, Is.EqualTo(new[] { "Trouble parsing Excel XML sheet. Found non-string header:\n3" }));
    }
}
