namespace Quillmere.Core;

public static class EnumExtensions
{
    public static T Cast<T>(this int value) where T : struct, Enum => (T)Enum.ToObject(typeof(T), value);

    /// <summary>The member of that name, in exact case, or of that number; after a report the one of value 0 when there is none.</summary>
    public static T ToEnum<T>(this string enumValue) where T : struct, Enum
    {
        try
        {
            return Enum.Parse<T>(enumValue);
        }
        catch (Exception exception) when (exception is ArgumentException or OverflowException)
        {
            ErrorSink.Record(exception,
                $"Error when trying to parse enum value from string [{enumValue}] with enum type [{typeof(T).Name}]");
            return default;
        }
    }
}
