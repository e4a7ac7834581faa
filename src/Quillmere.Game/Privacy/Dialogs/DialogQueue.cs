/*
 * Keeps each waiting dialog as its type and a callback that shows it. The controller takes the
 * front entry whenever it has hidden a dialog, so one hiding leads to the next showing until
 * nothing is left.
 */
namespace Quillmere.Privacy;

/// <summary>Dialogs that wait their turn: adding puts one last, promoting first.</summary>
public sealed class DialogQueue(GDPRDialogController controller)
{
    private readonly LinkedList<QueueStack> _waiting = [];

    /// <summary>
    /// The options and onLoad are held by the callback and reach ShowDialog only when the entry's
    /// turn comes.
    /// </summary>
    public DialogQueue Add(DialogType type, Dictionary<DialogOptions, object>? options, Action? onLoad) =>
        Add(type, shower => shower.ShowDialog(type, options, onLoad));

    /// <param name="type">What it will show.</param>
    /// <param name="callback">Does the showing itself.</param>
    public DialogQueue Add(DialogType type, Action<GDPRDialogController> callback)
    {
        _waiting.AddLast(new QueueStack(type, callback));
        return this;
    }

    public DialogQueue Promote(DialogType type, Dictionary<DialogOptions, object>? options, Action? onLoad) =>
        Promote(type, shower => shower.ShowDialog(type, options, onLoad));

    public DialogQueue Promote(DialogType type, Action<GDPRDialogController> callback)
    {
        _waiting.AddFirst(new QueueStack(type, callback));
        return this;
    }

    /// <summary>None when nothing waits.</summary>
    public DialogType DequeueAndShow()
    {
        if (_waiting.First?.Value is not { } next)
            return DialogType.None;

        // Removed before the callback runs, since showing a dialog can lead back to this list
        // through the controller.
        _waiting.RemoveFirst();
        next.Callback(controller);
        return next.Type;
    }

    private sealed record QueueStack(DialogType Type, Action<GDPRDialogController> Callback);
}
