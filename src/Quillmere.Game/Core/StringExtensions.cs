using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Quillmere.Engine;

namespace Quillmere.Core;

public static class StringExtensions
{
    private static readonly JsonSerializerOptions _json = new() { IncludeFields = true, PropertyNameCaseInsensitive = true };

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

    /// <summary>The value that the text holds, or the default when it can't be read.</summary>
    public static T? FromJson<T>(this string str, JsonConverter? customJsonConveter = null)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(str, customJsonConveter is null ? _json : new(_json) { Converters = { customJsonConveter } });
        }
        catch (Exception exception) when (exception is JsonException or NotSupportedException or InvalidOperationException)
        {
            return default;
        }
    }
}
