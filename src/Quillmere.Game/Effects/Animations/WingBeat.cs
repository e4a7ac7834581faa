using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Effects;

/// <summary>
/// Beats the wings of a creature that flies, faster when it travels, and lets it blink. Its drawing takes <c>flap</c>, the degrees by which
/// the wings are down, and has the look <c>blink</c>.
/// </summary>
public sealed class WingBeat : Component
{
    // Pictures a second; four of them are one beat.
    public float atRest = 7;
    public float onTheWay = 16;

    private const int BeatsPerBlink = 7;

    private static readonly string[] _beat = ["", "&flap=16", "&flap=34", "&flap=16"];

    private readonly Picture[] _pictures = new Picture[_beat.Length];
    private Picture _blink = null!;
    private SpriteRenderer _renderer = null!;
    private DrawnObject _creature = null!;
    private float _lastX;
    private float _lastY;
    private float _place;
    private int _beats;

    protected override void OnStart()
    {
        _creature = Get<DrawnObject>()!;
        _renderer = Get<SpriteRenderer>()!;
        if (_creature.IsIcon || _renderer.Picture is not { } spread)
        {
            Enabled = false;
            return;
        }

        for (var i = 0; i < _beat.Length; i++)
        {
            _pictures[i] = Picture.Get(Stage.Content, spread.Name + _beat[i]);
            Stage.Content.Pictures.PaintAhead(Stage, _pictures[i].Name);
        }

        _blink = Picture.Get(Stage.Content, spread.Name + "&blink");
        Stage.Content.Pictures.PaintAhead(Stage, _blink.Name);
        _beats = (int)(_creature.m_guid % BeatsPerBlink); // not all at once
        _place = -onTheWay / 2; // until they are painted
    }

    protected override void OnStep()
    {
        var hasMoved = _creature.X != _lastX || _creature.Y != _lastY;
        (_lastX, _lastY) = (_creature.X, _creature.Y);
        _place += (hasMoved ? onTheWay : atRest) * Stage.Clock.Delta;
        if (_place >= _beat.Length)
            (_place, _beats) = (_place % _beat.Length, (_beats + 1) % BeatsPerBlink);
        if (_place >= 0)
            _renderer.Picture = _place < 1 && _beats == 0 ? _blink : _pictures[(int)_place];
    }
}
