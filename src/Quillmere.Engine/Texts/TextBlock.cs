using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmere.Engine.Texts;

/// <summary>A text laid out in lines, which shrink or break to fit their room. Characters are drawn from left to right just as they stand,
/// one glyph each: Persian has to arrive shaped and in the order in which it is seen.</summary>
/// <param name="changed">Called whenever the text has to be drawn anew.</param>
public sealed partial class TextBlock(Action? changed = null)
{
    private const float LeastFit = 0.8f;

    private static readonly Letters _measured = new();
    private static readonly LineBreaker _measuredLines = new();

    private readonly Letters _letters = new();
    private readonly LineBreaker _breaker = new();
    private readonly List<TextLine> _lines = [];
    private bool _isLaidOut;
    private float _fit = 1;

    public string Text { get; set => Set(ref field, value); } = "";

    public float FontSize { get; set => Set(ref field, value); } = 40;

    public FontWeight Weight { get; set => Set(ref field, value); } = FontWeight.Bold;

    /// <summary>Where lines stand in <see cref="Width"/>, or in the widest line when there is no such limit.</summary>
    public TextAlignment Alignment { get; set => Set(ref field, value); }

    /// <summary>Longer lines are broken; 0 lets them run on.</summary>
    public float Width { get; set => Set(ref field, value); }

    /// <summary>The room that <see cref="ShrinksToFit"/> keeps to; 0 is no limit.</summary>
    public float Height { get; set => Set(ref field, value); }

    /// <summary>What does not fit into so many lines is not shown; 0 is no limit.</summary>
    public int LineLimit { get; set => Set(ref field, value); }

    /// <summary>From one baseline to the next, as a part of the font size.</summary>
    public float LineSpacing { get; set => Set(ref field, value); } = 1.4f;

    /// <summary>Added after each letter.</summary>
    public float LetterSpacing { get; set => Set(ref field, value); }

    /// <summary>
    /// A line that is too long shrinks to four fifths before it breaks; broken lines shrink as far as their room asks.
    /// Running text, which is of regular weight, rather breaks where it has room for a second line.
    /// </summary>
    public bool ShrinksToFit { get; set => Set(ref field, value); }

    /// <summary>As running text does. For texts side by side, which should be of one size.</summary>
    public bool BreaksFirst { get; set => Set(ref field, value); }

    /// <summary>The text begins at its right end, as shaped Persian does: the first line shows that end.</summary>
    public bool BeginsAtRight { get; set => Set(ref field, value); }

    /// <summary>Whether tags such as [7ccb3a] are obeyed or shown.</summary>
    public bool HasMarkup { get; set => Set(ref field, value); } = true;

    /// <summary>Multiplies the fill of all letters, also of those that markup has coloured.</summary>
    public Colour Tint { get; set => Set(ref field, value); } = Colour.White;

