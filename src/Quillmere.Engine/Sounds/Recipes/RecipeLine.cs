using System.Globalization;
using Quillmere.Engine.Content;
using Quillmere.Engine.Motion;

namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>A line of a sound file without its comment: a word that says what it is about, and values.</summary>
internal readonly struct RecipeLine(string file, int number, string text)
{
    private readonly string[] _words = text.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);

    public string Word => _words[0];

    public ReadOnlySpan<string> Values => _words.AsSpan(1);

    public int Count => _words.Length - 1;

    public bool IsEmpty => _words.Length == 0;

    public string this[int value] => value < Count ? _words[value + 1] : throw Fault($"\"{Word}\" needs more values.");

    /// <summary>How many values the longest braces hold, at least 1.</summary>
    public int Takes
    {
        get
        {
            var most = 1;
            for (var open = text.IndexOf('{', StringComparison.Ordinal); open >= 0; open = text.IndexOf('{', open + 1))
                most = Math.Max(most, text[open..].Split('}')[0][1..].Split(' ', StringSplitOptions.RemoveEmptyEntries).Length);
            return most;
        }
    }

    /// <summary>The line before a colon and the text behind it; none without a colon.</summary>
    public (RecipeLine Head, string Notes)? SplitAtColon()
    {
        var colon = text.IndexOf(':', StringComparison.Ordinal);
        return colon < 0 ? null : (new RecipeLine(file, number, text[..colon]), text[(colon + 1)..]);
    }

    /// <summary>In braces stand several values, one for each take: "{c5 d5 e5}".</summary>
    public RecipeLine ForTake(int take)
    {
        var rest = text;
        for (var open = rest.IndexOf('{', StringComparison.Ordinal); open >= 0; open = rest.IndexOf('{', StringComparison.Ordinal))
        {
            var close = rest.IndexOf('}', open);
            var values = close < 0
                ? throw Fault("A brace is not closed.")
                : rest[(open + 1)..close].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            rest = rest[..open] + (values.Length == 0 ? throw Fault("There is nothing between the braces.") : values[take % values.Length])
                + rest[(close + 1)..];
        }

        return new RecipeLine(file, number, rest);
    }

    /// <summary>Reads "0.5" and "1/2".</summary>
    public float Number(int value)
    {
        var parts = this[value].Split('/');
        var (above, below) = (0f, 1f);
        return parts.Length <= 2 && TryRead(parts[0], out above) && (parts.Length == 1 || TryRead(parts[1], out below)) && below != 0
            ? above / below
            : throw Fault($"\"{this[value]}\" should be a number.");

        static bool TryRead(string text, out float number) =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
    }

    public float Number(int value, float otherwise) => value < Count ? Number(value) : otherwise;

    /// <summary>All values as one line through time.</summary>
    public Curve Curve() => Motion.Curve.TryParse(string.Join(' ', _words[1..]), null, out var curve)
        ? curve
        : throw Fault($"\"{Word}\" needs values over the seconds, such as \"0 1@0.02 0@0.5\".");

    public RecipeException Fault(string what) => new(new ContentFault(file, number, what));
}
