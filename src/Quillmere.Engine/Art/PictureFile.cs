using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Art;

/// <summary>
/// The text of a drawing and what its first comment says about its use:
/// <c>&lt;!-- a button | slice 96 64 72 84 | pad 14 10 14 24 | anchor 128 192 | brush .55 --&gt;</c>.
/// </summary>
internal sealed partial class PictureFile
{
    public PictureFile(string svg)
    {
        Svg = svg;
        if (ViewBox().Match(svg) is not { Success: true } box)
            throw new FormatException("The drawing has no viewBox that starts at 0 0.");

        Size = new Vector2(Number(box.Groups[1].Value), Number(box.Groups[2].Value));
        Anchor = Size / 2;
        if (Comment().Match(svg) is not { Success: true } comment)
            return;

        foreach (var note in comment.Groups[1].Value.Split('|', StringSplitOptions.TrimEntries))
        {
            var words = note.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            switch (words)
            {
                case ["slice", "none"]: break;
                case ["slice", _, _, _, _]: Slice = MarginsFrom(words); break;
                case ["pad", _, _, _, _]: Pad = MarginsFrom(words); break;
                case ["room", _, _, _, _] when note.Contains('{', StringComparison.Ordinal): RoomDependsOnLook = true; break;
                case ["room", _, _, _, _]: Room = MarginsFrom(words); break;
                case ["anchor", var x, var y]: Anchor = new Vector2(Number(x), Size.Y - Number(y)); break;
                case ["brush", var strength]: Brush = Number(strength); break;
                case ["strip", var width]:
                    (IsShownInStrips, Size) = (true, Size with { X = Number(width) });
                    Anchor = Size / 2;
                    break;
            }
        }
    }

    public string Svg { get; }

    public Vector2 Size { get; }

    /// <summary>The drawing is longer than <see cref="Size"/>: its placeholder "from" says where a picture of it begins.</summary>
    public bool IsShownInStrips { get; }

    public Vector2 Anchor { get; }

    public Margins Slice { get; }

    public Margins Pad { get; }

    public Margins Room { get; }

    /// <summary>The note has placeholders: only the filled drawing tells its room.</summary>
    public bool RoomDependsOnLook { get; }

    /// <summary>Strength of the brush strokes; none given stands for the full finish with a rim of light.</summary>
    public float? Brush { get; }

    /// <summary>Whether the drawing declares a placeholder or a look of that name.</summary>
    public bool Has(string name) => Svg.Contains($"{{{name}:", StringComparison.Ordinal);

    private static Margins MarginsFrom(string[] words) => new(Number(words[1]), Number(words[2]), Number(words[3]), Number(words[4]));

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex("viewBox=\"0 0 ([\\d.]+) ([\\d.]+)\"")]
    private static partial Regex ViewBox();

    [GeneratedRegex("<!--(.*?)-->", RegexOptions.Singleline)]
    private static partial Regex Comment();
}
