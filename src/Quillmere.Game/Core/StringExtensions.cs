/*
 * Turns text into UTF-8 bytes, repeatable digit strings or deserialized values, and makes random
 * digit strings. ToHashChars builds on GetBytes and, for padding, on GetRandomDigits.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Core;

public static class StringExtensions
{
    public static byte[] GetBytes(this string str) => Encoding.UTF8.GetBytes(str);

    /// <summary>Digits from 0 to 8: a 9 never comes.</summary>
    public static string GetRandomDigits(int lenght, Random? random = null)
    {
        if (lenght < 1)
            return "";

        random ??= Chance.Current.NewGenerator();
        return string.Create(lenght, random, static (digits, random) =>
        {
            foreach (ref var digit in digits)
                digit = (char)('0' + random.Next(0, 9));
        });
    }

    /// <summary>That many digits which are always the same for one text.</summary>
    public static string ToHashChars(this string str, int fixedLenght)
    {
        var hash = FastHash.CalculateHash(str.GetBytes(), 0);
        var digits = hash.ToString(CultureInfo.InvariantCulture);
        // A hash with too few digits is padded from a generator seeded with that hash, so the
        // padding repeats for the same text: a hash of 1234 and a length of 6 give 1234 and two
        // seeded digits.
        if (digits.Length < fixedLenght)
            digits += GetRandomDigits(fixedLenght, new Random((int)hash));
        return digits[..fixedLenght];
    }

    /// <summary>The value that the text holds, or the default when it can't be read.</summary>
    public static T? FromJson<T>(this string str, JsonConverter? customJsonConveter = null)
    {
        try
        {
            // An extra converter goes into a copy of the options, so it serves this call and
            // leaves the shared ones unchanged.
            return JsonSerializer.Deserialize<T>(str,
                customJsonConveter is null ? Json.Options : new(Json.Options) { Converters = { customJsonConveter } });
        }
        catch (Exception exception) when (exception is JsonException or NotSupportedException or InvalidOperationException)
        {
            return default;
        }
    }
}
