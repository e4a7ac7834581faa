using System.Threading;
using Quillmere.Engine;

namespace Quillmere.Services.Utilities;

public static class ThreadUtils
{
    /// <summary>Runs an action beside the game. It must not touch the scene; a failure is reported and ends only the action.</summary>
    public static Thread runOnThread(Action action)
    {
        var thread = new Thread(() =>
        {
            try
            {
                action();
            }
            catch (Exception exception)
            {
                Reports.Error("An action on a thread of its own failed.", exception);
            }
        });
        thread.IsBackground = true;
        thread.Start();
        return thread;
    }
}
