using System.Numerics;
using System.Text;
using Quillmere.Engine.Inputs;

namespace Quillmere.Engine.Widgets;

/// <summary>What the player writes. It has the keyboard from a tap on it until one elsewhere, or the Enter that ends a line.</summary>
public sealed partial class TextField : Touchable
{
    private const float BlinkSeconds = 0.5f;

    public Label label = null!;

    /// <summary>Shown while the field is empty.</summary>
    public Label? placeholder;

    private string _text = "";
    private ColourBox? _caret;
    private int _place;
    private int _first;
    private int _end;
    private float _blink;
    private bool _isAllSelected;
    private Vector2 _room; // of the label when the text was put there

    /// <summary>As it was typed. Setting it calls <see cref="Changed"/> at once, like typing.</summary>
    public string Text
    {
        get => _text;
        set
        {
            var text = Limit > 0 && value.Length > Limit ? value[..Limit] : value;
            _place = Math.Min(_place, text.Length);
            if (_text == text)
                return;

            _text = text;
            Show();
            Handlers.Run(Changed, text, this);
        }
    }

    /// <summary>The most characters that fit in; 0 for no end.</summary>
    public int Limit { get; set; }

    /// <summary>Takes only 0 to 9, in any script.</summary>
    public bool OnlyDigits { get; set; }

    /// <summary>Shows dots in place of the characters.</summary>
    public bool IsSecret { get; set; }

    public bool IsUsable { get; set; } = true;

    /// <summary>Called with every change of the text, also by code.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Called when the player ends the line with Enter.</summary>
    public Action<string>? Submitted { get; set; }

    public bool IsFocused => Stage.Widgets.Pointer.Focus == this;

    protected internal override bool IsControl => true;

    protected override bool Reacts => IsUsable;

    /// <summary>Whether the text begins at its right end.</summary>
    private bool RunsFromRight
    {
        get
        {
            foreach (var character in _text)
                if (IsFromRight(character))
                    return !IsSecret; // one such letter turns the whole line round
            return _text.Length == 0 && Stage.Widgets.IsRightToLeft;
        }
    }

    /// <summary>Gives the field the keyboard.</summary>
    public void TakeFocus()
    {
        if (!IsUsable || !IsLive)
            return;

        Stage.Widgets.Pointer.Focus = this;
        MoveTo(_text.Length);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        label.HasMarkup = false;
        Show();
    }

    /// <summary>Only now has the label its size.</summary>
    protected override void OnStart()
    {
        Stage.Widgets.Settle();
        Show();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (IsFocused)
            Stage.Widgets.Pointer.Focus = null;
    }

    protected override void OnStep()
    {
        if (!IsFocused)
            return;

        _blink += Stage.Clock.UnscaledDelta;
        Write(Stage.Input);
        if (label.Size != _room)
            Show();
        Blink();
    }

    protected override void OnTap(Contact contact)
    {
        if (!IsUsable)
            return;

        if (!IsFocused)
            TakeFocus();
        var point = contact.In(label.SceneObject);
        MoveTo(IsMultiline ? PlaceInRows(point) : Nearest(_first, _end, place => MathF.Abs(XOf(place) - point.X)));
        base.OnTap(contact);
    }

    internal void OnFocusChange()
    {
        (_blink, _isAllSelected) = (0, false);
        Show();
    }

    private void Write(InputState input)
    {
        foreach (var character in input.Text.EnumerateRunes())
            Insert(character.ToString());
        var isCommand = input.IsHeld(Key.LeftControl) || input.IsHeld(Key.RightControl) || input.IsHeld(Key.LeftSuper);
        var endsLine = !input.IsHeld(Key.LeftAlt) && !input.IsHeld(Key.RightAlt); // with them, Enter fills the screen
        if (isCommand && input.WasTyped(Key.V))
            Insert(IsMultiline ? input.ReadClipboard() : InOneLine(input.ReadClipboard()));
        else if (isCommand && input.WasTyped(Key.A))
            SelectAll();

        if (_isAllSelected && (input.WasTyped(Key.Backspace) || input.WasTyped(Key.Delete)))
            Remove(0, _text.Length);
        else if (input.WasTyped(Key.Backspace) && _place > 0)
            Remove(Before(_place), _place);
        else if (input.WasTyped(Key.Delete) && _place < _text.Length)
            Remove(_place, After(_place));
        else if (input.WasTyped(Key.Left))
            MoveTo(RunsFromRight ? After(_place) : Before(_place));
        else if (input.WasTyped(Key.Right))
            MoveTo(RunsFromRight ? Before(_place) : After(_place));
        else if (input.WasTyped(Key.Home))
            MoveTo(0);
        else if (input.WasTyped(Key.End))
            MoveTo(_text.Length);
        else if (IsMultiline && (input.WasTyped(Key.Up) || input.WasTyped(Key.Down)))
            MoveByRows(input.WasTyped(Key.Up) ? -1 : 1);
        else if (endsLine && IsMultiline && (input.WasTyped(Key.Enter) || input.WasTyped(Key.KeypadEnter)))
            Insert("\n");
        else if (endsLine && (input.WasPressed(Key.Enter) || input.WasPressed(Key.KeypadEnter)))
            Submit();
    }

    private void Insert(string text)
    {
        var added = new StringBuilder();
        foreach (var character in text.EnumerateRunes())
            if (Takes(character) && HasRoomFor(added.Length + character.Utf16SequenceLength))
                added.Append(character.ToString());
        if (added.Length == 0)
            return;

        if (_isAllSelected)
            Remove(0, _text.Length);
        var place = _place + added.Length;
        Text = _text.Insert(_place, added.ToString());
        MoveTo(place);
    }

