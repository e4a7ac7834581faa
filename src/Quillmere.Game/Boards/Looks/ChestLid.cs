/*
 * Swaps a chest's picture for its open one for a short time: OnStart looks up both pictures and
 * leaves the component disabled, Open shows the open one and starts a countdown, and OnStep ends
 * it.
 */
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>Lets a chest stand open while its loot jumps out. Its drawing has the look <c>open</c>.</summary>
public sealed class ChestLid : Component
{
    private const float SecondsOpen = 0.9f;

    private SpriteRenderer _renderer = null!;
    private Picture? _closed;
    private Picture? _open;
    private float _secondsLeft;

    public void Open()
    {
        // Null until OnStart has found a drawing, and for good on icons.
        if (_open is null)
            return;

        _renderer.Picture = _open;
        // Another call while the chest is open starts the full time again.
        _secondsLeft = SecondsOpen;
        Enabled = true;
    }

    protected override void OnStart()
    {
        Enabled = false;
        _renderer = Get<SpriteRenderer>()!;
        if (Get<DrawnObject>() is not { IsIcon: false } || _renderer.Picture is not { } closed)
            return;

        (_closed, _open) = (closed, Picture.Get(Stage.Content, closed.Name + "?open"));
        Stage.Content.Pictures.PaintAhead(Stage, _open.Name);
    }

    protected override void OnStep()
    {
        _secondsLeft -= Stage.Clock.Delta;
        if (_secondsLeft > 0)
            return;

        Enabled = false;
        // A dying chest keeps its open picture.
        if (!Get<DrawnObject>()!.IsDying())
            _renderer.Picture = _closed;
    }
}
