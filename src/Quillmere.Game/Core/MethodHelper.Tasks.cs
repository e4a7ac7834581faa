using System.Threading.Tasks;
using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>Tasks that wait for routines, and routines that wait for tasks.</summary>
public sealed partial class MethodHelper
{
    /// <summary>Not started yet.</summary>
    public static IEnumerator<Wait> CoroutineWithCallback(IEnumerator<Wait> routine, Action callback) =>
        Instance.WithCallback(routine, callback);

    public static IEnumerator<Wait> CoroutineWithCallback(Wait yieldInstuct, Action callback) => yieldInstuct.ThenCall(callback);

    /// <summary>Not started yet; it does not look at how the task ended.</summary>
    public static IEnumerator<Wait> WaitForTask(Task task) => task.AsRoutine();

    /// <summary>Starts the routine; the task is cancelled when it is stopped or the scene changes.</summary>
    public static Task WaitForTask(IEnumerator<Wait> coroutine) => Instance.RunAsTask(coroutine);

    public static Task WaitForTask(Wait yieldInstruct) => Instance.RunAsTask(yieldInstruct);
}
