using System.Linq;

namespace Quillmere.Services.Utilities;

public static class ObjectArrayExtensions
{
    /// <summary>The value as a T; a missing value or one of another type is an error.</summary>
    public static T ConvertTo<T>(this object? value) => value is null ? throw new InvalidCastException("Can't convert!") : (T)value;

    /// <summary>The elements that are a T, in their order.</summary>
    public static T[] As<T>(this object?[] values) => values.OfType<T>().ToArray();
}
