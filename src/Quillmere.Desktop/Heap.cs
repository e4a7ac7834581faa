using System.Runtime.InteropServices;

namespace Quillmere.Desktop;

/// <summary>The memory that painting works in. The runtime and Linux both keep what was freed until they are told not to.</summary>
internal static partial class Heap
{
    private static readonly bool _canTrim =
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library)
            && NativeLibrary.TryGetExport(library, "malloc_trim", out _);

    /// <summary>
    /// Large blocks go back as soon as they are freed. Left alone, the limit for "large" grows with every picture. A driver without a
    /// graphics card needs up to ten megabytes for each picture of the screen, which had better stay. And the threads that paint share what
    /// they work in, or each would keep some of its own.
    /// </summary>
    public static void KeepLittle()
    {
        const int TrimThreshold = -1, MmapThreshold = -3, MostArenas = -8;
        if (!_canTrim)
            return;

        _ = mallopt(MmapThreshold, 128 << 10);
        _ = mallopt(TrimThreshold, 16 << 20);
        _ = mallopt(MostArenas, 2);
    }

    /// <summary>Between two scenes, where nobody feels the pause. At the start there is nothing worth one.</summary>
    public static void GiveBack()
    {
        const long WorthAPause = 100 << 20;
        if (GC.GetGCMemoryInfo().TotalCommittedBytes > WorthAPause)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (_canTrim)
            _ = malloc_trim(0);
    }

    [LibraryImport("libc.so.6")]
    private static partial int malloc_trim(nuint keep);

    [LibraryImport("libc.so.6")]
    private static partial int mallopt(int option, int value);
}
