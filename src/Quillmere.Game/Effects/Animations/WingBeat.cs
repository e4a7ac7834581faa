using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Effects;

/// <summary>Beats the wings of a creature that flies, and faster when it travels. Its drawing takes <c>flap</c>, the degrees by which the wings are down.</summary>
public sealed class WingBeat : Component
{
    // Pictures a second; four of them are one beat.
    public float atRest = 7;
    public float onTheWay = 16;

    private static readonly string[] _beat = ["", "&flap=20", "&flap=42", "&flap=20"];

    private readonly Picture[] _pictures = new Picture[_beat.Length];
    private SpriteRenderer _renderer = null!;
    private DrawnObject _creature = null!;
    private float _lastX;
    private float _lastY;
    private float _place;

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

        _place = -onTheWay / 2; // until they are painted
    }

    protected override void OnStep()
    {
        var hasMoved = _creature.X != _lastX || _creature.Y != _lastY;
        (_lastX, _lastY) = (_creature.X, _creature.Y);
        _place += (hasMoved ? onTheWay : atRest) * Stage.Clock.Delta;
        if (_place >= _beat.Length)
            _place -= _beat.Length;
        if (_place >= 0)
            _renderer.Picture = _pictures[(int)_place];
    }
}