    public TextStyle Style
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            changed?.Invoke();
        }
    } = TextStyle.Plain;

    /// <summary>The width that is set, or else that of the widest line; the height of all lines.</summary>
    public Vector2 Size => new(Width > 0 ? Width : PrintedWidth, Lines.Length * FontSize * _fit * LineSpacing);

    /// <summary>The width of the widest line as it is printed.</summary>
    public float PrintedWidth
    {
        get
        {
            var width = 0f;
            foreach (ref readonly var line in Lines)
                width = MathF.Max(width, line.Width);
            return width;
        }
    }

    public ReadOnlySpan<TextLine> Lines
    {
        get
        {
            LayOut();
            return CollectionsMarshal.AsSpan(_lines);
        }
    }

    /// <summary>How far the text has shrunk to fit; 1 is its full size.</summary>
    public float Fit
    {
        get
        {
            LayOut();
            return _fit;
        }
    }

    /// <summary>The printed width of another text in this font, without breaking it.</summary>
    public float Measure(ReadOnlySpan<char> text)
    {
        _measured.Read(text, Weight, FontSize, LetterSpacing, HasMarkup);
        _measuredLines.Break(_measured.Items, float.PositiveInfinity, BeginsAtRight);
        return WidestLine(_measured, _measuredLines);
    }

    /// <summary>The link at a point measured from the upper left corner of the block, y upwards; or none.</summary>
    public string? FindLink(Vector2 point)
    {
        var lines = Lines;
        var row = -point.Y / (FontSize * _fit * LineSpacing);
        if (row < 0 || row >= lines.Length)
            return null;

        foreach (ref var letter in LettersOf(lines[(int)row]))
            if (point.X >= letter.Left && point.X < letter.Left + letter.Width * _fit)
                return letter.Link;
        return null;
    }

    /// <summary>What is added after the last letter of a line does not count.</summary>
    private float WidestLine(Letters letters, LineBreaker breaker)
    {
        var widest = 0f;
        foreach (var line in breaker.Lines)
        {
            var width = -LetterSpacing;
            foreach (ref var letter in letters.Items[line])
                width += letter.Width;
            widest = MathF.Max(widest, width);
        }

        return widest;
    }

    private Span<Letter> LettersOf(in TextLine line) => _letters.Items[line.Letters];

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        _isLaidOut = false;
        changed?.Invoke();
    }

    private bool RatherBreaks => (BreaksFirst || Weight == FontWeight.Regular) && LineLimit != 1 && Height >= 2 * FontSize * LineSpacing;

    private void LayOut()
    {
        if (_isLaidOut)
            return;

        _isLaidOut = true;
        _letters.Read(Text, Weight, FontSize, LetterSpacing, HasMarkup);
        BreakLines();
        PlaceLines();
    }

    private void BreakLines()
    {
        _fit = 1;
        _breaker.Break(_letters.Items, float.PositiveInfinity, BeginsAtRight);
        var widest = WidestLine(_letters, _breaker);
        var isTooWide = Width > 0 && widest > Width;
        if (isTooWide && ShrinksToFit && widest * LeastFit <= Width && !RatherBreaks)
            (_fit, isTooWide) = (Width / widest, false);
        if (isTooWide)
            _breaker.Break(_letters.Items, Width, BeginsAtRight);

        while (ShrinksToFit && _fit > 0.2f && !LinesHaveRoom())
        {
            _fit *= 0.96f;
            _breaker.Break(_letters.Items, Width > 0 ? Width / _fit : float.PositiveInfinity, BeginsAtRight);
        }

        if (isTooWide && (Alignment == TextAlignment.Centre || EndsInLoneWord()))
            _breaker.Even(_letters.Items, Width / _fit, BeginsAtRight);
    }

    private bool LinesHaveRoom()
    {
        var count = _breaker.Lines.Count;
        return !_breaker.CutsWords && (LineLimit <= 0 || count <= LineLimit)
            && (Height <= 0 || count * FontSize * _fit * LineSpacing <= Height);
    }

    private bool EndsInLoneWord()
    {
        foreach (ref var letter in _letters.Items[_breaker.Lines[^1]])
            if (letter.IsSpace)
                return false;
        return true;
    }

    private void PlaceLines()
    {
        _lines.Clear();
        var letters = _letters.Items;
        var widest = Width > 0 ? Width : WidestLine(_letters, _breaker);
        var count = LineLimit > 0 ? Math.Min(LineLimit, _breaker.Lines.Count) : _breaker.Lines.Count;
        for (var i = 0; i < count; i++)
        {
            var range = _breaker.Lines[i];
            var (width, isPersian) = (0f, false);
            foreach (ref var letter in letters[range])
            {
                width += letter.Width * _fit;
                isPersian |= letter.IsPersian;
            }

            width = MathF.Max(0, width - LetterSpacing * _fit);
            var left = Alignment switch { TextAlignment.Left => 0, TextAlignment.Centre => (widest - width) / 2, _ => widest - width };
            var baseline = -FontSize * _fit * ((i + 0.5f) * LineSpacing + (isPersian ? 0.3f : 0.365f));
            _lines.Add(new TextLine(StartOf(range), EndOf(range), left, width, baseline) { Letters = range });

            foreach (ref var letter in letters[range])
            {
                letter.Left = left;
                left += letter.Width * _fit;
            }
        }
    }

    private int StartOf(Range line)
    {
        var letters = _letters.Items;
        var first = line.Start.Value;
        return first == 0 ? 0 : letters[first - 1] is { IsSpace: true } or { IsLineEnd: true }
            ? letters[first - 1].Source + 1
            : letters[first].Source;
    }

    private int EndOf(Range line) => line.End.Value < _letters.Count ? _letters.Items[line.End.Value].Source : Text.Length;
}
