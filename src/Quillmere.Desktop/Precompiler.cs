using System.Linq;
using System.Reflection;
using System.Runtime;
using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Desktop;

/// <summary>
/// Compiles the whole game on a thread of its own while it loads. Otherwise the first merge, the first dialog and so on would each wait for
/// their own code.
/// </summary>
public static class Precompiler
{
    private const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static
        | BindingFlags.DeclaredOnly;

    /// <summary>Has another thread compile what the last start needed, in that order, and notes what this one needs.</summary>
    public static void RepeatLastStart(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile("start.profile");
    }

    public static void Start() =>
        Task.Factory.StartNew(CompileAll, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    public static void CompileAll()
    {
        foreach (var type in typeof(Game).Assembly.GetTypes().Concat(typeof(Stage).Assembly.GetTypes()))
        {
            // Generic code waits until it is known for which types; that of delegates comes with the system.
            if (type.ContainsGenericParameters || type.IsSubclassOf(typeof(Delegate)))
                continue;

            foreach (var method in type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All)))
                if (!method.IsAbstract && !method.ContainsGenericParameters)
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