    private bool Takes(Rune character) =>
        OnlyDigits ? Rune.IsDigit(character) : !Rune.IsControl(character) || (IsMultiline && character.Value == '\n');

    private bool HasRoomFor(int characters) => Limit <= 0 || (_isAllSelected ? 0 : _text.Length) + characters <= Limit;

    private void Remove(int from, int to)
    {
        _place = from;
        Text = _text.Remove(from, to - from);
        MoveTo(from);
    }

    private void MoveTo(int place)
    {
        _place = Math.Clamp(place, 0, _text.Length);
        (_blink, _isAllSelected) = (0, false);
        Show();
    }

    private void SelectAll()
    {
        _isAllSelected = _text.Length > 0;
        ShowCaret();
    }

    private void Submit()
    {
        Stage.Widgets.Pointer.Focus = null;
        Handlers.Run(Submitted, _text, this);
    }

    private static string InOneLine(string text) => string.Join(' ', text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries));

    private static bool IsFromRight(char character) => char.IsLetter(character) && character is >= '\u0590' and < '\u0900';

    private int Before(int place) => Math.Max(0, place - (place > 1 && char.IsLowSurrogate(_text[place - 1]) ? 2 : 1));

    private int After(int place) => Math.Min(_text.Length, place + (place < _text.Length && char.IsHighSurrogate(_text[place]) ? 2 : 1));

    /// <summary>A part of the text as the label prints it.</summary>
    private string Printed(int start, int end) => IsSecret ? new string('•', end - start) : Stage.Widgets.Shape(_text[start..end]);

    private bool Fits(int start, int end) => label.Measure(Printed(start, end)) <= label.Room;

    private void Show()
    {
        if (!IsLive)
            return; // a template may set the text before the label

        if (IsMultiline)
        {
            ShowRows();
        }
        else
        {
            _end = FindEnd();
            label.Text = Printed(_first, _end);
        }

        if (placeholder is not null)
            placeholder.SceneObject.Active = _text.Length == 0;
        ShowCaret();
        _room = label.Size;
    }

    /// <summary>Chooses the part of a long text that is shown, so that the caret is in it, and answers where it ends.</summary>
    private int FindEnd()
    {
        _first = Fits(0, _text.Length) ? 0 : Math.Min(_first, _place);
        while (_first < _place && !Fits(_first, _place))
            _first = After(_first);
        var end = _place;
        while (end < _text.Length && Fits(_first, After(end)))
            end = After(end);
        return end;
    }

    private void ShowCaret()
    {
        if (!IsFocused && _caret is null)
            return;

        _caret ??= new SceneObject("Caret", label.SceneObject) { Layer = label.SceneObject.Layer }.Add<ColourBox>(
            box => box.Colour = label.TextColour);
        Blink();
        if (_isAllSelected)
        {
            CoverText(_caret);
            return;
        }

        _caret.Size = new Vector2(4, label.FontSize * 1.2f);
        _caret.SceneObject.LocalPosition =
            new Vector3(IsMultiline ? CaretInRows() : new Vector2(XOf(_place), (label.Low.Y + label.High.Y) / 2), 0);
    }

    private void Blink() =>
        _caret?.Opacity = !IsFocused ? 0 : _isAllSelected ? 0.3f : _blink % (2 * BlinkSeconds) < BlinkSeconds ? 1 : 0;

    /// <summary>Shows that the next letter takes the place of all.</summary>
    private void CoverText(ColourBox caret)
    {
        var (left, right) = IsMultiline ? (label.Low.X, label.High.X) : label.PrintedSpan;
        caret.Size = new Vector2(right - left, IsMultiline ? label.Height : label.FontSize * 1.2f);
        caret.SceneObject.LocalPosition = new Vector3((left + right) / 2, (label.Low.Y + label.High.Y) / 2, 0);
    }

    /// <summary>Where the caret stands in front of a character, in the space of the label.</summary>
    private float XOf(int place) => label.PrintedSpan.Left + WayTo(place, _first, _end) * label.Fit;

    /// <summary>
    /// How far the caret stands from the left end of a line. Among letters that run from the right, numbers and other words still run from
    /// the left, so the line is printed with one mark there and with another: it differs where the caret is. The marks are of their
    /// neighbour's kind, or they would part what belongs together.
    /// </summary>
    private float WayTo(int place, int start, int end)
    {
        if (IsSecret)
            return label.Measure(Printed(start, place));

        var neighbour = place > start ? _text[place - 1] : ' ';
        if (!char.IsLetterOrDigit(neighbour) && place < end)
            neighbour = _text[place];
        var marks = char.IsDigit(neighbour) ? "01" : char.IsLetter(neighbour) && !IsFromRight(neighbour) ? "ab" : "\uE000\uE001";
        var line = PrintedWith(marks[0]);
        return label.Measure(line.AsSpan(0, line.AsSpan().CommonPrefixLength(PrintedWith(marks[1]))));

        string PrintedWith(char mark) => Stage.Widgets.Shape(_text[start..place] + mark + _text[place..end]);
    }

    private int Nearest(int start, int end, Func<int, float> distance)
    {
        var nearest = start;
        for (var place = start; place < end;)
        {
            place = After(place);
            if (distance(place) < distance(nearest))
                nearest = place;
        }

        return nearest;
    }
}
