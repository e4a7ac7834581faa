using Quillmere.Engine.Motion;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// Shows a value from 0 to 1 as a filled bar. With a knob the player can set it; without one it is a progress bar and lets touches through.
/// </summary>
public sealed class Slider : Touchable
{
    private const float GlideSeconds = 0.3f;

    public Image? fill;

    public SceneObject? knob;

    /// <summary>Marks the end of the fill, as a knob does, but the player can't take hold of it.</summary>
    public SceneObject? tip;

    private float _value;
    private Glide? _glide;

    public float Value
    {
        get => _value;
        set
        {
            _glide?.Stop();
            SetValue(value);
        }
    }

    /// <summary>The knob can only stand at so many places; 0 for anywhere.</summary>
    public int Steps { get; set; }

    /// <summary>Called whenever the value changes, be it by the player or by code.</summary>
    public Action<float>? Changed { get; set; }

    protected internal override bool IsControl => true;

    protected internal override bool KeepsDrags => true;

    /// <summary>Leads the bar to a value instead of letting it jump there.</summary>
    public void GlideTo(float value)
    {
        _glide?.Stop();
        _glide = Stage.Motions.Change(SceneObject, _value, value, new Pace(GlideSeconds, Ease.OutQuad) { Unscaled = true }, SetValue);
    }

    protected override void OnEnable()
    {
        if (knob is not null)
            base.OnEnable();
        Stage.Widgets.Add(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Stage.Widgets.Remove(this);
    }

    protected override void OnPress(Contact contact) => Follow(contact);

    protected override void OnDrag(Contact contact) => Follow(contact);

    /// <summary>Lets fill and knob stand for the value; also after the bar has got another size.</summary>
    internal void Show()
    {
        if (fill is not null)
            fill.Fill = _value;
        if ((knob ?? tip) is not { } end || Get<Widget>() is not { } track)
            return;

        var share = Stage.Widgets.IsRightToLeft ? 1 - _value : _value;
        end.LocalPosition = end.LocalPosition with { X = track.Low.X + share * track.Width };
    }

    private void Follow(Contact contact)
    {
        if (Get<Widget>() is not { Width: > 0 } track)
            return;

        var share = (contact.In(SceneObject).X - track.Low.X) / track.Width;
        share = Stage.Widgets.IsRightToLeft ? 1 - share : share;
        Value = Steps > 1 ? MathF.Round(Math.Clamp(share, 0, 1) * (Steps - 1)) / (Steps - 1) : share;
    }

    private void SetValue(float value)
    {
        value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1); // none of none
        if (_value == value)
            return;

        _value = value;
        Show();
        Handlers.Run(Changed, value, this);
    }
}
