/*
 * Turns a scroll view's offset into the thumb's length and place, and a finger on the track back
 * into an offset. The view calls Attach when it is enabled and Show whenever it places its
 * content. A drag sets Value, which writes the view's Offset; that ends any glide and leads back
 * to Show, so the thumb moves only by way of the view.
 */
using System.Numerics;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// The track of a scroll bar. Its thumb shows where a scroll view stands, follows the finger, and is gone while everything fits.
/// </summary>
public sealed class ScrollBar : Touchable
{
    private const float LeastThumb = 80;

    public Widget thumb = null!;

    private ScrollView? _view;
    private float _grabbedAt;

    public bool IsHorizontal { get; set; }

    /// <summary>0 at the beginning of the content, 1 at its end.</summary>
    public float Value
    {
        // Clamped, so that a content pulled past its end leaves the thumb within the track.
        get => _view is { } view && Along(view.Range) > 0 ? Math.Clamp(Along(view.Offset) / Along(view.Range), 0, 1) : 0;
        set
        {
            if (_view is not { } view)
                return;

            var to = Math.Clamp(value, 0, 1) * Along(view.Range);
            view.Offset = IsHorizontal ? view.Offset with { X = to } : view.Offset with { Y = to };
        }
    }

    protected internal override bool IsControl => true;

    protected internal override bool KeepsDrags => true;

    internal void Attach(ScrollView view) => _view = view;

    internal void Show()
    {
        if (_view is not { } view || Get<Widget>() is not { } track)
            return;

        var range = Along(view.Range);
        thumb.SceneObject.Active = range > 0;
        track.Opacity = range > 0 ? 1 : 0;
        if (range <= 0)
            return;

        var length = Along(track.Size);
        var window = Along(view.Get<Widget>()!.Size);
        // Track 400, window 500 and range 1500 give 400 * 500 / 2000 = 100. The outer Min holds
        // the thumb within a track shorter than LeastThumb.
        var thumbLength = MathF.Min(length, MathF.Max(LeastThumb, length * window / (window + range)));
        var way = Value * (length - thumbLength);
        var place = thumb.SceneObject.LocalPosition;
        if (IsHorizontal)
        {
            thumb.Width = thumbLength;
            place.X = Stage.Widgets.IsRightToLeft
                ? track.High.X - way - thumbLength * (1 - thumb.Pivot.X)
                : track.Low.X + way + thumbLength * thumb.Pivot.X;
        }
        else
        {
            thumb.Height = thumbLength;
            place.Y = track.High.Y - way - thumbLength * (1 - thumb.Pivot.Y);
        }

        thumb.SceneObject.LocalPosition = place;
    }

    protected override void OnPress(Contact contact)
    {
        var point = contact.In(thumb.SceneObject);
        // Kept in the thumb's own space, so a held thumb doesn't jump; for a press beside it, 0
        // brings its origin to the finger.
        _grabbedAt = thumb.Contains(point) ? Along(point) : 0;
        OnDrag(contact);
    }

    protected override void OnDrag(Contact contact)
    {
        var track = Get<Widget>()!;
        var room = Along(track.Size) - Along(thumb.Size);
        if (room <= 0)
            return;

        var middle = Along(contact.In(SceneObject)) - _grabbedAt;
        var share = (middle - Along(track.Low) - Along(thumb.Size) / 2) / room;
        // The share counts from the low end, but vertical and right-to-left bars begin at the high
        // one: 0.25 from the bottom is Value 0.75.
        Value = IsHorizontal && !Stage.Widgets.IsRightToLeft ? share : 1 - share;
    }

    private float Along(Vector2 vector) => IsHorizontal ? vector.X : vector.Y;
}
