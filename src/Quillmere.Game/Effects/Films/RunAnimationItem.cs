using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;

namespace Quillmere.Effects;

/// <summary>
/// A prop of a film. Its timeline flips the switches, and the prop answers in the next frame: it hops, jumps, swells or wakes.
/// </summary>
public sealed class RunAnimationItem : Component
{
    private const float ScaleSeconds = 0.2f;

    /// <summary>So much of the way to its goal ends a phase of the hop, and a change of colour.</summary>
    private const float PhaseLength = 0.1f;

    private static readonly Colour _asleep = new(1, 0, 0.3614118f);
    private static readonly Colour _awake = new(1, 0.5019608f, 0.5019608f);

    // The switches.
    public bool _active = true;
    public bool _isShowGroundSquar;

    /// <summary>Each change punches.</summary>
    public bool _animat = true;

    /// <summary>Each change hops.</summary>
    public bool _animatMove = true;

    /// <summary>Larger while it is on.</summary>
    public bool _animatClick;

    /// <summary>Off, the prop does nothing by itself.</summary>
    public bool sceen01 = true;

    // Its parts and manners.
    public SceneObject? _groundSquar;
    public SceneObject? _child;
    public SpriteRenderer? _sprite;
    public SpriteRenderer? _sprite2;
    public Colour _hideColor = _asleep;
    public Colour _ShowColor = _awake;
    public Colour _hideColor2 = _asleep;
    public Colour _ShowColor2 = _awake;

    /// <summary>Colours change at once.</summary>
    public bool _fourceSetActive;

    /// <summary>The child is punched instead of the prop.</summary>
    public bool _IsScaleChild;

    public float _speedScalclick = 0.5f;
    public float _speedSetColor = 5;
    public float SpeedPuchChild = 0.5f;
    public Vector3 PunchScale = new(0.2f, 0.2f, 1);
    public Vector3 ScaleSize = new(0.07f, 0.07f, 1);

    // Where and how large it rests.
    public Vector3 _tempPosition;
    public Vector3 _tempScale = Vector3.One;

    private (bool Punch, bool Hop, bool Click, bool Active) _seen;
    private HopPhase _phase = HopPhase.Resting;
    private float _hopTime;
    private (Colour First, Colour Second) _shown;
    private bool _isBlending;
    private float _blend;

    private enum HopPhase { Rising, Landing, Settling, Resting }

    private (Colour First, Colour Second) Wanted => _active ? (_ShowColor, _ShowColor2) : (_hideColor, _hideColor2);

    private Vector3 Growth => ScaleSize with { Z = 0 };

    protected override void OnCreate()
    {
        _sprite ??= Get<SpriteRenderer>();
        if (!sceen01)
            return;

        SetScale();
        _seen = (_animat, _animatMove, _animatClick, _active);
        SetForceColor();
    }

    protected override void OnStep()
    {
        if (!sceen01)
            return;

        if (_animatMove != _seen.Hop)
            (_phase, _hopTime) = (HopPhase.Rising, 0);
        Hop();
        _groundSquar?.Active = _isShowGroundSquar;
        if (_animat != _seen.Punch && _IsScaleChild && _child is not null)
            Stage.Motions.PunchScale(_child, PunchScale, new Pace(SpeedPuchChild));
        else if (_animat != _seen.Punch)
            punched();
        if (_animatClick != _seen.Click)
            ScaleTo(_animatClick ? _tempScale + Growth : _tempScale, _speedScalclick);
        if (_active != _seen.Active)
            (_isBlending, _blend) = (true, 0);
        _seen = (_animat, _animatMove, _animatClick, _active);
        if (_isBlending)
            Blend();
    }

    public void punched() => Stage.Motions.PunchScale(SceneObject, PunchScale, new Pace(1.5f));

    public void ScaleUp() => ScaleTo(_tempScale, ScaleSeconds);

