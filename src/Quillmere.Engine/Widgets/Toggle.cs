namespace Quillmere.Engine.Widgets;

/// <summary>A switch with one look for on and one for off. A tap flips it before the handlers of the tap run.</summary>
public sealed class Toggle : Touchable
{
    private const float FadeSeconds = 0.12f;

    public Widget? on;

    public Widget? off;

    private float _shown = -1;

    public bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (value && Group != 0)
                TurnOthersOff();
            Handlers.Run(Changed, value, this);
        }
    }

    /// <summary>Of the toggles with the same number under one parent only one is on, and a tap can't turn it off. 0 is no group.</summary>
    public int Group { get; set; }

    /// <summary>Called whenever the state changes, be it by the player or by code.</summary>
    public Action<bool>? Changed { get; set; }

    protected internal override bool IsControl => true;

    protected override void OnEnable()
    {
        base.OnEnable();
        Show(IsOn ? 1 : 0);
    }

    protected override void OnStep()
    {
        var goal = IsOn ? 1 : 0;
        if (_shown != goal)
            Show(Math.Clamp(_shown + (IsOn ? 1 : -1) * Stage.Clock.UnscaledDelta / FadeSeconds, 0, 1));
    }

    protected override void OnTap(Contact contact)
    {
        if (!IsOn || Group == 0)
            IsOn = !IsOn;
        base.OnTap(contact);
    }

    /// <summary>The new look comes up over the old one, so that nothing shines through half-way.</summary>
    private void Show(float share)
    {
        _shown = share;
        on?.Opacity = share;
        off?.Opacity = share < 1 ? 1 : 0;
    }

    private void TurnOthersOff()
    {
        if (SceneObject.Parent is not { } parent)
            return;

        foreach (var toggle in parent.GetAllBelow<Toggle>(includeInactive: true))
            if (toggle != this && toggle.Group == Group)
                toggle.IsOn = false;
    }
}
