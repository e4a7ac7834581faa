/*
 * Checks how TextBlock measures, breaks and shrinks text, with and without markup. Most tests take
 * a block of size 50 from Make, set its room or switches, and read PrintedWidth, Lines or Fit,
 * which follow the latest settings. Print joins the lines with a bar, so a whole layout compares
 * as one string. Letter widths depend on the face, so several tests give the room as a share of a
 * measured width.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Texts;

namespace Quillmere.Engine.Tests.Texts;

public class TextBlockTests
{
    [TestCase("[7ccb3a]Ab[-] c")]
    [TestCase("[c][851205]Ab[-][/c] c")]
    [TestCase("<color=#91959D>A<b>b</b> <link=\"tos\">c</link>")]
    [TestCase("A\u200Cb c[-]</color>")]
    public void MarkupTakesNoRoom(string text) => Assert.That(Make(text).PrintedWidth, Is.EqualTo(Make("Ab c").PrintedWidth));

    /// <summary>
    /// The letters in [zzzzzz] are no hex digits and [7ccb3a is never closed, so both must be as
    /// wide as with markup switched off.
    /// </summary>
    [TestCase("[HW] a < b > c [zzzzzz]")]
    [TestCase("[7ccb3a")]
    public void WhatIsNoTagIsPrinted(string text)
    {
        var marked = Make(text);
        var plain = Make(text);
        plain.HasMarkup = false;
        Assert.That(marked.PrintedWidth, Is.EqualTo(plain.PrintedWidth));
    }

    /// <summary>
    /// A width of 0 sets no limit, and Chinese breaks without blanks. With beginsAtRight the text
    /// is in the order it is seen, so the first line takes the last words, while a line break in
    /// the text still keeps its order.
    /// </summary>
    [TestCase("one two three", 1000, false, "one two three")]
    [TestCase("one two three four", 320, false, "one two|three four")]
    [TestCase("one\ntwo", 0, false, "one|two")]
    [TestCase("", 100, false, "")]
    [TestCase("三本一起合併成長", 200, false, "三本一起|合併成長")]
    [TestCase("one two three four", 320, true, "three four|one two")]
    [TestCase("b a\nd c", 1000, true, "b a|d c")]
    public void LinesBreakBetweenWords(string text, float width, bool beginsAtRight, string expected)
    {
        var block = Make(text);
        (block.Width, block.BeginsAtRight) = (width, beginsAtRight);
        Assert.That(Print(block), Is.EqualTo(expected));
    }

    [Test]
    public void NoLineIsLeftWithASingleWord()
    {
        var block = Make("merge three alike to grow");
        // One unit too narrow for a single line. Filling the first line as far as it goes would
        // leave "grow" alone on the second.
        block.Width = block.PrintedWidth - 1;
        Assert.That(Print(block), Is.EqualTo("merge three|alike to grow"));
    }

    [TestCase(FontWeight.Regular, 2.1f, 2)]
    [TestCase(FontWeight.Regular, 1.9f, 1)]
    [TestCase(FontWeight.Bold, 2.1f, 1)]
    public void RunningTextKeepsItsSizeWhereASecondLineHasRoom(FontWeight weight, float linesOfRoom, int lines)
    {
        var block = Make("merge three");
        (block.ShrinksToFit, block.Weight) = (true, weight);
        (block.Width, block.Height) = (block.PrintedWidth * 0.9f, linesOfRoom * block.FontSize * block.LineSpacing);
        // The room is nine tenths of the width. Regular text breaks if two lines fit the height;
        // otherwise, and when bold, it stays on one line at 0.9.
        Assert.That((block.Lines.Length, block.Fit), Is.EqualTo((lines, lines == 2 ? 1 : 0.9f)).Within(0.001f));
    }

    [Test]
    public void ATextThatIsTooWideShrinksToFourFifthsOrBreaks()
    {
        var block = Make("merge three");
        block.ShrinksToFit = true;
        var full = block.PrintedWidth;

        block.Width = full * 0.9f;
        Assert.That((block.Lines.Length, block.Fit), Is.EqualTo((1, 0.9f)).Within(0.001f));
        Assert.That(block.PrintedWidth, Is.EqualTo(block.Width).Within(0.01f));

        // 0.7 is below the limit of four fifths, so the text breaks and returns to full size.
        block.Width = full * 0.7f;
        Assert.That((Print(block), block.Fit), Is.EqualTo(("merge|three", 1)));

        // Two lines in the height of 1.7 shrink to 1.7 / 2 = 0.85.
        block.Height = 1.7f * block.FontSize * block.LineSpacing;
        Assert.That((Print(block), block.Fit), Is.EqualTo(("merge|three", 0.85f)).Within(0.04f));
    }

    [Test]
    public void ANumberIsNeverCutToFit()
    {
        var block = Make("12,480,000");
        (block.ShrinksToFit, block.LineLimit) = (true, 1);
        // Half the width would need a Fit below four fifths, but with one line allowed and nowhere
        // to break, the number shrinks further and keeps all its digits.
        block.Width = block.PrintedWidth / 2;
        Assert.That(Print(block), Is.EqualTo("12,480,000"));
        Assert.That(block.PrintedWidth, Is.LessThanOrEqualTo(block.Width));
    }

    [Test]
    public void TheLinkUnderAPointIsFound()
    {
        var block = Make("Read our\n<color=#1078FC><link=\"tosLink\">terms</link></color> now");
        var line = block.Lines[1];
        Assert.That(block.FindLink(new Vector2(line.Left + 5, line.Baseline + 5)), Is.EqualTo("tosLink"));
        // Near the right end of the same line stands "now", outside the link.
        Assert.That(block.FindLink(new Vector2(line.Left + line.Width - 5, line.Baseline + 5)), Is.Null);
        Assert.That(block.FindLink(new Vector2(line.Left + 5, block.Lines[0].Baseline + 5)), Is.Null);
    }

    [Test]
    public void LetterSpacingStandsOnlyBetweenLetters()
    {
        var block = Make("abc");
        var width = block.PrintedWidth;
        block.LetterSpacing = 12;
        // Three letters have two gaps, 2 * 12 = 24; a gap after the last letter would give 36.
        Assert.That(block.PrintedWidth, Is.EqualTo(width + 24).Within(0.01f));
        Assert.That(block.Measure("abc"), Is.EqualTo(block.PrintedWidth).Within(0.01f));
    }

    [Test]
    public void ArabicDigitsTakeThePersianShapes()
    {
        Assert.That(Make("").Measure("\u0664,\u0665"), Is.EqualTo(Make("").Measure("\u06F4\u066C\u06F5")));
    }

    [Test]
    public void SettingTheSameTextAgainAsksForNoDrawing()
    {
        var changes = 0;
        // The callback counts once for the first text; an equal text must not call it again.
        var block = new TextBlock(() => changes++) { Text = "5" };
        block.Text = string.Concat("", "5");
        Assert.That(changes, Is.EqualTo(1));
    }

    private static TextBlock Make(string text) => new() { Text = text, FontSize = 50 };

    /// <summary>
    /// Start and End cut each line out of Text, so the blank or line break between two lines is not
    /// printed.
    /// </summary>
    private static string Print(TextBlock block) => string.Join('|', block.Lines.ToArray().Select(l => block.Text[l.Start..l.End]));
}
