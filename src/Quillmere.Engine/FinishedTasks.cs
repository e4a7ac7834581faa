using System.Threading.Tasks;

namespace Quillmere.Engine;

public static class FinishedTasks
{
    /// <summary>The result of a task that a routine has waited for.</summary>
#pragma warning disable RS0030 // a complete task blocks nothing
    public static T Outcome<T>(this Task<T> task) =>
        task.IsCompleted ? task.GetAwaiter().GetResult() : throw new InvalidOperationException("The task still runs.");
#pragma warning restore RS0030
}
