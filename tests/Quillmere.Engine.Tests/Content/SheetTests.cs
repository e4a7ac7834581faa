/*
 * Tests how CSV is read, written and packed into the line format that the game loads, and that
 * mistakes are reported with their line.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Content;

namespace Quillmere.Engine.Tests.Content;

public class SheetTests
{
    [Test]
    public void ASheetIsPackedInTheFormThatTheGameReads()
    {
        // Holds a byte order mark, doubled quotes, a line break in a cell, a column without a name
        // and a row with nothing but a note.
        const string Csv =
            "\uFEFFName,Text,,Count,Last\r\n\"a, \"\"b\"\"\",\"two\r\nlines\",a note,,\r\n,,only a note,,\r\n\" c\",,,3,x\r\n";

        // The nameless column and the row with only a note are gone. "s:" is a plain cell, "m:2" a
        // text of two lines closed by a full stop, and "e:2" two empty cells in a row. " c" begins
        // with a space and is written as "m:1".
        Assert.That(SheetPacker.Pack(Csv), Is.EqualTo(
            "Num Columns: 4\nName\nText\nCount\nLast\n"
            + "ROW:\ns:a, \"b\"\nm:2\ntwo\nlines.\ne:2\n"
            + "ROW:\nm:1\n c.\ne:1\ns:3\ns:x\n"));
    }

    [TestCase("A,B\n1,\"open\n2,3\n", "Line 2: a quote is not closed.")]
    [TestCase("A,B\n1,\"x\"y\n", "Line 2: a cell goes on after its closing quote.")]
    [TestCase("A,B\n\"1\n1\",2\n1,2,3\n", "Line 4: the row has 3 cells, but there are 2 headers.")]
    [TestCase("A, A\n", "Line 1: two columns are named \"A\".")]
    public void AMistakeNamesItsLine(string csv, string message) =>
        Assert.That(() => SheetPacker.Pack(csv), Throws.TypeOf<FormatException>().With.Message.EqualTo(message));

    [Test]
    public void TablesSurviveWritingAndReading()
    {
        string[][] rows = [["a", "", "b,c"], ["\"", "x\ny", ""], ["", " ", "ق"]];

        Assert.That(Csv.Read(Csv.Write(rows)).Select(r => r.Cells), Is.EqualTo(rows));
        // The last row counts without a line break after it.
        Assert.That(Csv.Read("a,b").Select(r => r.Cells), Is.EqualTo(new[] { new[] { "a", "b" } }));
    }
}
