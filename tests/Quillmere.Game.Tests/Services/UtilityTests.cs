/*
 * Pins down the exact output of the small helpers for time, digests, packed text, character tests
 * and type filtering. Each check calls a helper directly and compares the result with a fixed
 * value or with the text that went in, so no check depends on another.
 */
using System.Text;
using NUnit.Framework;
using Quillmere.Services.Utilities;

namespace Quillmere.Tests.Services;

public class UtilityTests
{
    /// <summary>
    /// Half a second before the epoch must give -1; merely cutting off the fraction would give 0.
    /// </summary>
    [TestCase("1970-01-01T00:00:00.9990000", 0)]
    [TestCase("1969-12-31T23:59:59.5000000", -1)]
    [TestCase("2024-05-01T09:30:00.0000000", 1714555800)]
    public void TimesAreWholeSecondsRoundedDown(string time, long seconds) =>
        Assert.That(TimeUtils.ToEpochSeconds(DateTime.Parse(time, null)), Is.EqualTo(seconds));

    [Test]
    public void ADigestIsWrittenInLowerCase() =>
        Assert.That(MD5Tool.CalculateMD5Hash("گوهر"), Is.EqualTo("6c1c2112e22a9625cf1ba9ace23eabcd"));

    [TestCase("")]
    [TestCase("Quill گوهر mere")]
    public void APackedTextBeginsWithItsLengthAndComesBack(string text)
    {
        // The prefix counts UTF-8 bytes, not characters: the second text has 15 characters but 19
        // bytes, as four of its letters take two bytes each.
        var packed = StringUtils.CompressGZIP(text);

        Assert.That(BitConverter.ToInt32(Convert.FromBase64String(packed)), Is.EqualTo(Encoding.UTF8.GetByteCount(text)));
        Assert.That(StringUtils.DecompressGZIP(packed), Is.EqualTo(text));
    }

    [Test]
    public void ATextPackedElsewhereIsRead() =>
        Assert.That(StringUtils.DecompressGZIP("AwAAAB+LCAAAAAAAAgNLTEoGAMJBJDUDAAAA"), Is.EqualTo("abc"));

    /// <summary>
    /// A letter outside ASCII counts as no letter, and an empty text fails all three tests.
    /// </summary>
    [TestCase("aZ", true, true, true)]
    [TestCase("a9", false, true, true)]
    [TestCase("a_9", false, false, true)]
    [TestCase("ä", false, false, false)]
    [TestCase("", false, false, false)]
    public void TextsAreTestedForPlainLettersAndDigits(string text, bool alpha, bool alphaNumeric, bool withUnderscore) =>
        Assert.That((StringUtils.IsAlpha(text), StringUtils.IsAlphaNumeric(text), StringUtils.IsAlphaNumericWithUnderscore(text)),
            Is.EqualTo((alpha, alphaNumeric, withUnderscore)));

    [Test]
    public void ElementsOfOtherTypesAreLeftOut() =>
        Assert.That(new object?[] { "a", 5, null, "b" }.As<string>(), Is.EqualTo(new[] { "a", "b" }));
}
