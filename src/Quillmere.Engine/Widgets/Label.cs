using System.Linq;
using System.Numerics;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Texts;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// Shows a text in its box. Without a width the box is as wide as the text, without a height as high as its lines;
/// in a fixed box a long text shrinks, then breaks. Characters are drawn from left to right as they stand.
/// </summary>
public sealed class Label : Widget
{
    private readonly TextBlock _block;
    private bool _ownsSize;
    private bool _isFitting = true;

    public Label()
    {
        _block = new TextBlock(OnTextChange) { ShrinksToFit = true, Alignment = TextAlignment.Centre };
        _isFitting = false;
    }

    public string Text { get => _block.Text; set => _block.Text = value; }

    /// <summary>Colours, outline and shadow. A style by name, such as "title", also brings the size that suits it.</summary>
    public TextStyle Style
    {
        get;
        set
        {
            field = value;
            ShowStyle();
        }
    } = TextStyle.Plain;

    public float FontSize
    {
        get => _block.FontSize;
        set
        {
            _ownsSize = true;
            _block.FontSize = value;
        }
    }

    /// <summary>The fill of the letters; markup in the text wins over it.</summary>
    public Colour TextColour { get => Style.Fill; set => Style = Style with { Fill = value, FillBottom = null }; }

    /// <summary>Darkens whatever colour code or markup gives the letters, so that it can be read on parchment.</summary>
    public Colour Tint { get => _block.Tint; set => _block.Tint = value; }

    /// <summary>The outline of the letters and their shadow.</summary>
    public Colour EffectColour
    {
        get => Style.OutlineColour;
        set => Style = Style with { OutlineColour = value, ShadowColour = value.WithAlpha(Style.ShadowColour.A) };
    }

    public Align Align
    {
        get;
        set
        {
            field = value;
            _block.Alignment = AlignmentNow;
        }
    }

    /// <summary>Puts the lines at the top of a higher box instead of its middle.</summary>
    public bool BeginsAtTop { get; set => Set(ref field, value); }

    /// <summary>What does not fit into so many lines is made smaller; 0 for no limit.</summary>
    public int LineLimit { get; set => Set(ref field, value); }

    /// <summary>Tells the check of the screens that no text was forgotten when this label has none.</summary>
    public bool MayBeEmpty { get; set; }

    public bool ShrinksToFit { get => _block.ShrinksToFit; set => _block.ShrinksToFit = value; }

    public bool BreaksFirst { get => _block.BreaksFirst; set => _block.BreaksFirst = value; }

    public float LetterSpacing { get => _block.LetterSpacing; set => _block.LetterSpacing = value; }

    /// <summary>Whether tags such as [7ccb3a] are obeyed or shown, as they must be where players write the text.</summary>
    public bool HasMarkup { get => _block.HasMarkup; set => _block.HasMarkup = value; }

    /// <summary>
    /// In right-to-left languages the first line shows the right end of the text, where a shaped sentence begins.
    /// Off for texts that were broken into lines already.
    /// </summary>
    public bool IsSpliteEnter { get; set => Set(ref field, value); } = true;

    /// <summary>The direction of a text that need not be in the language of the game.</summary>
    public bool? RunsFromRight { get; set => Set(ref field, value); }

    /// <summary>The text as it was given, tags and all.</summary>
    public string textAsli => Text;

    /// <summary>The lines as they are printed.</summary>
    public ReadOnlySpan<TextLine> Lines => _block.Lines;

    public float PrintedWidth => _block.PrintedWidth;

    /// <summary>How far the text has shrunk to fit; 1 is its full size.</summary>
    public float Fit => _block.Fit;

    /// <summary>How long a line may be.</summary>
    internal float Room => HasOwnWidth ? Width : float.PositiveInfinity;

