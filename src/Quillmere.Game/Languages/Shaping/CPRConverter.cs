using System.Globalization;
using System.IO;
using System.Text;

namespace Quillmere.Languages;

/// <summary>Prepares Persian for labels, which draw one glyph per character from left to right: letters in their joined
/// shapes, the start of the sentence at the end of the text, and digits of the script.</summary>
public static partial class CPRConverter
{
    // The Arabic digits, not the Persian ones of U+06F0: labels draw these codes with the Persian shapes.
    private const char FirstDigit = '\u0660';

    /// <summary>Shapes a text line by line; digits outside of tags and placeholders become those of the script.</summary>
    public static string ToPR(string text)
    {
        var lines = new List<string>();
        using var reader = new StringReader(text);
        while (reader.ReadLine() is { } line)
            lines.Add(faConvertLine(line));
        return ConvertDigits(string.Join('\n', lines), opening: "{[", closing: "}]");
    }

    /// <summary>Shapes one line and leaves its digits as they are.</summary>
    public static string faConvertLine(string line) => Shape(line, isFRToPR, opening: "{", closing: "}");

    /// <summary>The shape of a letter between its neighbours; 0 stands for no neighbour.</summary>
    public static char convertChar(int previous, int current, int next)
    {
        if (!ArabicLetter.TryGet(current, out var letter))
            return (char)current;

        var joinsPrevious = ArabicLetter.TryGet(previous, out var before) && before.JoinsNext;
        var joinsNext = ArabicLetter.TryGet(next, out _);
        return (joinsPrevious, joinsNext) switch
        {
            (false, false) => letter.Isolated,
            (true, false) => letter.Final,
            (false, true) => letter.Initial,
            (true, true) => letter.Medial,
        };
    }

    /// <summary>Whether a character belongs to the script that runs from right to left.</summary>
    public static bool isFRToPR(char c) => c is >= '\u0600' and <= '\u06FF' or >= '\uFE70';

    /// <summary>The same for letters, and true for blanks, digits and punctuation as well.</summary>
    public static bool isFR(char c) => c is >= '\u0600' and <= '\u06FF' or >= '\uFE70' and <= '\uFEFF' or < 'A';

    public static bool isFR(string text)
    {
        foreach (var c in text)
            if (isFRToPR(c))
                return true;
        return false;
    }

    /// <summary>Every Latin digit becomes the one of the script, wherever it stands.</summary>
    public static string ToPRNumber(string text) => MoveDigits(text, from: '0', to: FirstDigit);

    public static string ToEnglishNumber(string text) => MoveDigits(text, from: FirstDigit, to: '0');

    /// <summary>
    /// The whole number that a label shows, in any digits and with separators. Allocates nothing, for labels that count in every frame.
    /// </summary>
    public static bool TryReadNumber(ReadOnlySpan<char> text, out int value)
    {
        value = 0;
        Span<char> digits = stackalloc char[32];
        if (text.Length > digits.Length)
            return false;

        for (var i = 0; i < text.Length; i++)
            digits[i] = text[i] is >= FirstDigit and <= '\u0669' ? (char)(text[i] - FirstDigit + '0') : text[i];
        return int.TryParse(digits[..text.Length], NumberStyles.Integer | NumberStyles.AllowThousands,
            CultureInfo.InvariantCulture, out value);
    }

    /// <summary>The text with the digits of the current language; every number that a label shows passes through here.</summary>
    public static string GetNumberByLocalize(string text) => LocalizeDetect.IsRight2Left ? ToPRNumber(text) : ToEnglishNumber(text);

    /// <summary>The same for a text with colour tags, which keep their digits.</summary>
    public static string GetDetectNumberByLocalize(string text) =>
        LocalizeDetect.IsRight2Left ? ConvertDigits(text, opening: "[", closing: "]") : ToEnglishNumber(text);

    private static bool IsDigitOfTheScript(char c) => c is >= FirstDigit and <= '\u0669' or >= '\u06F0' and <= '\u06F9';

    /// <summary>
    /// Puts a line into the order in which it is seen: letters of the script one by one from the right, all else in runs that keep their
    /// order.
    /// </summary>
    private static string Shape(string line, Predicate<char> isRightToLeft, string opening, string closing) =>
        string.Create(line.Length, (line, isRightToLeft, opening, closing), static (seen, given) =>
        {
            var (line, isRightToLeft, opening, closing) = given;
            var end = seen.Length;
            for (var start = 0; start < line.Length;)
            {
                var length = LengthOfRun(line, start, isRightToLeft, opening, closing);
                end -= length;
                line.AsSpan(start, length).CopyTo(seen[end..]);
                if (length == 1 && isRightToLeft(line[start]))
                    seen[end] = convertChar(start > 0 ? line[start - 1] : 0, line[start], start + 1 < line.Length ? line[start + 1] : 0);
                start += length;
            }
        });

    private static int LengthOfRun(string line, int start, Predicate<char> isRightToLeft, string opening, string closing)
    {
        var end = start;
        if (isRightToLeft(line[start]))
        {
            while (end < line.Length && IsDigit(line[end]))
                end++; // a number reads from left to right in every script
            return Math.Max(1, end - start);
        }

        var inSpan = false;
        for (; end < line.Length; end++)
        {
            if (inSpan)
                inSpan = !closing.Contains(line[end]);
            else if (opening.Contains(line[end]))
                inSpan = true;
            else if (isRightToLeft(line[end]))
                break;
        }

        return end - start;

        static bool IsDigit(char c) => char.IsAsciiDigit(c) || IsDigitOfTheScript(c);
    }

    private static string ConvertDigits(string text, string opening, string closing)
    {
        var converted = new StringBuilder(text.Length);
        var inSpan = false;
        foreach (var c in text)
        {
            inSpan = inSpan ? !closing.Contains(c) : opening.Contains(c);
            converted.Append(!inSpan && char.IsAsciiDigit(c) ? (char)(c - '0' + FirstDigit) : c);
        }

        return converted.ToString();
    }

    private static string MoveDigits(string text, char from, char to) =>
        text.AsSpan().IndexOfAnyInRange(from, (char)(from + 9)) < 0
            ? text
            : string.Create(text.Length, (text, from, to), static (moved, given) =>
            {
                for (var i = 0; i < moved.Length; i++)
                {
                    var digit = given.text[i] - given.from;
                    moved[i] = digit is >= 0 and <= 9 ? (char)(given.to + digit) : given.text[i];
                }
            });
}
