/*
 * Compares once a second whether its scene object carries a Component_FilledWithDeath with what
 * _hidden remembers, and switches target only when the two differ.
 */
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Hides <see cref="target"/> while its board object stands on dead land.</summary>
public sealed class Component_DisableOnDeath : Component
{
    public SceneObject target = null!;

    private bool _hidden;

    protected override void OnEnable()
    {
        StartRoutine(WatchLand());
        _hidden = !target.Active;
    }

    protected override void OnDisable() => StopAllRoutines();

    private IEnumerator<Wait> WatchLand()
    {
        while (true)
        {
            // Between changes target is left alone, so what else sets its Active holds until the
            // land dies or wakes.
            if (SceneObject.Has<Component_FilledWithDeath>() != _hidden)
            {
                _hidden = !_hidden;
                target.Active = !_hidden;
            }

            yield return Wait.Seconds(1);
        }
    }
}
