using System.Text;

namespace Quillmere.Engine.Texts;

/// <summary>A text taken apart into letters. The list is kept and refilled, so that a changing number costs no memory.</summary>
internal sealed class Letters
{
    private readonly List<Colour> _colours = [];
    private Letter[] _items = new Letter[8];
    private int _boldness;
    private string? _link;

    public int Count { get; private set; }

    public Span<Letter> Items => _items.AsSpan(0, Count);

    public void Read(ReadOnlySpan<char> text, FontWeight weight, float size, float spacing, bool markup)
    {
        Count = 0;
        _colours.Clear();
        _boldness = weight == FontWeight.Bold ? 1 : 0;
        _link = null;

        var place = 0;
        while (place < text.Length)
        {
            var length = markup ? ReadTag(text[place..]) : 0;
            if (length == 0)
            {
                Rune.DecodeFromUtf16(text[place..], out var rune, out length);
                if (IsPrinted(rune.Value))
                    Add(rune.Value, place, size, spacing);
            }

            place += length;
        }
    }

    /// <summary>Marks that steer shaping or direction have done their work before a text comes here.</summary>
    private static bool IsPrinted(int character) =>
        character is '\n' or '\t'
            or >= ' ' and not (0xAD or >= 0x200B and <= 0x200F or >= 0x202A and <= 0x202E or >= 0xFE00 and <= 0xFE0F or 0xFEFF);

    private void Add(int character, int source, float size, float spacing)
    {
        if (character is '\t' or 0xA0)
            character = ' ';

        var printed = character == '\n' ? ' ' : PrintedAs(character); // not every face has a glyph for a line feed
        var glyph = FontChain.Shared.Find(printed, _boldness > 0 ? FontWeight.Bold : FontWeight.Regular);
        if (Count == _items.Length)
            Array.Resize(ref _items, Count * 2);
        _items[Count++] = new Letter
        {
            Character = character,
            Glyph = glyph,
            Source = source,
            Width = character == '\n' ? 0 : glyph.Advance * size + spacing,
            Colour = _colours.Count > 0 ? _colours[^1] : null,
            Link = _link,
        };
    }

    /// <summary>
    /// The Persian digits take the place of the Arabic ones, which differ in 4, 5 and 6, and their own separator that of the comma.
    /// </summary>
    private int PrintedAs(int character) => character switch
    {
        >= 0x660 and <= 0x669 => character + 0x90,
        ',' when Count > 0 && _items[Count - 1].Character is >= 0x660 and <= 0x669 => 0x66C,
        _ => character,
    };

    /// <summary>Obeys the tag at the beginning of the text and answers its length, or 0 when there is none.</summary>
    private int ReadTag(ReadOnlySpan<char> text)
    {
        var close = text[0] switch { '[' => ']', '<' => '>', _ => '\0' };
        var end = close == '\0' ? -1 : text.IndexOf(close);
        if (end < 0)
            return 0;

        var tag = text[1..end];
        var known = close == ']' ? ObeyBracket(tag) : ObeyAngle(tag);
        return known ? end + 1 : 0;
    }

    private bool ObeyBracket(ReadOnlySpan<char> tag)
    {
        if (tag is "-")
            DropColour();
        else if (Colour.TryParse(tag, out var colour) && tag[0] != '#')
            _colours.Add(colour);
        else
            return tag is "c" or "/c"; // the colours in between are meant as they stand, as all are here
        return true;
    }

    private bool ObeyAngle(ReadOnlySpan<char> tag)
    {
        if (tag.StartsWith("color=") && Colour.TryParse(tag[6..], out var colour))
            _colours.Add(colour);
        else if (tag is "/color")
            DropColour();
        else if (tag is "b")
            _boldness++;
        else if (tag is "/b")
            _boldness--;
        else if (tag.StartsWith("link="))
            _link = tag[5..].Trim('"').ToString();
        else if (tag is "/link")
            _link = null;
        else
            return false;
        return true;
    }

    private void DropColour()
    {
        if (_colours.Count > 0)
            _colours.RemoveAt(_colours.Count - 1);
    }
}