    public void ScaleDown() => ScaleTo(_tempScale - Growth, ScaleSeconds);

    public void ScaleDownZero() => ScaleTo(Vector3.Zero, ScaleSeconds);

    /// <summary>It swells and shrinks to nothing, but stays for the next showing.</summary>
    public new void Destroy()
    {
        const float SwellSeconds = 0.1f;
        ScaleTo(_tempScale + Growth, SwellSeconds);
        Stage.Motions.Call(SceneObject, SwellSeconds, RunDestroy);
    }

    public void RunDestroy() => ScaleTo(new Vector3(0, 0, _tempScale.Z), ScaleSeconds);

    /// <summary>Stops every motion of the scene, not only its own.</summary>
    public void Restart()
    {
        Stage.Motions.StopAll();
        SceneObject.LocalScale = _tempScale;
    }

    public void SetColor()
    {
        if (!sceen01)
            return;

        _sprite?.Colour = _shown.First;
        _sprite2?.Colour = _shown.Second;
    }

    public void SetForceColor()
    {
        (_shown, _isBlending) = (Wanted, false);
        SetColor();
    }

    /// <summary>For whoever sets a film up: the usual colours, on its own picture.</summary>
    public void GetColor() => (_hideColor, _ShowColor, _sprite) = (new Colour(1, 0, 0.27f), _awake, Get<SpriteRenderer>());

    /// <summary>It rests as it stands now.</summary>
    public void SetScale() => (_tempPosition, _tempScale) = (SceneObject.LocalPosition, SceneObject.LocalScale);

    private void ScaleTo(Vector3 scale, float seconds) => Stage.Motions.ScaleTo(SceneObject, scale, new Pace(seconds));

    /// <summary>A phase that ends hands the same frame on to the next.</summary>
    private void Hop()
    {
        const float Slowness = 1.5f;
        const float Near = 0.01f;
        var (seconds, third) = (Stage.Clock.Delta, _tempScale / 3);
        if (_phase == HopPhase.Rising)
        {
            _hopTime += seconds / Slowness;
            Approach(_tempPosition + new Vector3(0, _tempScale.Y, 0), _hopTime, _tempScale + new Vector3(-third.X, third.Y, 0),
                2 * _hopTime);
            if (_hopTime > PhaseLength)
                (_phase, _hopTime) = (HopPhase.Landing, 0);
        }

        if (_phase == HopPhase.Landing)
        {
            _hopTime += seconds / Slowness;
            Approach(_tempPosition, _hopTime, _tempScale + new Vector3(third.X, 0, 0), _hopTime);
            if (_hopTime > PhaseLength)
                (_phase, _hopTime) = (HopPhase.Settling, 0);
        }

        if (_phase == HopPhase.Settling)
        {
            _hopTime += seconds;
            Approach(_tempPosition, _hopTime + PhaseLength, _tempScale, _hopTime);
            if (Vector3.Distance(SceneObject.LocalPosition, _tempPosition) < Near)
                (SceneObject.LocalPosition, SceneObject.LocalScale, _phase) = (_tempPosition, _tempScale, HopPhase.Resting);
        }
    }

    private void Approach(Vector3 position, float shareOfWay, Vector3 scale, float shareOfScale)
    {
        SceneObject.LocalPosition = Vector3.Lerp(SceneObject.LocalPosition, position, Math.Min(shareOfWay, 1));
        SceneObject.LocalScale = Vector3.Lerp(SceneObject.LocalScale, scale, Math.Min(shareOfScale, 1));
    }

    private void Blend()
    {
        _blend += Stage.Clock.Delta / _speedSetColor;
        if (_fourceSetActive || _blend > PhaseLength)
        {
            SetForceColor();
            return;
        }

        _shown = (Colour.Lerp(_shown.First, Wanted.First, _blend), Colour.Lerp(_shown.Second, Wanted.Second, _blend));
        SetColor();
    }
}
