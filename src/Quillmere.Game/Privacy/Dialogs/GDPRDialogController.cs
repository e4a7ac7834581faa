using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Privacy;

/// <summary>
/// Shows the data-policy dialogs one at a time and turns what the player decides in them into events. Its object is active only
/// while a dialog or the loading indicator is; the game goes on behind it.
/// </summary>
public sealed partial class GDPRDialogController : Component
{
    public SceneObject loadingIndicator = null!;

    private readonly Dictionary<DialogType, GDPRDialog> _dialogs = [];
    private (GDPRDialog Dialog, Dictionary<DialogOptions, object>? Options, Action? OnLoad)? _current;
    private DialogQueue? _queue;

    /// <summary>At every hiding that finds the queue empty, once there is a queue.</summary>
    public event Action? OnQueueCompleted;

    public event Action<DialogType>? OnShow;

    /// <summary>With true when the player pressed its close button.</summary>
    public event Action<DialogType, bool>? OnHide;

    public DialogType CurrentDialogType => _current?.Dialog.GetDialogType() ?? DialogType.None;

    public IGDPRClientService? ClientService { get; private set; }

    protected override void OnCreate()
    {
        foreach (var dialog in SceneObject.GetAllBelow<GDPRDialog>(includeInactive: true))
        {
            _dialogs[dialog.GetDialogType()] = dialog;
            dialog.SetGDPRDialogController(this);
        }
    }

    protected override void OnEnable() => Game.NumAndroidBackButtonHandlersShowing++;

    protected override void OnLateStep()
    {
        if (!Game.AndroidBackButtonOrESCPressed || _current?.Dialog is not { } dialog)
            return;

        if (dialog.closeButton is not null)
            HideDialog(closeAction: true);
        else if (dialog.OnlyTells)
            dialog.Hide();
    }

    protected override void OnDisable() => Game.NumAndroidBackButtonHandlersShowing--;

    public void SetClientService(IGDPRClientService? clientService)
    {
        ArgumentNullException.ThrowIfNull(clientService);
        ClientService = clientService;
    }

    public SceneObject? GetGameObject(DialogType type) => _dialogs.GetValueOrDefault(type)?.SceneObject;

    /// <summary>Takes the place of the current dialog without telling that it was hidden; the same one is left as it is.</summary>
    public void ShowDialog(DialogType type, Dictionary<DialogOptions, object>? options = null, Action? onLoad = null)
    {
        if (type == CurrentDialogType)
            return;

        _current?.Dialog.SceneObject.Active = false;
        _current = null;
        if (!_dialogs.TryGetValue(type, out var dialog))
            return;

        _current = (dialog, options, onLoad);
        if (!dialog.RequestShow(options))
            return;

        SceneObject.Active = true;
        onLoad?.Invoke();
        OnShow?.Invoke(type);
    }

    public void HideDialog(bool closeAction)
    {
        if (_current?.Dialog is not { } dialog || !dialog.RequestHide())
            return;

        OnHide?.Invoke(dialog.GetDialogType(), closeAction);
        SceneObject.Active = loadingIndicator.Active;
        _current = null;
        Dequeue();
    }

    public void ShowLoading() => SceneObject.Active = loadingIndicator.Active = true;

    public void HideLoading()
    {
        loadingIndicator.Active = false;
        if (_current is null)
            SceneObject.Active = false;
    }

    public DialogQueue BuildQueue() => _queue ??= new DialogQueue(this);

    public DialogType Dequeue()
    {
        var shown = _queue?.DequeueAndShow();
        if (shown == DialogType.None)
            OnQueueCompleted?.Invoke();
        return shown ?? DialogType.None;
    }

    public void PutCurrentIntoQueue() => BuildQueue().Add(CurrentDialogType, _current?.Options, _current?.OnLoad);

    public void PromoteCurrentIntoQueue() => BuildQueue().Promote(CurrentDialogType, _current?.Options, _current?.OnLoad);
}
