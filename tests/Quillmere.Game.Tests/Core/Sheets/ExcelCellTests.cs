/*
 * Parses single sheet cells into booleans, ranges, numbers and lists, and checks both the value
 * returned and the message reported. A cell that can't be read as a range or an integer gives null
 * or zero and reports the fault, so the tests compare both results. Start makes a new GameStage
 * before each test, whose Reported list gathers the messages, and End disposes it.
 */
using NUnit.Framework;
using Quillmere.Core.Sheets;

namespace Quillmere.Tests.Core.Sheets;

/// <summary>Under the culture of a Persian system, whose numbers look different: sheets read the same everywhere.</summary>
[SetCulture("fa-IR")]
public class ExcelCellTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Start() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [TestCase("x", true)]
    [TestCase("TRUE", true)]
    [TestCase("t", true)]
    [TestCase("1", true)]
    [TestCase("yes", false)]
    [TestCase("0", false)]
    [TestCase(" x", false)]
    [TestCase("", false)]
    public void ACellIsTrueForAFewWords(string text, bool expected) => Assert.That(new ExcelCell(text).Bool(), Is.EqualTo(expected));

    [TestCase("", null)]
    [TestCase("3", "3 3")]
    [TestCase("-2, 5", "-2 5")]
    [TestCase("1,2,3", null, "Error in ExcelCell::RangeI(). Trying to convert:\n\n   1,2,3\n\n...to a RangeI. This expects 1 or 2 numbers, "
        + "but it got 3.  Under row Count.")]
    [TestCase("1,", null, "Error in ExcelCell::RangeI(). Trying to convert:\n\n   1,\n\n...to a RangeI under row Count.")]
    [Expects("FormatException")]
    public void ARangeIsOneOrTwoNumbers(string text, string? expected, params string[] reports)
    {
        var range = new ExcelCell(text, "Count").RangeI();
        // Interpolation formats in the test's culture, so the Persian minus sign and left-to-right
        // mark are turned back to a plain "-" first: "-2, 5" must compare as "-2 5".
        Assert.That(range is null
            ? null
            : $"{range.Min:D} {range.Max:D}".Replace('\u2212', '-').Replace("\u200e", "", StringComparison.Ordinal), Is.EqualTo(expected));
        // Cases without a third argument get an empty array, so blank and valid text must report
        // nothing.
        Assert.That(_stage.Reported, Is.EqualTo(reports));
    }

    [Test]
    [Expects("FormatException")]
    public void NumbersReadTheSameInEveryCulture()
    {
        Assert.That(new ExcelCell("1,234.5").Float(), Is.EqualTo(1234.5f));
        Assert.That(new ExcelCell("0.5, -1e2").StringArray(), Is.EqualTo(new[] { "0.5", "-1e2" }));
        Assert.That(new ExcelCell("-7").Int32(), Is.EqualTo(-7));
        Assert.That(new ExcelCell("0.5").RangeF()!.Max, Is.EqualTo(0.5f));
        // Checked before the failing cell below, because Reported keeps growing.
        Assert.That(_stage.Reported, Is.Empty);

        Assert.That(new ExcelCell("1.5", "Price").Int32(), Is.Zero);
        Assert.That(_stage.Reported,
            Is.EqualTo(new[] { "Error in ExcelCell::Int32(). Trying to convert:\n\n   1.5\n\n...to an Int32 under row Price." }));
    }
}
