using System.Linq;
using System.Text;

namespace Quillmere.Languages;

/// <summary>One word of a chat message.</summary>
/// <param name="Harf">As it was typed, but with its parentheses turned round.</param>
/// <param name="Isfr">It runs from right to left, as words with digits and punctuation do too.</param>
/// <param name="IsDot">A full stop ended it, and not a blank.</param>
public sealed record JomleClass(string Harf, bool Isfr, bool IsDot)
{
    internal string AfterLatin => (IsDot ? "." : " ") + Harf;

    internal string BeforePersian => IsDot ? "." + CPRConverter.faConvertLine(Harf) : CPRConverter.faConvertLine(Harf) + " ";

    internal static List<JomleClass> Split(string text)
    {
        var words = new List<JomleClass>();
        var word = new StringBuilder();
        foreach (var c in text)
        {
            if (c is ' ' or '.')
                EndWord(isDot: c == '.');
            else if (c is not ('\n' or '\r'))
                word.Append(c switch { '(' => ')', ')' => '(', _ => c });
        }

        if (word.Length > 0)
            EndWord(isDot: false);
        return words;

        void EndWord(bool isDot)
        {
            var letters = word.ToString();
            words.Add(new JomleClass(letters, letters.Any(CPRConverter.isFR), isDot));
            word.Clear();
        }
    }

    /// <summary>The word itself, or pieces of it that each fill a line.</summary>
    internal IEnumerable<JomleClass> CutToFit(Predicate<string> fits)
    {
        var rest = Harf;
        while (rest.Length > 1 && !fits(rest))
        {
            var length = 1;
            while (length < rest.Length - 1 && fits(rest[..(length + 1)]))
                length++;
            yield return new JomleClass(rest[..length], Isfr, IsDot: false);
            rest = rest[length..];
        }

        yield return this with { Harf = rest };
    }
}
