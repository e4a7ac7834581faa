/*
 * Moves a dragon by a routine that rests for a random time, walks straight to a destination and
 * begins again, until StopWandering. Init has to come before StartWandering, as the walk calls the
 * function that Init stores.
 */
using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>Lets a dragon in a friend's camp rest and stroll in turns. The camp tells it where to go.</summary>
public sealed class HWWanderer : Component
{
    private float _speed;
    private RangeF _idleTimeRange = new(0, 0);
    private Func<HWDestination> _getDestination = null!;
    private Routine? _loop;

    protected override void OnCreate() => StopWandering();

    public void Init(float speed, float speedFactor, RangeF idleTimeRange, Func<HWDestination> getDestination) =>
        (_speed, _idleTimeRange, _getDestination) = (speed * speedFactor, idleTimeRange, getDestination);

    public void StartWandering()
    {
        // Ends a loop that still runs, or two would move the dragon at once.
        StopWandering();
        Enabled = true;
        _loop = StartRoutine(Loop());
    }

    public void StopWandering()
    {
        Enabled = false;
        _loop?.Stop();
    }

    private IEnumerator<Wait> Loop()
    {
        while (Enabled)
        {
            yield return Wait.Seconds(_idleTimeRange.Random());
            yield return Wait.Routine(WanderLoop());
        }
    }

    private IEnumerator<Wait> WanderLoop()
    {
        var goal = _getDestination().position;
        var way = goal - SceneObject.Position;
        // Normalizing a way of no length would divide by zero and give NaN.
        var direction = way.Length() > 0.00001f ? Vector3.Normalize(way) : Vector3.Zero;
        // The distance is measured before the move, so the walk ends after the step that covers
        // what was left. From 1 away with steps of 0.4 it measures 1, 0.6 and 0.2; the third step
        // passes the goal, and a frame later the dragon is set on it.
        for (var (distance, step) = (float.MaxValue, 0f); distance > step;)
        {
            (distance, step) = (Vector3.Distance(SceneObject.Position, goal), _speed * Stage.Clock.Delta);
            SceneObject.Position += direction * step;
            yield return Wait.NextFrame;
        }

        SceneObject.Position = goal;
    }
}
