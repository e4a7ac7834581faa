using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>A part of the HUD that looks at the event once a second while it is enabled.</summary>
public abstract class EverySecond : Component
{
    protected override void OnEnable() => StartRoutine(Watch());

    protected override void OnDisable() => StopAllRoutines();

    protected abstract void Refresh();

    private IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            Refresh();
        }
    }
}
