/*
 * Checks how typed Persian becomes a string that can be drawn from left to right: letters take
 * their joined shapes and the order is turned round. Two shapers are covered, CPRConverter.ToPR
 * and LanguageSource.Shape, and they differ on purpose in details such as lam with alef or the
 * non-joiner. The tests of digits and reading order need a GameStage, since their result depends
 * on the current language; the shaping tests are given all they need as arguments.
 */
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Languages;

namespace Quillmere.Tests.Languages;

public class PersianShapingTests
{
    /// <summary>
    /// In the first case beh and alef are typed in that order. The result holds alef in its final
    /// shape and then beh in its initial shape, since the letter read first has to stand furthest
    /// right. In the fifth, "ab 12 " keeps its inner order and its blanks and moves behind the
    /// Persian word as one piece.
    /// </summary>
    [TestCase("\u0628\u0627", "\uFE8E\uFE91", Description = "beh, alef")]
    [TestCase("\u0644\u0627", "\uFE8E\uFEDF", Description = "lam and alef stay two letters")]
    [TestCase("\u0633\u0644\u0627\u0645", "\u0645\uFE8E\uFEE0\uFEB3", Description = "a letter after alef stands alone")]
    [TestCase("\u064A", "\uFEF1", Description = "a lone Arabic yeh has its own shape")]
    [TestCase("ab 12 \u0628\u0627", "\uFE8E\uFE91ab \u0661\u0662 ", Description = "Latin text moves as a whole")]
    [TestCase("\u0628{0}\u0628", "\u0628{0}\u0628", Description = "a placeholder joins nothing and keeps its digit")]
    [TestCase("\u0645\u06CC\u200C\u062E", "\u062E\u200C\uFBFD\uFEE3", Description = "the non-joiner parts two letters")]
    [TestCase("\u0628\u0627\r\n\u0627\u0628\n", "\uFE8E\uFE91\n\u0628\uFE8D", Description = "line by line, without the last line end")]
    [TestCase("\u0628 \u06F1\u06F2", "\u06F1\u06F2 \u0628", Description = "a number typed in Persian digits is not turned round")]
    [TestCase("[FF0010]5", "[FF0010]\u0665", Description = "a colour keeps its digits")]
    [TestCase("", "")]
    public void ATextIsShapedAndTurnedIntoTheOrderInWhichItIsSeen(string typed, string seen) =>
        Assert.That(CPRConverter.ToPR(typed), Is.EqualTo(seen));

    [Test]
    public void NumbersFollowTheLanguage()
    {
        using var stage = new GameStage();
        // This method changes digits inside brackets too, whereas GetDetectNumberByLocalize below
        // leaves a colour such as [63020B] alone and changes only what is printed.
        Assert.That(CPRConverter.GetNumberByLocalize("1,250 [0]"), Is.EqualTo("\u0661,\u0662\u0665\u0660 [\u0660]"));
        Assert.That(CPRConverter.GetDetectNumberByLocalize("7 [63020B]8[-] 9"), Is.EqualTo("\u0667 [63020B]\u0668[-] \u0669"));

        // In English the same two methods work the other way and turn Persian digits into Latin
        // ones.
        LanguageSource.languageIndex = Language.English;
        Assert.That(CPRConverter.GetNumberByLocalize("\u0661,\u0662\u0665\u0660"), Is.EqualTo("1,250"));
        Assert.That(CPRConverter.GetDetectNumberByLocalize("\u0667 [63020B]8"), Is.EqualTo("7 [63020B]8"));
    }

    [Test]
    public void AColonStaysWithTheWordBeforeIt()
    {
        using var stage = new GameStage();
        // The Persian result is read from the right: power, colon, 8. The separator is therefore
        // turned round as well, from ": " to " :".
        Assert.That(Digits.InReadingOrder("power", "8", ": "), Is.EqualTo("8 :power"));

        LanguageSource.languageIndex = Language.English;
        Assert.That(Digits.InReadingOrder("power", "8", ": "), Is.EqualTo("power: 8"));
    }

    [Test]
    public void TextsWithTagsCanBeShapedPartByPart()
    {
        Assert.That(CPRConverter.ToPRDetectColor("ok \u0628\u0627 12[A1]"), Is.EqualTo("ok[A1]\u0661\u0662 \uFE8E\uFE91 "));
        // The text is cut before each tag and the pieces change places, so a tag still stands in
        // front of the letters that followed it when typed.
        Assert.That(CPRConverter.ToPRDetectColorNew("[AA0000]\u0628\u0627[-]\u0627\u0628"),
            Is.EqualTo("[-]\u0628\uFE8D[AA0000]\uFE8E\uFE91"));
    }

    /// <summary>
    /// Unlike ToPR, this shaper joins lam and alef, drops the non-joiner and mirrors brackets. In
    /// the case with crossing tags the colour is opened inside the bold part and never closed, so
    /// it also covers the last word. Once the words are turned round, it has to be closed before
    /// the bold tag and opened again inside it.
    /// </summary>
    [TestCase("سلام!", "!\u0645\uFEFC\uFEB3", Description = "lam and alef become one letter")]
    [TestCase("سطح 12. بعد", "\uFEAA\uFECC\uFE91 .\u0661\u0662 \uFEA2\uFEC4\uFEB3", Description = "blank and full stop stay on their side")]
    [TestCase("گل (نه)", "(\uFEEA\uFEE7) \uFEDE\uFB94", Description = "brackets turn round")]
    [TestCase("می‌خ", "\u062E\uFBFD\uFEE3", Description = "the non-joiner has done its work")]
    [TestCase("لطفاً", "\uFE8E\uFED4\uFEC4\uFEDF", Description = "vowel marks have no place")]
    [TestCase("به Level 2 برو", "\u0648\uFEAE\uFE91 Level \u0662 \uFEEA\uFE91", Description = "Latin words keep their number")]
    [TestCase("+{0} از {1}/{2}", "{1}/{2} \u0632\uFE8D +{0}", Description = "numbers keep sign and stroke")]
    [TestCase("یک [FF0010]دو[-] سه", "\uFEEA\uFEB3 [FF0010]\u0648\uFEA9[-] \uFB8F\uFBFE", Description = "a colour stays with its word")]
    [TestCase("<b>یک [7ccb3a]دو</b> سه", "[7ccb3a]\uFEEA\uFEB3 [-]<b>[7ccb3a]\u0648\uFEA9[-] \uFB8F\uFBFE</b>",
        Description = "tags that cross")]
    [TestCase("گل\nگل", "\uFEDE\uFB94\n\uFEDE\uFB94")]
    [TestCase("[x] 5 < 6", "\u0666 > \u0665 [x]", Description = "what only looks like a tag is printed")]
    public void TheTextTableIsSetLikePrint(string typed, string seen) =>
        Assert.That(LanguageSource.Shape(typed, Language.Persian), Is.EqualTo(seen));
}
