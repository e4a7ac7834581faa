using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;

namespace Quillmere.Engine;

/// <summary>For work that can wait: its threads leave the processor to all others, also to a driver that draws without a card.</summary>
internal static partial class SpareTime
{
    private static readonly BlockingCollection<Task> _waiting = Open();

    public static void Run(Action work) => _waiting.Add(new Task(work));

    private static BlockingCollection<Task> Open()
    {
        for (var i = 0; i < Environment.ProcessorCount; i++)
            new Thread(Work) { IsBackground = true, Name = "spare time", Priority = ThreadPriority.Lowest }.Start();
        return [];
    }

    private static void Work()
    {
        const int OneThread = 0, ThisOne = 0, Low = 10;
        if (OperatingSystem.IsLinux()) // it takes no notice of the priority above
            _ = setpriority(OneThread, ThisOne, Low);
        foreach (var work in _waiting.GetConsumingEnumerable())
            work.RunSynchronously(); // as a task, or its failure would end the program
    }

    [LibraryImport("libc.so.6")]
    private static partial int setpriority(int which, int who, int priority);
}
