namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>Pitches by name, in semitones: c4 is 60 and a4, at 440 Hz, is 69.</summary>
internal static class Pitches
{
    /// <summary>0 for "c" to 11 for "b", with "#" or "b" behind it; -1 for anything else.</summary>
    public static int Name(ReadOnlySpan<char> name)
    {
        var place = name.Length is 1 or 2 ? "c d ef g a b".IndexOf(char.ToLowerInvariant(name[0]), StringComparison.Ordinal) : -1;
        if (place < 0 || name[0] == ' ')
            return -1;

        return name.Length == 1 ? place : name[1] switch { '#' => (place + 1) % 12, 'b' => (place + 11) % 12, _ => -1 };
    }

    /// <summary>Reads "c5" or "f#4".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out int pitch)
    {
        var name = text.Length < 2 ? -1 : Name(text[..^1]);
        pitch = name + 12 * (text.Length == 0 ? 0 : text[^1] - '0' + 1);
        return name >= 0 && char.IsAsciiDigit(text[^1]);
    }
}
