using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Quillmere.Engine;

namespace Quillmere.DevTools;

/// <summary>The public static methods of a class as commands, and the words of a line as their arguments.</summary>
public sealed partial class CommandSet(Type? type = null)
{
    public IReadOnlyList<MethodInfo> Methods { get; } =
        [.. type?.GetMethods(BindingFlags.Public | BindingFlags.Static).Where(static method => !method.IsSpecialName) ?? []];

    /// <summary>Blanks end an argument, except between double quotes. None is empty.</summary>
    public static string[] CutIntoArguments(string text) =>
        [.. Argument().Matches(text).Select(static match => match.Groups["word"].Value).Where(static word => word.Length > 0)];

    /// <summary>Several numbers stand between commas: "1,2" is a vector.</summary>
    public static bool ParseStringToObject(Type objectType, string argument, out object? returnObject)
    {
        try
        {
            returnObject = Parse(objectType, argument);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            returnObject = null;
        }

        return returnObject is not null;
    }

    /// <summary>Of the commands of that name, runs the one that takes the most arguments; answers what it returns.</summary>
    public object? RunMethod(string methodName, string[] arguments)
    {
        var calls = Methods.Where(method => method.Name.Equals(methodName, StringComparison.OrdinalIgnoreCase))
            .Select(method => (Method: method, Values: Convert(method.GetParameters(), arguments)))
            .OrderByDescending(static call => call.Values.Count(static value => value is not null))
            .ThenBy(static call => call.Values.Length);
        var (chosen, values) = calls.FirstOrDefault();
        return chosen?.Invoke(null, BindingFlags.DoNotWrapExceptions, null, values, CultureInfo.InvariantCulture);
    }

    /// <summary>A word that is no number leaves all further parameters empty.</summary>
    private static object?[] Convert(ParameterInfo[] parameters, string[] arguments)
    {
        var values = new object?[parameters.Length];
        try
        {
            for (var i = 0; i < Math.Min(parameters.Length, arguments.Length); i++)
                values[i] = Parse(parameters[i].ParameterType, arguments[i]);
            return values;
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            return values;
        }
    }

    /// <summary>None for another type, and for too many or too few numbers.</summary>
    private static object? Parse(Type type, string text)
    {
        var culture = CultureInfo.InvariantCulture;
        return type switch
        {
            _ when type == typeof(string) => text,
            _ when type == typeof(int) => int.Parse(text, culture),
            _ when type == typeof(float) => float.Parse(text, NumberStyles.Float, culture),
            _ when type == typeof(double) => double.Parse(text, NumberStyles.Float, culture),
            _ when type == typeof(bool) => bool.TryParse(text, out var flag) ? flag : int.Parse(text, culture) != 0,
            _ when type == typeof(Vector2) && Numbers(2) is [var x, var y] => new Vector2(x, y),
            _ when type == typeof(Vector3) && Numbers(3) is [var x, var y, var z] => new Vector3(x, y, z),
            _ when type == typeof(Quaternion) && Numbers(4) is [var x, var y, var z, var w] => new Quaternion(x, y, z, w),
            _ when type == typeof(Colour) && Numbers(4) is [var r, var g, var b, var a] => new Colour(r, g, b, a),
            _ when type == typeof(Bounds) && Numbers(4) is [var x, var y, var w, var h] => new Bounds(new(x, y, 0), new(x + w, y + h, 0)),
            _ => null,
        };

        float[] Numbers(int count) =>
            text.Split(',') is var parts && parts.Length == count ? [.. parts.Select(p => float.Parse(p, culture))] : [];
    }

    [GeneratedRegex("\"(?<word>[^\"]*)\"?|(?<word>[^ \"]+)")]
    private static partial Regex Argument();
}
