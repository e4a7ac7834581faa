using System.Threading.Tasks;
using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>A host for routines that tasks wait for, and the other way round.</summary>
public sealed class FCoroutineAgent : Singleton<FCoroutineAgent>
{
    /// <summary>Not started yet.</summary>
    public IEnumerator<Wait> CoroutineWithCallback(IEnumerator<Wait> routine, Action callback) => this.WithCallback(routine, callback);

    public IEnumerator<Wait> CoroutineWithCallback(Wait yieldInstuct, Action callback) => yieldInstuct.ThenCall(callback);

    /// <summary>Not started yet; it does not look at how the task ended.</summary>
    public IEnumerator<Wait> TaskToCoroutineAsync(Task task) => task.AsRoutine();

    /// <summary>Starts the routine; the task is cancelled when it is stopped or the scene changes.</summary>
    public Task CoroutineToTaskAsync(IEnumerator<Wait> coroutine) => this.RunAsTask(coroutine);

    public Task CoroutineToTaskAsync(Wait yieldInstruct) => this.RunAsTask(yieldInstruct);
}
