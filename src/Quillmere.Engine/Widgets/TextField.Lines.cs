using System.Linq;
using System.Numerics;

namespace Quillmere.Engine.Widgets;

// A field of several lines. It breaks the text itself, in the order in which it was typed, so that it knows where the caret is.
public sealed partial class TextField
{
    private const float LineSpacing = 1.4f;

    private readonly List<(int Start, int End)> _rows = [];
    private int _topRow;

    /// <summary>Long lines break, Enter begins a new one, and the text scrolls with the caret.</summary>
    public bool IsMultiline { get; set; }

    private float RowHeight => label.FontSize * LineSpacing;

    private int CaretRow => Math.Max(0, _rows.FindLastIndex(row => row.Start <= _place));

    private void ShowRows()
    {
        BreakRows();
        var visible = Math.Max(1, (int)(label.Height / RowHeight));
        _topRow = Math.Clamp(_topRow, CaretRow - visible + 1, CaretRow);
        _topRow = Math.Clamp(_topRow, 0, Math.Max(0, _rows.Count - visible));
        (label.IsSpliteEnter, label.ShrinksToFit, label.Align) = (false, false, RunsFromRight ? Align.Right : Align.Left);
        label.Text = string.Join('\n', _rows.Skip(_topRow).Take(visible).Select(row => Printed(row.Start, row.End)));
    }

    /// <summary>A row ends at a line feed, at the last blank that fits, or else in the middle of a word.</summary>
    private void BreakRows()
    {
        _rows.Clear();
        for (var start = 0; start <= _text.Length;)
        {
            var end = start;
            while (end < _text.Length && _text[end] != '\n' && (end == start || Fits(start, After(end))))
                end = After(end);

            var isCut = end < _text.Length && _text[end] is not ('\n' or ' ');
            if (isCut && _text.LastIndexOf(' ', end - 1, end - start) is > 0 and var blank && blank > start)
                (end, isCut) = (blank, false);
            _rows.Add((start, end));
            start = isCut ? end : end + 1;
        }
    }

    private Vector2 CaretInRows() => new(XInRow(CaretRow, _place), label.High.Y - (CaretRow - _topRow + 0.5f) * RowHeight);

    private float XInRow(int row, int place)
    {
        var (start, end) = _rows[row];
        return (RunsFromRight ? label.High.X - label.Measure(Printed(start, end)) : label.Low.X) + WayTo(Math.Min(place, end), start, end);
    }

    private int PlaceInRows(Vector2 point) => PlaceInRow(_topRow + (int)((label.High.Y - point.Y) / RowHeight), point.X);

    private int PlaceInRow(int row, float x)
    {
        row = Math.Clamp(row, 0, _rows.Count - 1);
        return Nearest(_rows[row].Start, _rows[row].End, place => MathF.Abs(XInRow(row, place) - x));
    }

    private void MoveByRows(int rows) => MoveTo(PlaceInRow(CaretRow + rows, XInRow(CaretRow, _place)));
}
