namespace Quillmere.Engine.Texts;

/// <summary>Splits letters into lines. A text that begins at its right end, as shaped Persian does, fills its lines from there.</summary>
internal sealed class LineBreaker
{
    /// <summary>The letters of each line, in the order of the lines; spaces at a break belong to none.</summary>
    public List<Range> Lines { get; } = [];

    /// <summary>Whether a word was wider than a whole line and had to be cut.</summary>
    public bool CutsWords { get; private set; }

    public void Break(ReadOnlySpan<Letter> letters, float room, bool fromRight)
    {
        Lines.Clear();
        CutsWords = false;
        var start = 0;
        for (var i = 0; i <= letters.Length; i++)
        {
            if (i < letters.Length && !letters[i].IsLineEnd)
                continue;

            BreakParagraph(letters[start..i], start, room, fromRight);
            start = i + 1;
        }
    }

    /// <summary>Narrows the lines as far as their number stays, so that none is left with a single word.</summary>
    public void Even(ReadOnlySpan<Letter> letters, float room, bool fromRight)
    {
        var (count, cuts) = (Lines.Count, CutsWords);
        var (tooNarrow, enough) = (room / 2, room);
        for (var i = 0; i < 7; i++)
        {
            var middle = (tooNarrow + enough) / 2;
            Break(letters, middle, fromRight);
            if (Lines.Count == count && CutsWords == cuts)
                enough = middle;
            else
                tooNarrow = middle;
        }

        Break(letters, enough, fromRight);
    }

    private static bool CanBreak(in Letter before, in Letter after) =>
        (before.IsSpace && !after.IsSpace) || before.Character == '-' && after.Character > '9' || before.IsIdeograph && after.IsIdeograph;

    /// <summary>Counts letters in reading order: from the right end when the text begins there.</summary>
    private void BreakParagraph(ReadOnlySpan<Letter> letters, int offset, float room, bool fromRight)
    {
        var start = 0;
        do
        {
            var (end, next) = TakeLine(letters, start, room, fromRight);
            Lines.Add(fromRight
                ? new Range(offset + letters.Length - end, offset + letters.Length - start)
                : new Range(offset + start, offset + end));
            start = next;
        }
        while (start < letters.Length);
    }

    private (int End, int Next) TakeLine(ReadOnlySpan<Letter> letters, int start, float room, bool fromRight)
    {
        var width = 0f;
        var cut = start;
        for (var i = start; i < letters.Length; i++)
        {
            ref readonly var letter = ref letters[fromRight ? letters.Length - 1 - i : i];
            if (i > start && CanBreak(letters[fromRight ? letters.Length - i : i - 1], letter))
                cut = i;

            width += letter.Width;
            if (width <= room || letter.IsSpace || i == start)
                continue;

            if (cut == start)
            {
                CutsWords = true;
                return (i, i);
            }

            var end = cut;
            while (end > start && letters[fromRight ? letters.Length - end : end - 1].IsSpace)
                end--;
            return (end, cut);
        }

        return (letters.Length, letters.Length);
    }
}
