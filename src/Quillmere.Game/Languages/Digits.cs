using System.Globalization;
using System.Linq;

namespace Quillmere.Languages;

/// <summary>Whole numbers as the player reads them.</summary>
public static class Digits
{
    /// <summary>In the digits of the player's language, without marks between the thousands.</summary>
    public static string Of(int number) => CPRConverter.GetNumberByLocalize(Plain(number));

    /// <summary>In the digits of the player's language, with marks between the thousands.</summary>
    public static string Grouped(long number) => CPRConverter.GetNumberByLocalize(number.ToString("N0", CultureInfo.InvariantCulture));

    /// <summary>From 0 to 9 in every language, for screens that were designed so.</summary>
    public static string Plain(int number) => number.ToString(CultureInfo.InvariantCulture);

    public static string OutOf(int done, int all) => $"{Of(done)}/{Of(all)}";

    /// <summary>A share of 1 in whole per cent.</summary>
    public static string Percent(float share) => LocalizeDetect.IsRight2Left ? $"% {Of((int)(share * 100))}" : $"{(int)(share * 100)} %";

    /// <summary>Puts words that were shaped apart into the order in which they are read.</summary>
    /// <param name="first">What is read first.</param>
    /// <param name="second">What follows it.</param>
    /// <param name="between">As it is read: ": " keeps its colon to the first word in every language.</param>
    public static string InReadingOrder(string first, string second, string between = " ") =>
        LocalizeDetect.IsRight2Left ? string.Concat(second, string.Concat(between.Reverse()), first) : first + between + second;
}
