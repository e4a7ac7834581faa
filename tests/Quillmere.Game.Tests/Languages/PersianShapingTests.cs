using NUnit.Framework;
using Quillmere.Languages;

namespace Quillmere.Tests.Languages;

public class PersianShapingTests
{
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
        Assert.That(CPRConverter.GetNumberByLocalize("1,250 [0]"), Is.EqualTo("\u0661,\u0662\u0665\u0660 [\u0660]"));
        Assert.That(CPRConverter.GetDetectNumberByLocalize("7 [63020B]8[-] 9"), Is.EqualTo("\u0667 [63020B]\u0668[-] \u0669"));

        LanguageSource.languageIndex = LanguageSource.English;
        Assert.That(CPRConverter.GetNumberByLocalize("\u0661,\u0662\u0665\u0660"), Is.EqualTo("1,250"));
        Assert.That(CPRConverter.GetDetectNumberByLocalize("\u0667 [63020B]8"), Is.EqualTo("7 [63020B]8"));
    }

    [Test]
    public void TextsWithTagsCanBeShapedPartByPart()
    {
        Assert.That(CPRConverter.ToPRDetectColor("ok \u0628\u0627 12[A1]"), Is.EqualTo("ok[A1]\u0661\u0662 \uFE8E\uFE91 "));
        Assert.That(CPRConverter.ToPRDetectColorNew("[AA0000]\u0628\u0627[-]\u0627\u0628"), Is.EqualTo("[-]\u0628\uFE8D[AA0000]\uFE8E\uFE91"));
    }
}
