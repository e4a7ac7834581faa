/*
 * Passes a tap on the button to the meter given to Init, which has to run before the first Clicked
 * or the tap only reports an error; OnStart hides the button while manual wake and sleep is
 * enabled.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Sits on a bar and passes taps on to the bar's owner.</summary>
public sealed class Component_SpeedUpButton : Component
{
    private Component_ProgressMeter? _meter;

    public void Init(Component_ProgressMeter meter) => _meter = meter;

    public void Clicked()
    {
        if (_meter is null)
            ErrorSink.Report("Component_SpeedUpButton didn't have m_progressMeter set.");
        else
            _meter.SpeedUpButtonClicked();
    }

    protected override void OnStart() => SceneObject.Active = !EmberfoldAppConfig.MANUAL_WAKE_SLEEP_ENABLED;
}
