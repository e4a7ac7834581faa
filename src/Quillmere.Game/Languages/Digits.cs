using System.Globalization;

namespace Quillmere.Languages;

/// <summary>Whole numbers as the player reads them.</summary>
public static class Digits
{
    /// <summary>In the digits of the player's language, without marks between the thousands.</summary>
    public static string Of(int number) => CPRConverter.GetNumberByLocalize(number.ToString(CultureInfo.InvariantCulture));

    /// <summary>A share of 1 in whole per cent.</summary>
    public static string Percent(float share) => LocalizeDetect.IsRight2Left ? $"% {Of((int)(share * 100))}" : $"{(int)(share * 100)} %";

    /// <summary>Puts words that were shaped apart into the order in which they are read, with blanks between them.</summary>
    public static string InReadingOrder(string first, string second, string between = " ") =>
        LocalizeDetect.IsRight2Left ? second + between + first : first + between + second;
}
