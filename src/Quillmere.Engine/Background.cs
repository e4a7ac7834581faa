using System.Threading.Tasks;

namespace Quillmere.Engine;

/// <summary>Does work beside the frames whose end the game waits for, such as reading or packing files.</summary>
public static class Background
{
    /// <summary>A test that has to repeat exactly lets the work be done in the frames instead.</summary>
    internal static TaskScheduler Scheduler { get; set; } = TaskScheduler.Default;

    public static Task Run(Action work) => Task.Factory.StartNew(work, default, TaskCreationOptions.DenyChildAttach, Scheduler);

    public static Task<T> Run<T>(Func<T> work) => Task.Factory.StartNew(work, default, TaskCreationOptions.DenyChildAttach, Scheduler);
}
