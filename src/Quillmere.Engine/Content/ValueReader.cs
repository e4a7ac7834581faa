using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Reflection;

namespace Quillmere.Engine.Content;

/// <summary>
/// Turns the texts of content files into values. Vectors are numbers between blanks or commas; lists are split at commas.
/// </summary>
internal static class ValueReader
{
    private static readonly char[] _between = [' ', ',', '\t', '\n', '\r'];

    /// <summary>The type of the items if the type is a list or an array.</summary>
    public static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    /// <param name="type">What the text should become.</param>
    /// <param name="text">As written in the file.</param>
    /// <param name="content">Where named things are looked up.</param>
    /// <param name="missing">Told when a named thing does not exist; what stands in for it is returned.</param>
    /// <exception cref="FormatException">The text is no such value; the message says what was expected.</exception>
    public static object? Read(Type type, string text, ContentFolder content, Action<string> missing)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text;

        if (type == typeof(bool))
            return text switch { "true" => true, "false" => false, _ => throw Wrong("true or false") };

        if (type == typeof(float))
            return Numbers(1) is [var number] ? number : throw Wrong("a number");

        if (type == typeof(Colour))
            return Colour.Parse(text);

        if (type.IsEnum)
            return Enum.TryParse(type, text, out var named) ? named : throw Wrong($"one of {string.Join(", ", Enum.GetNames(type))}");

        if (type == typeof(Vector2))
            return Numbers(2) is [var x, var y] ? new Vector2(x, y) : throw Wrong("two numbers");

        if (type == typeof(Vector3))
            return Numbers(3) is [var x, var y, var z] ? new Vector3(x, y, z) : throw Wrong("two or three numbers");

        if (type == typeof(Vector4))
            return Numbers(4) is [var x, var y, var z, var w] ? new Vector4(x, y, z, w) : throw Wrong("four numbers");

        if (Array.Exists(type.GetInterfaces(), i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(INamedContent<>)))
            return Call(nameof(Find), text, content, missing);

        if (Array.Exists(type.GetInterfaces(), i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IParsable<>)))
            return Call(nameof(Parse), text);

        throw new FormatException($"A {type.Name} can't be written as an attribute.");

        FormatException Wrong(string expected) => new($"\"{text}\" should be {expected}.");

        float[] Numbers(int count)
        {
            var parts = text.Split(_between, StringSplitOptions.RemoveEmptyEntries);
            var numbers = new List<float>();
            foreach (var part in parts)
                numbers.Add(float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
                    ? number
                    : throw Wrong(count == 1 ? "a number" : $"{count} numbers"));
            if (count == 3 && numbers.Count == 2)
                numbers.Add(0);
            return [.. numbers];
        }

        object? Call(string method, params object[] arguments)
        {
            try
            {
                return typeof(ValueReader).GetMethod(method, BindingFlags.NonPublic | BindingFlags.Static)!.MakeGenericMethod(type)
                    .Invoke(null, arguments);
            }
            catch (TargetInvocationException exception) when (exception.InnerException is FormatException or OverflowException)
            {
                throw new FormatException(exception.InnerException.Message);
            }
        }
    }

    public static IEnumerable<string> Items(string text) =>
        text.Split(',', StringSplitOptions.TrimEntries).Where(part => part.Length > 0);

    private static object Find<T>(string name, ContentFolder content, Action<string> missing) where T : INamedContent<T>
    {
        if (!T.Exists(content, name))
            missing($"There is no {typeof(T).Name.ToLowerInvariant()} \"{name}\".");
        return T.Get(content, name);
    }

    private static object Parse<T>(string text) where T : IParsable<T> => T.Parse(text, CultureInfo.InvariantCulture);
}
