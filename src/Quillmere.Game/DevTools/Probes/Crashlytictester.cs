using Quillmere.Engine;

namespace Quillmere.DevTools;

/// <summary>Throws about once a second, to see whether failures are reported.</summary>
public sealed class Crashlytictester : Component
{
    private const int FramesBetween = 60;

    private int _updatesBeforeException;

    protected override void OnStart() => SceneObject.SurvivesScenes = true;

    protected override void OnStep()
    {
        if (_updatesBeforeException-- > 0)
            return;

        _updatesBeforeException = FramesBetween;
        throw new InvalidOperationException("test exception please ignore");
    }
}