    /// <summary>From where to where the first line reaches in the object's space; an empty text stands where it would begin.</summary>
    internal (float Left, float Right) PrintedSpan
    {
        get
        {
            if (Lines.Length > 0 && Lines[0].Width > 0)
                return (Low.X + Lines[0].Left, Low.X + Lines[0].Left + Lines[0].Width);

            var start = AlignmentNow switch { TextAlignment.Left => Low.X, TextAlignment.Right => High.X, _ => (Low.X + High.X) / 2 };
            return (start, start);
        }
    }

    /// <summary>Shows an outlined text as it looks on a button that can't be used.</summary>
    internal bool IsGrey
    {
        get;
        set
        {
            field = value;
            ShowStyle();
        }
    }

    protected override Vector2 NaturalSize => _block.Size;

    private TextAlignment AlignmentNow => Align switch
    {
        Align.Start => IsRightToLeft ? TextAlignment.Right : TextAlignment.Left,
        Align.End => IsRightToLeft ? TextAlignment.Left : TextAlignment.Right,
        Align.Left => TextAlignment.Left,
        Align.Right => TextAlignment.Right,
        _ => TextAlignment.Centre,
    };

    /// <summary>The upper left corner of the text in the object's space.</summary>
    private Vector2 Corner => new(Low.X, BeginsAtTop ? High.Y : (Low.Y + High.Y + _block.Size.Y) / 2);

    /// <summary>
    /// Where the label lies from the middle of the screen when nothing above it grows or shrinks, as a dialog does that comes in.
    /// </summary>
    private Vector2 PlaceAtRest
    {
        get
        {
            var place = Vector2.Zero;
            for (var node = SceneObject; node is not null; node = node.Parent)
                place += new Vector2(node.LocalPosition.X, node.LocalPosition.Y);
            return place;
        }
    }

    /// <summary>The width that another text would have in this font, on one line.</summary>
    public float Measure(ReadOnlySpan<char> text) => _block.Measure(text);

    /// <summary>The text as it is printed, from the top line down, with a line feed wherever it breaks.</summary>
    public string getFRString() => string.Join('\n', Lines.ToArray().Select(line => Text[line.Start..line.End].Trim(' ', '\n')));

    /// <summary>The link of the text at a point in the object's space, or none.</summary>
    public string? FindLink(Vector2 point) => _block.FindLink(point - Corner);

    protected override void OnEnable()
    {
        base.OnEnable();
        FitText();
    }

    protected override void OnResize()
    {
        FitText();
        base.OnResize();
    }

    protected internal override void OnSurroundingsChange()
    {
        FitText();
        base.OnSurroundingsChange();
    }

    protected override void Draw(Quads quads)
    {
        var pixels = Stage.Screen.Height / UiRoot.ContentHeight;
        _block.Draw(quads, Corner, pixels, place: PlaceAtRest * pixels + Stage.Screen.Size / 2);
    }

    private void ShowStyle()
    {
        _block.Style = IsGrey && Style.Outline > 0 ? TextStyle.Get(Stage.Content, "button grey") : Style;
        _block.Weight = Style.IsLight ? FontWeight.Regular : FontWeight.Bold;
        if (!_ownsSize && Style.FontSize > 0)
            _block.FontSize = Style.FontSize;
    }

    /// <summary>Hands the box on to the text.</summary>
    private void FitText()
    {
        if (_isFitting)
            return;

        _isFitting = true;
        _block.Width = HasOwnWidth ? Width : 0;
        _block.Height = HasOwnHeight ? MathF.Max(Height, FontSize * _block.LineSpacing) : 0;
        _block.LineLimit = LineLimit;
        _block.Alignment = AlignmentNow;
        _block.BeginsAtRight = IsSpliteEnter && (RunsFromRight ?? IsRightToLeft);
        _isFitting = false;
    }

    private void OnTextChange()
    {
        if (!_isFitting && !(HasOwnWidth && HasOwnHeight))
            OnResize();
        else
            Redraw();
    }

    private void Set<T>(ref T field, T value)
    {
        field = value;
        OnResize();
    }
}
