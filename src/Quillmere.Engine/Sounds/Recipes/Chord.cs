namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>
/// A chord such as "Am" or "G7", from which accompaniments take their notes by degree: 1 root, 3 third, 5 fifth, 8 the octave, 10 the next
/// third.
/// </summary>
internal readonly record struct Chord(int Root, int Third, int Fifth, int Seventh)
{
    public static bool TryParse(string text, out Chord chord)
    {
        chord = default;
        var root = text.Length == 0 ? -1 : Pitches.Name(text.AsSpan(0, text.Length > 1 && text[1] is '#' or 'b' ? 2 : 1));
        if (root < 0)
            return false;

        var kind = text[(text.Length > 1 && text[1] is '#' or 'b' ? 2 : 1)..];
        var (third, fifth, seventh) = kind switch
        {
            "" => (4, 7, 12),
            "m" => (3, 7, 12),
            "7" => (4, 7, 10),
            "m7" => (3, 7, 10),
            "maj7" => (4, 7, 11),
            "sus" => (5, 7, 12),
            "dim" => (3, 6, 9),
            _ => (0, 0, 0),
        };
        chord = new Chord(root, third, fifth, seventh);
        return third > 0;
    }

    /// <param name="degree">From 1 upwards, as musicians count.</param>
    /// <param name="octave">The octave in which the root lies, or just below it.</param>
    public int Pitch(int degree, int octave)
    {
        var step = ((degree - 1) % 7) switch
        {
            0 => 0,
            1 => 2,
            2 => Third,
            3 => 5,
            4 => Fifth,
            5 => 9,
            _ => Seventh,
        };
        return 12 * (octave + 1 + (degree - 1) / 7) + (Root > 6 ? Root - 12 : Root) + step;
    }
}
