using System.Linq;
using System.Text;
using Quillmere.Engine;

namespace Quillmere.Languages;

/// <summary>
/// Brings a right-to-left text as people type it into the form that labels draw. <see cref="CPRConverter.ToPR"/> does the same
/// for texts that arise in play, and its results are stored; this one also keeps blanks and punctuation on their side,
/// turns brackets round, ties lam to alef and leaves every tag with its words.
/// </summary>
internal sealed class Typesetter(bool hasTags)
{
    private const string Brackets = "()<>[]{}«»‹›";
    private const string Signs = "+-−";
    private const string Separators = ".,/:٫٬";

    private readonly StringBuilder _set = new();
    private readonly List<Piece> _line = [];
    private string[] _openTags = [];
    private string[] _writtenTags = [];

    private enum Flow { Neutral, RightToLeft, LeftToRight, Number }

    /// <param name="text">One line or several.</param>
    /// <param name="hasTags">Whether colours, placeholders and other tags are obeyed or, as in what players write, printed.</param>
    public static string Set(string text, bool hasTags = true)
    {
        var typesetter = new Typesetter(hasTags);
        var lines = text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            if (i > 0)
                typesetter._set.Append('\n');
            typesetter.SetLine(lines[i]);
        }

        typesetter.WriteTags([]);
        return typesetter._set.ToString();
    }

    /// <summary>The bracket that opens the other way; any other character as it is.</summary>
    public static char Mirror(char c) => Brackets.IndexOf(c, StringComparison.Ordinal) is >= 0 and var i ? Brackets[i ^ 1] : c;

    private static Flow FlowOf(Rune c) =>
        Rune.IsDigit(c) ? Flow.Number
        : !Rune.IsLetter(c) ? Flow.Neutral
        : c.IsBmp && CPRConverter.isFRToPR((char)c.Value) ? Flow.RightToLeft
        : Flow.LeftToRight;

    private static bool IsVowelMark(Rune c) => c.Value is >= 0x64B and <= 0x652 or 0x670;

    /// <summary>Writes the line from its end to its start, but what runs from left to right in its own order.</summary>
    private void SetLine(string line)
    {
        Read(line);
        JoinLetters();
        SettleNumbers();
        SettleNeutrals();

        for (var end = _line.Count; end > 0;)
        {
            var start = end - 1;
            while (start > 0 && _line[start].Flow != Flow.RightToLeft && _line[start - 1].Flow != Flow.RightToLeft)
                start--;
            for (var i = start; i < end; i++)
                Write(_line[i]);
            end = start;
        }
    }

    /// <summary>Takes a line apart into characters and placeholders, each with the tags that are open around it.</summary>
    private void Read(string line)
    {
        _line.Clear();
        for (var i = 0; i < line.Length;)
        {
            var close = hasTags ? line.IndexOf(line[i] switch { '[' => ']', '<' => '>', '{' => '}', _ => '\0' }, i) : -1;
            var span = close < 0 ? "" : line[i..(close + 1)];
            if (span.Length > 0 && (span[0] == '{' || ObeyTag(span)))
            {
                if (span[0] == '{')
                    _line.Add(new Piece(span, Flow.Number, _openTags));
                i += span.Length;
                continue;
            }

            Rune.DecodeFromUtf16(line.AsSpan(i), out var c, out var length);
            if (!IsVowelMark(c)) // it would need a place over its letter
                _line.Add(new Piece(Rune.IsDigit(c) ? CPRConverter.ToPRNumber($"{Rune.GetNumericValue(c)}") : c.ToString(), FlowOf(c),
                    _openTags));
            i += length;
        }
    }

    /// <summary>Gives letters the shapes that their neighbours ask for. The mark that parts two letters has then done its work.</summary>
    private void JoinLetters()
    {
        const char NonJoiner = '\u200C';
        const char Lam = '\u0644';
        // After a joining letter it is the next code.
        const string AlefsAndTheirLigatures = "\u0622\uFEF5\u0623\uFEF7\u0625\uFEF9\u0627\uFEFB";

        var typed = _line.ToArray();
        _line.Clear();
        for (var i = 0; i < typed.Length; i++)
        {
            var (previous, current, next) = (At(i - 1), At(i), At(i + 1));
            if (current == Lam && next != 0 && AlefsAndTheirLigatures.IndexOf(next) is >= 0 and var alef && alef % 2 == 0)
            {
                var joins = ArabicLetter.TryGet(previous, out var before) && before.JoinsNext;
                _line.Add(typed[i++] with { Text = ((char)(AlefsAndTheirLigatures[alef + 1] + (joins ? 1 : 0))).ToString() });
            }
            else if (current != NonJoiner)
            {
                _line.Add(typed[i].Flow == Flow.RightToLeft
                    ? typed[i] with { Text = CPRConverter.convertChar(previous, current, next).ToString() }
                    : typed[i]);
            }
        }

        char At(int i) => i >= 0 && i < typed.Length ? typed[i].Text[0] : '\0';
    }

    /// <summary>A number keeps its sign, its separators and the Latin word before it.</summary>
    private void SettleNumbers()
    {
        for (var i = 0; i < _line.Count - 1; i++)
        {
            var isAfterNumber = i > 0 && _line[i - 1].Flow == Flow.Number;
            if (_line[i + 1].Flow == Flow.Number && (isAfterNumber ? Separators : Signs).Contains(_line[i].Text, StringComparison.Ordinal))
                _line[i] = _line[i] with { Flow = Flow.Number };
        }

        var isAfterLatin = false;
        for (var i = 0; i < _line.Count; i++)
        {
            if (_line[i].Flow == Flow.Number && isAfterLatin)
                _line[i] = _line[i] with { Flow = Flow.LeftToRight };
            else if (_line[i].Text != " ")
                isAfterLatin = _line[i].Flow == Flow.LeftToRight;
        }
    }

    /// <summary>Blanks and punctuation belong to Latin words only when they stand between two of them.</summary>
    private void SettleNeutrals()
    {
        for (var start = 0; start < _line.Count; start++)
        {
            var end = start;
            while (end < _line.Count && _line[end].Flow == Flow.Neutral)
                end++;

            var isInLatin = start > 0 && end < _line.Count && _line[start - 1].Flow == Flow.LeftToRight
                && _line[end].Flow == Flow.LeftToRight;
            for (; start < end; start++)
                _line[start] = _line[start] with { Flow = isInLatin ? Flow.LeftToRight : Flow.RightToLeft };
        }
    }

    private void Write(Piece piece)
    {
        WriteTags(piece.Tags);
        _set.Append(piece is { Flow: Flow.RightToLeft, Text: [var c] } ? Mirror(c).ToString() : piece.Text);
    }

    /// <summary>Closes and opens what differs from the tags around the last piece.</summary>
    private void WriteTags(string[] tags)
    {
        var same = _writtenTags.Zip(tags).TakeWhile(pair => pair.First == pair.Second).Count();
        for (var i = _writtenTags.Length - 1; i >= same; i--)
            _set.Append(_writtenTags[i][0] == '[' ? "[-]" : $"</{_writtenTags[i][1..^1].Split('=')[0]}>");
        foreach (var tag in tags[same..])
            _set.Append(tag);
        _writtenTags = tags;
    }

    /// <summary>Opens or closes a tag; false when it is none and has to be printed.</summary>
    private bool ObeyTag(string tag)
    {
        var name = tag[1..^1];
        if (tag[0] == '[' ? Colour.TryParse(name, out _) : name is "b" || name.StartsWith("color=", StringComparison.Ordinal)
            || name.StartsWith("link=", StringComparison.Ordinal))
        {
            _openTags = [.. _openTags, tag];
            return true;
        }

        var closed = (tag[0], name) switch
        {
            ('[', "-") or ('<', "/color") => "color",
            ('<', "/b") => "b",
            ('<', "/link") => "link",
            _ => null,
        };
        if (closed is null)
            return false;

        var last = Array.FindLastIndex(_openTags,
            open => open.StartsWith(closed == "color" && open[0] == '[' ? "[" : "<" + closed, StringComparison.Ordinal));
        if (last >= 0)
            _openTags = [.. _openTags[..last], .. _openTags[(last + 1)..]];
        return true;
    }

    private readonly record struct Piece(string Text, Flow Flow, string[] Tags);
}
