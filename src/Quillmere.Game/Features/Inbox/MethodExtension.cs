/*
 * Turns entries of a text dictionary into typed values, and answers false where the key is missing
 * or the text doesn't fit. The overloads for plain value types go through TryParse, the generic
 * one reads JSON, and both ways end in TryRead, which looks up the key and decides what is
 * reported.
 */
using System.Globalization;
using System.Text.Json;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Texts = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Quillmere.Features.Inbox;

/// <summary>Reads typed values from a dictionary of texts. Only a missing key is no error.</summary>
public static class MethodExtension
{
    /// <summary>
    /// The type of the out variable picks the overload. A type without one of its own, such as an
    /// enum, falls to the generic method and must be stored as JSON.
    /// </summary>
    public static bool TryGetValue(this Texts? dictionary, string key, out int value) => TryParse(dictionary, key, out value);

    public static bool TryGetValue(this Texts? dictionary, string key, out float value) => TryParse(dictionary, key, out value);

    public static bool TryGetValue(this Texts? dictionary, string key, out long value) => TryParse(dictionary, key, out value);

    public static bool TryGetValue(this Texts? dictionary, string key, out double value) => TryParse(dictionary, key, out value);

    public static bool TryGetValue(this Texts? dictionary, string key, out bool value) => TryParse(dictionary, key, out value);

    public static bool TryGetValue(this Texts? dictionary, string key, out DateTime value) => TryParse(dictionary, key, out value);

    public static bool TryGetValue(this Texts? dictionary, string key, out TimeSpan value) => TryParse(dictionary, key, out value);

    public static bool TryGetValue(this Texts? dictionary, string key, out Guid value) => TryParse(dictionary, key, out value);

    /// <summary>The text is JSON.</summary>
    public static bool TryGetValue<T>(this Texts? dictionary, string key, out T? value) =>
        TryRead(dictionary, key, Json.Read<T>, out value);

    /// <summary>
    /// The invariant culture makes the result independent of the device's language: as a float,
    /// "1.5" is one and a half, and "1,5" is 15, because the comma only separates groups.
    /// </summary>
    private static bool TryParse<T>(Texts? dictionary, string key, out T value) where T : struct, IParsable<T> =>
        TryRead(dictionary, key, static text => T.Parse(text, CultureInfo.InvariantCulture), out value);

    private static bool TryRead<T>(Texts? dictionary, string key, Func<string, T?> read, out T? value)
    {
        value = default;
        if (dictionary is null)
        {
            Reports.Error("Dictioany is null");
            return false;
        }

        // With "out var" the dictionary's own method wins over the extensions above, so this is a
        // plain lookup and no recursion.
        if (!dictionary.TryGetValue(key, out var text))
            return false;

        try
        {
            value = read(text);
            return true;
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentNullException or JsonException)
        {
            // An int entry of "3000000000" overflows and ends here, with value still 0. Exceptions
            // of other types go on to the caller.
            Reports.Error($"Can't parse parameter: \"{key}\" , to type: \"{typeof(T).Name}\"");
            return false;
        }
    }
}
