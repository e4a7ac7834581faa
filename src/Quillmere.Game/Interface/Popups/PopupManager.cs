using System.Linq;
using System.Text.Json;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>
/// The one queue through which every dialog is shown, one at a time. The first record is the dialog on the screen, or the next one.
/// </summary>
public sealed class PopupManager : Singleton<PopupManager>
{
    private const string Backdrop = "ScreenBackdrop";

    private static Queue _queue = new();

    public static LinkedList<ModalDialogDefinition> ModalDialogs => _queue.Records;

    public static void Show(string prefabName, PopupAdditionMode mode) => Show(ModalDialogDefinition.Create(prefabName), mode);

    /// <summary>The dialog appears with the next step of the queue.</summary>
    public static void Show(ModalDialogDefinition modalDef, PopupAdditionMode mode)
    {
        var shown = _queue.Transition.OrNone();
        switch (mode)
        {
            case PopupAdditionMode.ENQUEUE:
                ModalDialogs.AddLast(modalDef);
                break;
            case PopupAdditionMode.STACK:
                if (shown is { IsShowing: true })
                    shown.Hide(); // its record stays, so it comes back afterwards
                else if (shown is not null)
                    RemoveFromQueue(_queue.Current!);
                ModalDialogs.AddFirst(modalDef);
                break;
            case PopupAdditionMode.REPLACE:
                if (_queue.Current is { } current)
                    RemoveFromQueue(current);
                ModalDialogs.AddFirst(modalDef);
                shown?.Hide();
                break;
        }
    }

    /// <summary>Drops all dialogs of a template that wait. One on the screen stays until it is closed.</summary>
    public static void RemoveFromQueue(string prefabName)
    {
        while (ModalDialogs.FirstOrDefault(record => record.PrefabName == prefabName) is { } found)
            ModalDialogs.Remove(found);
    }

    public static void RemoveFromQueue(ModalDialogDefinition definition) => ModalDialogs.Remove(definition);

    /// <summary>Drops the last two.</summary>
    public static void RemoveList()
    {
        for (var i = 0; i < 2 && ModalDialogs.Count > 0; i++)
            ModalDialogs.RemoveLast();
    }

    public static ModalDialogDefinition? GetFirstDialogs() => ModalDialogs.First?.Value;

    /// <summary>Takes every dialog away before the scene goes.</summary>
    public static void SceneExitCleanup()
    {
        ModalDialogs.Clear();
        _queue.Backdrop.OrNone()?.Destroy();
        _queue.Transition.OrNone()?.SceneObject.Destroy();
        (_queue.Backdrop, _queue.Transition) = (null, null);
        _queue.Kept.Clear();
    }

    internal static void Reset() => _queue = new();

    protected override void OnStep()
    {
        if (!UIPanelManager.Exists || UIPanelManager.Instance.ModalPanel is not { } panel)
            return;

        var shown = _queue.Transition.OrNone();
        if (shown is { IsShowing: true, SceneObject.Active: true })
            return;

        if (shown is not null)
            PutAway(shown.SceneObject);
        if (GetFirstDialogs() is { } next)
        {
            if (shown is not null && !_queue.Kept.ContainsValue(shown.SceneObject))
                Clear(shown.SceneObject);
            Open(next, panel.SceneObject);
        }
        else if (shown is null)
            _queue.Backdrop.OrNone()?.Active = false; // not before its dialog has gone: what that leads to takes over the dark
    }

    private static void PutAway(SceneObject dialog)
    {
        var record = _queue.Current!;
        if (record.Persist)
            _queue.Kept[record.PrefabName] = dialog;
        else
            dialog.Destroy();
        _queue.Transition = null;
        if (GetFirstDialogs() == record)
            ModalDialogs.RemoveFirst();
    }

    /// <summary>
    /// A dialog is in the picture of the frame in which it is destroyed, over the next one. Its parts go before that comes, so that it
    /// takes over their dark.
    /// </summary>
    private static void Clear(SceneObject dialog)
    {
        for (var i = 0; i < dialog.Children.Count; i++)
            dialog.Children[i].Active = false;
    }

    private static void Open(ModalDialogDefinition record, SceneObject panel)
    {
        if ((TakeKept(record.PrefabName) ?? PrefabDB.GetPrefab(record.PrefabName)?.Create(panel)) is not { } dialog)
        {
            ErrorSink.Report($"Failed to add popup for definition:\n{Describe(record)}");
            return;
        }

        _queue.Current = record;
        if (record.CloseWithExternalTap)
            dialog.GetOrAdd<Component_View_CloseWithExternalTap>();
        else
            foreach (var closer in dialog.Components.OfType<Component_View_CloseWithExternalTap>().ToList())
                closer.DestroyNow();

        dialog.Get<IModalDialog>()?.InitFromDefinition(record);
        var transition = _queue.Transition = dialog.GetOrAdd<Component_View_UITransition>();
        if (!transition.IsShowing)
            transition.Show();

        if (!_queue.Backdrop.IsAlive())
            _queue.Backdrop = PrefabDB.GetPrefab(Backdrop)?.Create(panel);
        _queue.Backdrop?.Active = record.ObscureScreen;
        dialog.GetOrAdd<Component_View_IsModal>();
    }

    private static SceneObject? TakeKept(string prefabName)
    {
        if (!_queue.Kept.TryGetValue(prefabName, out var dialog))
            return null;

        if (!dialog.IsAlive())
        {
            _queue.Kept.Remove(prefabName);
            return null;
        }

        dialog.Active = true;
        return dialog;
    }

    private static string Describe(ModalDialogDefinition record) => JsonSerializer.Serialize(record.GetType().GetFields()
        .Where(static field => field.FieldType == typeof(string) || field.FieldType.IsPrimitive)
        .ToDictionary(static field => field.Name, field => field.GetValue(record)));

    private sealed class Queue
    {
        public readonly LinkedList<ModalDialogDefinition> Records = [];

        /// <summary>Dialogs that come back, by template.</summary>
        public readonly Dictionary<string, SceneObject> Kept = [];

        /// <summary>The record that was shown last.</summary>
        public ModalDialogDefinition? Current;

        /// <summary>Of the dialog on the screen.</summary>
        public Component_View_UITransition? Transition;

        public SceneObject? Backdrop;
    }
}
