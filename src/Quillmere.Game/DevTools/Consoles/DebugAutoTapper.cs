/*
 * Calls Tapped on the DrawnObject beside it once a frame while On is set. The target is looked up
 * once, at the start; without one the component reports the mistake and destroys itself.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.DevTools;

/// <summary>Taps its board object in every frame.</summary>
public sealed class DebugAutoTapper : Component
{
    public bool On;

    private DrawnObject? _target;

    protected override void OnStart()
    {
        _target = Get<DrawnObject>();
        if (_target is not null)
            return;

        ErrorSink.Report("The DebugAutoTapper needs to be added to an object that has a DrawnObject component, "
            + "since it calls into the Tap() method on it.");
        Destroy();
    }

    protected override void OnStep()
    {
        if (On)
            _target?.Tapped();
    }
}
