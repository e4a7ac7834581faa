/*
 * Reads, writes and clears the player's texts through the adapter made in Awake. Each data call
 * goes through Guarded, so it needs a signed-in player, or else only onError runs. Namespace is
 * the exception: it goes straight to the adapter.
 */
namespace Quillmere.Backend.GameServers;

/// <summary>Texts that the server keeps for the player.</summary>
public sealed class PersistencyGBSModule()
    : RemoteModule<IPersistencyRemoteAdapter>("Persistency", PersistencyRemoteAdapterFactory.GetPersistencyAdapter)
{
    public string? Namespace
    {
        get => Adapter?.Namespace;
        // Without an adapter the value is dropped silently, so set it after Awake. It belongs to
        // the adapter and is lost with it in Destroy.
        set => Adapter?.Namespace = value;
    }

    public void GetData(string key, Action<string, string?> onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.GetData(key, onSuccess, onError);

    /// <summary>
    /// A null space is passed on as it is; the adapter, not this module, puts Namespace in its
    /// place.
    /// </summary>
    public void GetData(
        string key, string? space, Action<string?, string, string?> onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.GetData(key, space, onSuccess, onError);

    public void SetData(string key, string value, Action onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.SetData(key, value, onSuccess, onError);

    public void SetData(string key, string value, string? space, Action onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.SetData(key, value, space, onSuccess, onError);

    /// <summary>
    /// How the new text joins the old is up to the adapter; the mock simply overwrites.
    /// </summary>
    public void SetDataPartially(string key, string value, Action onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.SetDataPartially(key, value, onSuccess, onError);

    public void SetDataPartially(string key, string value, string? space, Action onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.SetDataPartially(key, value, space, onSuccess, onError);

    public void ClearData(string key, Action onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.ClearData(key, onSuccess, onError);

    public void ClearData(string key, string? space, Action onSuccess, Action<GameBackendServiceException> onError) =>
        Guarded(onError)?.ClearData(key, space, onSuccess, onError);
}
