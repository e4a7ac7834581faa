using System.Collections.Frozen;

namespace Quillmere.Languages;

/// <summary>The four shapes of a letter of the Arabic script, which depend on its neighbours.</summary>
internal readonly record struct ArabicLetter(char Isolated, char Final, char Initial, char Medial, bool JoinsNext)
{
    // A letter, then its isolated shape; the final, initial and medial shapes follow that one in Unicode.
    private const string JoiningBothSides =
        "\u0626\uFE89\u0628\uFE8F\u062A\uFE95\u062B\uFE99\u062C\uFE9D\u062D\uFEA1\u062E\uFEA5\u0633\uFEB1\u0634\uFEB5\u0635\uFEB9" +
        "\u0636\uFEBD\u0637\uFEC1\u0638\uFEC5\u0639\uFEC9\u063A\uFECD\u0641\uFED1\u0642\uFED5\u0643\uFED9\u0644\uFEDD\u0645\uFEE1" +
        "\u0646\uFEE5\u0647\uFEE9\u064A\uFEF1\u067E\uFB56\u0686\uFB7A\u06A9\uFB8E\u06AF\uFB92\u06CC\uFBFC";

    private const string JoiningThePreviousOnly =
        "\u0622\uFE81\u0623\uFE83\u0624\uFE85\u0625\uFE87\u0627\uFE8D\u0629\uFE93\u062F\uFEA9\u0630\uFEAB\u0631\uFEAD\u0632\uFEAF" +
        "\u0648\uFEED\u0649\uFEEF\u0698\uFB8A";

    // These turn into their isolated shape when they stand alone; all others stay as they were typed.
    private const string IsolatedByShape = "\u064A\u0643\u0626\u0629\u0649\u0624\u0623\u0625";

    private static readonly FrozenDictionary<char, ArabicLetter> _all = MakeAll();

    /// <summary>Finds a letter by its own code or by that of its isolated shape.</summary>
    public static bool TryGet(int code, out ArabicLetter letter)
    {
        letter = default;
        return code is > 0 and <= char.MaxValue && _all.TryGetValue((char)code, out letter);
    }

    /// <summary>What is typed for a shape: one letter, or lam and alef for their ligatures. None for anything else.</summary>
    public static string? TypedFormOf(char shape)
    {
        if (shape is >= '\uFEF5' and <= '\uFEFC')
            return "\u0644" + "\u0622\u0623\u0625\u0627"[(shape - '\uFEF5') / 2];

        return Find(JoiningBothSides, shapes: 4) ?? Find(JoiningThePreviousOnly, shapes: 2);

        string? Find(string letters, int shapes)
        {
            for (var i = 0; i < letters.Length; i += 2)
                if (shape == letters[i] || (shape >= letters[i + 1] && shape < letters[i + 1] + shapes))
                    return letters[i].ToString();
            return null;
        }
    }

    private static FrozenDictionary<char, ArabicLetter> MakeAll()
    {
        var all = new Dictionary<char, ArabicLetter>();
        for (var i = 0; i < JoiningBothSides.Length; i += 2)
        {
            var isolated = JoiningBothSides[i + 1];
            Add(JoiningBothSides[i],
                new ArabicLetter(isolated, (char)(isolated + 1), (char)(isolated + 2), (char)(isolated + 3), JoinsNext: true));
        }

        for (var i = 0; i < JoiningThePreviousOnly.Length; i += 2)
        {
            var isolated = JoiningThePreviousOnly[i + 1];
            Add(JoiningThePreviousOnly[i],
                new ArabicLetter(isolated, (char)(isolated + 1), isolated, (char)(isolated + 1), JoinsNext: false));
        }

        return all.ToFrozenDictionary();

        void Add(char typed, ArabicLetter letter)
        {
            all.Add(letter.Isolated, letter);
            all.Add(typed, IsolatedByShape.Contains(typed) ? letter : letter with { Isolated = typed });
        }
    }
}
