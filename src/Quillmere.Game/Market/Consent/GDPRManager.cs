/*
 * Relays the events of a consent source to callbacks registered for each kind of event, and passes
 * queries and dialog calls straight on to the source. The constructor subscribes; each handler
 * wraps its arguments in a GDPREventData, and Fire finds the callbacks by its Type. Dispose ends
 * the subscriptions but leaves the registered callbacks in place.
 */
namespace Quillmere.Market.Consent;

/// <summary>Passes on what an ad mediator says about consent, until it is disposed of.</summary>
public sealed class GDPRManager : IDisposable
{
    private readonly Dictionary<GDPREvent, Action<GDPRManager, GDPREventData>> _eventStorage = [];
    private readonly IConsentSource _source;

    public GDPRManager(IConsentSource source)
    {
        _source = source;
        source.StatusChanged += OnStatusChanged;
        source.DialogLoaded += OnDialogLoaded;
        source.DialogFailed += OnDialogFailed;
        source.DialogShown += OnDialogShown;
    }

    /// <summary>
    /// False also while the source doesn't know yet, so it is no proof that the rules don't apply.
    /// </summary>
    public bool IsApplicable => _source.IsGdprApplicable == true;

    public bool CanCollectPersonalInfo => _source.CanCollectPersonalInfo;

    public ConsentStatus CurrentConsentStatus => _source.CurrentConsentStatus;

    public bool IsConsentDialogLoaded => _source.IsConsentDialogLoaded;

    public bool ShouldShowConsentDialog => _source.ShouldShowConsentDialog;

    public void LoadConsentDialog() => _source.LoadConsentDialog();

    public void ShowConsentDialog() => _source.ShowConsentDialog();

    public void AddEventListener(GDPREvent type, Action<GDPRManager, GDPREventData> callback)
    {
        ArgumentNullException.ThrowIfNull(callback);
        // The first callback is added to null, which yields the callback itself. One that is added
        // twice is called twice.
        _eventStorage[type] = _eventStorage.GetValueOrDefault(type) + callback;
    }

    public void RemoveEventListener(GDPREvent type, Action<GDPRManager, GDPREventData> callback)
    {
        // Takes away one registration, the last equal one; an unknown callback changes nothing.
        // When none remains the result is null and the key is removed, so the count in ToString
        // covers only kinds that have listeners.
        if (_eventStorage.GetValueOrDefault(type) - callback is { } others)
            _eventStorage[type] = others;
        else
            RemoveEventListeners(type);
    }

    public void RemoveEventListeners(GDPREvent type) => _eventStorage.Remove(type);

    public void RemoveAllEventListeners() => _eventStorage.Clear();

    public void Dispose()
    {
        _source.StatusChanged -= OnStatusChanged;
        _source.DialogLoaded -= OnDialogLoaded;
        _source.DialogFailed -= OnDialogFailed;
        _source.DialogShown -= OnDialogShown;
    }

    public override string ToString() =>
        $"GDPRManager {{ IsApplicable = {IsApplicable}, Status = {CurrentConsentStatus}, Events = {_eventStorage.Count} }}";

    private void OnStatusChanged(ConsentStatus old, ConsentStatus status, bool mayCollect) =>
        Fire(new GDPREventStatusChangedData(old, status, mayCollect));

    private void OnDialogLoaded() => Fire(new GDPREventData(GDPREvent.ConsentDialogLoaded));

    private void OnDialogFailed(string message) => Fire(new GDPREventErrorData(GDPREvent.ConsentDialogFailed, message));

    private void OnDialogShown() => Fire(new GDPREventData(GDPREvent.ConsentDialogShown));

    /// <summary>
    /// Delegates are immutable: a callback that adds or removes listeners while it runs affects
    /// only the next event.
    /// </summary>
    private void Fire(GDPREventData data) => _eventStorage.GetValueOrDefault(data.Type)?.Invoke(this, data);
}
