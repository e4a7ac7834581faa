/*
 * Advances routines and, in the same pass, packs those still running to the front, which keeps
 * their order.
 */
namespace Quillmere.Engine;

/// <summary>All running routines, stepped in the order in which they started.</summary>
internal sealed class RoutineList(Stage stage)
{
    private readonly List<Routine> _running = [];

    public int Count => _running.Count;

    public void Add(Routine routine) => _running.Add(routine);

    public void Step(bool frameEnd)
    {
        // Fixed before the loop, since a routine may add others while it advances; these wait
        // behind the old ones for the next Step.
        var count = _running.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var routine = _running[i];
            if (routine.IsRunning && routine.WaitsForFrameEnd == frameEnd)
                routine.Advance(stage);
            if (routine.IsRunning)
                _running[kept++] = routine;
            else
                routine.Owner.Forget(routine);
        }

        _running.RemoveRange(kept, count - kept);
    }
}
