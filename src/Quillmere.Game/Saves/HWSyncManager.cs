using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>Carries changes of the save files elsewhere. Callers wait for that with a flush.</summary>
public abstract partial class HWSyncManager
{
    private static HWSyncManager? _instance;

    /// <summary>Hears the code and the text of an error that ended the exchange for good.</summary>
    public event Action<string, string>? OnSyncErrorEvent;

    public static HWSyncManager? Instance => _instance;

    public static bool IsEnabled => true;

    [Pending]
    public static void SetEnabled(bool val) { }

    /// <param name="instance">Replaces the one before.</param>
    /// <param name="host">Runs its routines.</param>
    [Pending]
    public static void CreateInstance(HWSyncManager instance, Component host) => _instance = instance;

    [Pending]
    public bool IsConnected() => true;

    [Pending]
    public void Flush(Action<bool> callback) => callback(true);

    public abstract void LoadGameState(Action<bool> callback);

    internal static void Reset() => _instance = null;

    protected void RaiseSyncError(string code, string message) => OnSyncErrorEvent?.Invoke(code, message);
}
