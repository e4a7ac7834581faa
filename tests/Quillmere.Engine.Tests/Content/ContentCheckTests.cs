/*
 * Tests the check that goes through game content and lists its mistakes. Each test fills a
 * TestStage with small texts, sheets, levels or templates, runs ContentCheck on it, and compares
 * the faults as strings of the form kind/name:line: message. Besides single mistakes, the tests
 * cover what must pass without a fault, which follow-up faults are held back, and how rules handed
 * to Run add faults of their own.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Content;

public class ContentCheckTests
{
    [TestCase(ContentKind.Texts, "Term,English,Persian\nA,a,\n", "texts/it:2: \"A\" has no Persian text.")]
    [TestCase(ContentKind.Texts, "Term,English,Persian\nA,{0} a,ا\n",
        "texts/it:2: \"A\" has other placeholders in Persian than in English.")]
    [TestCase(ContentKind.Texts, "Term,English,Persian\nA,a,ا\nA,b,ب\n", "texts/it:3: The term \"A\" stands in texts/it already.")]
    [TestCase(ContentKind.Texts, "Term,English,Persian\nA,a, b,ا\n", "texts/it:2: The row has 4 cells, but there are 3 headers.")]
    [TestCase(ContentKind.Texts, "Term,English,Persian\nA,a,\uFFFD\nB,b,\uFFFD\n", "texts/it: It is not saved as UTF-8.")]
    [TestCase(ContentKind.Texts, "Term,English,Persian\nA,a,????\nB,b,???\n",
        "texts/it: It is not saved as UTF-8, and its Persian is lost.")]
    [TestCase(ContentKind.Sheets, "A,B\n1,\"2\n", "sheets/it:2: a quote is not closed.")]
    [TestCase(ContentKind.Sheets, "A,B\n1,\"2\n3,\"4\"\n", "sheets/it:2: a cell goes on after its closing quote.")]
    [TestCase(ContentKind.Sheets, "A;B\n\"1,2\";3\n", "sheets/it:1: There must be commas between the cells.")]
    [TestCase(ContentKind.Sheets, "A,B\n1,2\n3,4,\n", "sheets/it:3: The row has 3 cells, but there are 2 headers.")]
    [TestCase(ContentKind.Sheets, "A,B,\n1,2\n3\n", "sheets/it:3: The row has 1 cells, but there are 3 headers.")]
    [TestCase(ContentKind.Sheets, "A,B\n1\n2\n3\n4\n5\n6\n7\n8\n9\n10\n11\n12\n13\n14\n15\n16\n17\n18\n",
        "sheets/it:1: There are 2 headers, but no row has as many cells.")]
    [TestCase(ContentKind.Sheets, "A\n4O\n", "sheets/it:2: \"4O\" in \"A\" is no number.")]
    [TestCase(ContentKind.Sheets, "A\n-4O\n", "sheets/it:2: \"-4O\" in \"A\" is no number.")]
    [TestCase(ContentKind.Sheets, "A\n۴۰\n", "sheets/it:2: \"۴۰\" in \"A\" is no number.")]
    [TestCase(ContentKind.Sheets, "A\n\"2,5O\"\n", "sheets/it:2: \"2,5O\" in \"A\" is no number.")]
    [TestCase(ContentKind.Settings, "{\n\"a\": }", "settings/it:2: ")]
    [TestCase(ContentKind.Levels, "<map>\n<tileset source=\"Sea.tsx\"/></map>", "levels/it:2: There is no tile set \"Sea\".")]
    [TestCase(ContentKind.Levels, "\n<map><layer><data encoding=\"csv\"/></layer><layer><data encoding=\"csv\"/></layer></map>",
        "levels/it:2: Set the map's tile layer format to XML in Tiled.")]
    [TestCase(ContentKind.Levels, "<map>\n<layer></map>", "levels/it:2: ")]
    [TestCase(ContentKind.Levels, "<map>\n<tileset firstgid=\"1\"/></map>", "levels/it:2: Export the tile set to a file of its own.")]
    [TestCase(ContentKind.Levels, "\n<map infinite=\"1\"/>", "levels/it:2: Set the map to be not infinite in Tiled.")]
    [TestCase(ContentKind.Levels, "<map><layer><data>\n<tile gid=\"I\"/></data></layer></map>", "levels/it:2: gid=\"I\" is no number.")]
    [TestCase(ContentKind.Levels, "<map><layer><data>\n<tile gid=\"2147483649\"/></data></layer></map>",
        "levels/it:2: The tile is turned or mirrored, which the game can't show.")]
    [TestCase(ContentKind.Levels, "<tileset>\n<tile id=\"1\"/></tileset>", "levels/it:2: The tile has no property that says what it is.")]
    [TestCase(ContentKind.Levels, "<tileset>\n<wangsets/></tileset>", "levels/it:2: Remove the terrain sets in Tiled: ")]
    [TestCase(ContentKind.Pictures, "<svg/>", "pictures/it: ")]
    [TestCase(ContentKind.Templates, "<object>\n<object></object>", "templates/it:2: ")]
    [TestCase(ContentKind.Templates, "<object>\n<Nobody/></object>", "templates/it:2: There is no component class \"Nobody\".")]
    [TestCase(ContentKind.Templates, "<object>\n<SpriteRenderer Picture=\"moon\"/></object>",
        "templates/it:2: There is no picture \"moon\".")]
    [TestCase(ContentKind.Templates, "<object>\n<TestSign text=\"Misc/Nothing\"/></object>",
        "templates/it:2: There is no \"Misc/Nothing\" among the texts.")]
    [TestCase(ContentKind.Templates, "<object>\n<TestSign Weight=\"-1\"/></object>",
        "templates/it: TestSign.Weight can't be set. Too light.")]
    [Expects("There is no picture", "Too light", "not closed: object")]
    public void EachMistakeIsNamedOnceWithItsFileAndLine(ContentKind kind, string text, string mistake)
    {
        using var stage = new TestStage();
        // The name "it" returns in the expected strings, after the folder of its kind.
        stage.Content.Add(kind, "it", text);

        // Without rules, the faults come from the built-in checks alone.
        var faults = ContentCheck.Run(stage, rules: []);

        // Both halves are needed: the first finds the expected mistake, the second fails when it
        // is named twice or brings others with it.
        Assert.That(faults.Select(f => f.ToString()), Has.One.StartsWith(mistake).And.Exactly(1).Items);
    }

    [Test]
    public void NotesEmptyRowsSeveralNumbersAndNamesWithDigitsAreInOrder()
    {
        using var stage = new TestStage();
        // The last header is empty, so its column holds notes: the first row may leave it out, and
        // "4O notes" is not read as a number. The row of bare commas has five cells for four
        // headers, but is empty. "x4O" and "3-coins" are names, and "2, 0.5" is a list of numbers.
        stage.Content.Add(ContentKind.Sheets, "it", "A,B,C; D,\n\"2, 0.5\",-1,coin\n,,,,\n\nx4O,3,3-coins,4O notes\n");

        stage.Content.Add(ContentKind.Sheets, "by Excel", "A,B\n1,2\n" + string.Concat(Enumerable.Repeat("3,\n", 14)) + "4\n5\n");

        Assert.That(ContentCheck.Run(stage, rules: []), Is.Empty);
    }

    /// <summary>
    /// One unreadable file would cause more complaints: the sign's term can't be found, and the
    /// rule throws. Neither may be listed, since mending the file may settle both.
    /// </summary>
    [Test]
    public void WhatCanNotBeReadIsNamedAlone()
    {
        using var stage = new TestStage();
        // The quote before Owl is never closed, so the term is lost with the file.
        stage.Content.Add(ContentKind.Texts, "broken", "Term,English,Persian\nMisc/Owl,\"Owl,جغد\n");
        stage.Content.Add(ContentKind.Templates, "Sign", "<object><TestSign text=\"Misc/Owl\"/></object>");

        var faults = ContentCheck.Run(stage, [static _ => throw new InvalidOperationException("There are no texts.")]);

        Assert.That(faults.Select(f => f.ToString()), Is.EqualTo(new[] { "texts/broken:2: a quote is not closed." }));
    }

    [Test]
    [Expects("Something else")]
    public void TheGameAddsRulesOfItsOwn()
    {
        using var stage = new TestStage();
        stage.Content.Add(ContentKind.Sheets, "_Data_Tips", "Tip\nx\n");
        // Goes to the error reports and not to the check, so it has no file or line.
        Action<ContentCheck> complain = static _ => Reports.Error("Something else.");

        // The three ways in which a rule can object: a fault with a place, a template that is
        // wanted but missing, and a plain error report.
        var faults = ContentCheck.Run(stage, [
            check => check.Add(ContentKind.Sheets, "_Data_Tips", "x is no tip.", line: 2),
            check => check.Template("Owl", wantedBy: "sheets/_Data_Tips"),
            complain,
        ]);

        // The fault without a line comes first, though its rule ran second. The plain report is
        // left out, because other mistakes were found.
        Assert.That(faults.Select(f => f.ToString()), Is.EqualTo(new[]
        {
            "sheets/_Data_Tips: There is no template \"Owl\".", "sheets/_Data_Tips:2: x is no tip.",
        }));
        Assert.That(ContentCheck.Run(stage, [complain]).Single().ToString(), Is.EqualTo("content: Something else."),
            "a complaint without a place counts when no mistake explains it");
    }
}
