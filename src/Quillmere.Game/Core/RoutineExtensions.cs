using System.Threading.Tasks;
using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>Lets tasks wait for routines and the other way round. Whatever runs belongs to the host and ends with it.</summary>
internal static class RoutineExtensions
{
    /// <summary>Steps that run other steps on the host and call back when those have finished; not when they were stopped.</summary>
    public static IEnumerator<Wait> WithCallback(this Component host, IEnumerator<Wait> routine, Action callback)
    {
        var running = host.StartRoutine(routine);
        yield return Wait.Routine(running);
        if (running.IsFinished)
            callback();
    }

    public static IEnumerator<Wait> ThenCall(this Wait wait, Action callback)
    {
        yield return wait;
        callback();
    }

    /// <summary>Steps that last until the task is complete; its outcome stays with the task.</summary>
    public static IEnumerator<Wait> AsRoutine(this Task task)
    {
        yield return Wait.Task(task);
    }

    /// <summary>A task that completes with the routine, and is cancelled when the routine is stopped or its host goes.</summary>
    public static async Task RunAsTask(this Component host, IEnumerator<Wait> routine) => await host.StartRoutine(routine).Completion;

    public static Task RunAsTask(this Component host, Wait wait) => host.RunAsTask(wait.ThenCall(static () => { }));
}
