using System.Numerics;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// Something to press. Its face sinks, with what stands on it, if there is a drawing of the pressed state
/// (named like that in rest with "-pressed" added); any other button shrinks a little.
/// </summary>
public sealed partial class Button : Touchable
{
    private const float SinkDepth = 10;
    private const float ShrunkScale = 0.92f;
    private const float ShakeSeconds = 0.3f;
    private const float ShakeWidth = 8;

    private Spring _spring = new();
    private float _sunk;
    private float _shaking = ShakeSeconds;
    private float _shift;

    /// <summary>A button that can't be used is grey; tapped, it shakes and gives its <see cref="Reason"/>.</summary>
    public bool IsUsable
    {
        get;
        set
        {
            field = value;
            OnStateChange();
        }
    } = true;

    /// <summary>Why the button can't be used.</summary>
    public string Reason { get; set; } = "";

    protected internal override bool IsControl => true;

    protected override bool Reacts => IsUsable;

    private bool IsMoving => _spring.IsMoving || _shaking < ShakeSeconds;

    protected override void OnEnable()
    {
        base.OnEnable();
        face ??= Get<Image>();
        OnStateChange();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        SinkTo(0);
        _spring.Release();
        Move(ShakeSeconds);
    }

    protected override void OnStep()
    {
        if (IsMoving)
            Move(Stage.Clock.UnscaledDelta);
    }

    protected override void OnStateChange()
    {
        if (!IsLive)
            return;

        ShowFace();
        SinkTo(IsPressed && IsUsable && _pressedForm is not null ? SinkDepth : 0);
    }

    protected override void OnPress(Contact contact)
    {
        if (IsUsable && _pressedForm is null)
            _spring.Press(ShrunkScale);
    }

    protected override void OnRelease(Contact contact)
    {
        if (IsUsable)
            _spring.Release();
    }

    protected override void OnTap(Contact contact)
    {
        if (IsUsable)
        {
            base.OnTap(contact);
            return;
        }

        _shaking = 0;
        if (Reason.Length > 0)
            Stage.Widgets.Tooltip.Show(SceneObject, Reason);
    }

    /// <summary>Changes scale and place by differences, so that motions of the game on the same object go on.</summary>
    private void Move(float seconds)
    {
        var growth = _spring.Step(seconds);
        SceneObject.LocalScale *= new Vector3(growth, growth, 1);

        _shaking = MathF.Min(ShakeSeconds, _shaking + seconds);
        var shift = ShakeWidth * MathF.Sin(_shaking / ShakeSeconds * 2 * MathF.Tau);
        if (_shaking >= ShakeSeconds)
            shift = 0;
        SceneObject.LocalPosition += new Vector3(shift - _shift, 0, 0);
        _shift = shift;
    }

    private void SinkTo(float depth)
    {
        if (_sunk == depth)
            return;

        for (var i = 0; i < SceneObject.Children.Count; i++)
            if (SceneObject.Children[i] != face?.SceneObject)
                SceneObject.Children[i].LocalPosition += new Vector3(0, _sunk - depth, 0);
        _sunk = depth;
    }
}
