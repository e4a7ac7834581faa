/*
 * Holds an on/off state whose setter moves the handle, swaps the backgrounds and then raises
 * onToggle. Taps and the initial value both go through that setter.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>A switch whose handle slides, worked by the button on its object.</summary>
public sealed class SwitchButton : Component
{
    private const float CheckedPlace = 46;
    private const float UncheckedPlace = -2;

    public SceneObject backgroundOff = null!;
    public SceneObject backgroundOn = null!;
    public SceneObject handle = null!;
    public bool InitiallyChecked;

    public event Action<bool>? onToggle;

    public bool IsChecked
    {
        get;
        set
        {
            // An unchanged value neither redraws nor raises the event, so a switch that starts
            // unchecked keeps the layout of its template.
            if (field == value)
                return;

            // Stored before the event, so handlers already read the new state.
            field = value;
            handle.LocalPosition = handle.LocalPosition with { X = value ? CheckedPlace : UncheckedPlace };
            (backgroundOn.Active, backgroundOff.Active) = (value, !value);
            onToggle?.Invoke(value);
        }
    }

    public void OnClick() => IsChecked = !IsChecked;

    protected override void OnCreate()
    {
        // A true set before creation survives an InitiallyChecked of false.
        IsChecked |= InitiallyChecked;
        Get<Button>()?.Tapped += OnClick;
    }
}
