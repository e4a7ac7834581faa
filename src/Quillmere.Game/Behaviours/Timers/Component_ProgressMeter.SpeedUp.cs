using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

// The button on some bars with which the player pays to be done sooner.
public sealed partial class Component_ProgressMeter
{
    private Component_SpeedUpButton? _speedUpButton;
    private Action? _speedUp;

    public void TryInitSpeedUpButton(Action speedUp)
    {
        _speedUpButton = ProgressBar.OrNone()?.FindBelow<Component_SpeedUpButton>(includeInactive: true);
        if (_speedUpButton is null)
        {
            ErrorSink.Report("Calling Init for a speed up button on a progress meter that doesn't have a speed up button.");
            return;
        }

        _speedUp = speedUp;
        _speedUpButton.Init(this);
    }

    public void SpeedUpButtonClicked() => _speedUp?.Invoke();

    /// <summary>It has been paid: the button goes.</summary>
    public void ActivateSpeedUp()
    {
        if (_speedUpButton.IsAlive())
            _speedUpButton.SceneObject.Active = false;
        else
            ErrorSink.Report("Could not find the speed up button when trying to hide it.");
    }
}
