using System.Threading.Tasks;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Online;

/// <summary>Work that goes on while the player plays, whatever scenes come and go. Waits are in scaled game time.</summary>
public static class Errand
{
    /// <summary>Lets a task run that nobody waits for. An error ends only the task, and is reported.</summary>
    public static async void Start(Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
            // The game has ended.
        }
        catch (Exception exception)
        {
            Reports.Error("An online operation failed.", exception);
        }
    }

    public static Task Pause(Wait wait) => SceneAttachment.GetInstance().RunAsTask(wait);

    public static Routine Later(Action callback, float seconds) =>
        SceneAttachment.AttachCoroutine(Wait.Seconds(seconds).ThenCall(callback));
}
