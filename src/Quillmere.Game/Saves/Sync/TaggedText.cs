using System.ComponentModel;
using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>A value as a text that names its type, such as "42#T#System.Int64#T#System.Private.CoreLib".</summary>
internal static class TaggedText
{
    private const string Separator = "#T#";

    public static bool IsTagged(string text) => text.Contains(Separator, StringComparison.Ordinal);

    public static string Of(object value)
    {
        var type = value.GetType();
        return string.Join(Separator, PlainOf(value), type.FullName, type.Assembly.GetName().Name);
    }

    /// <summary>The text of a value whose type can be converted to a text and back; any other is an error.</summary>
    public static string PlainOf(object value)
    {
        if (value is string text)
            return text;

        var converter = TypeDescriptor.GetConverter(value.GetType());
        var (there, back) = (converter.CanConvertTo(typeof(string)), converter.CanConvertFrom(typeof(string)));
        if (there && back)
            return converter.ConvertToInvariantString(value)!;

        Reports.Error(
            $"[PlayerPrefsDB] Converter type: {converter.GetType()} is unable to read/write from a string, throwing an exception...");
        var reason = (there, back) switch
        {
            (false, false) => "We can't convert it to a string! ...nor can we convert it back from a string! ",
            (false, true) => "We can't convert it to a string! ",
            _ => "We can't convert it back from a string! ",
        };
        throw new InvalidOperationException($"Can't convert object: '{value}' of type: '{value.GetType()}' to a string, because: {reason}");
    }

    /// <summary>The value again, or none when the text is damaged. Only types of the runtime's own library are made from a text.</summary>
    public static object? Rebuild(string tagged)
    {
        try
        {
            var parts = tagged.Split(Separator, StringSplitOptions.RemoveEmptyEntries);
            var type = typeof(object).Assembly.GetType(parts[1], throwOnError: true)!;
            return TypeDescriptor.GetConverter(type).ConvertFromInvariantString(parts[0]);
        }
#pragma warning disable CA1031 // converters wrap what goes wrong in exceptions of any type
        catch (Exception exception)
#pragma warning restore CA1031
        {
            Reports.Error("[PlayerPrefsDB] Something went wrong rebuilding our object! "
                + $"Error: '{exception.Message}', Stack trace: {exception.StackTrace}");
            return null;
        }
    }
}
