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

    /// <summary>Makes no difference: the exchange is always on.</summary>
    public static void SetEnabled(bool val) => _ = val;

    /// <param name="instance">Replaces the one before.</param>
    /// <param name="host">Runs its routines.</param>
    public static void CreateInstance(HWSyncManager instance, Component host)
    {
        _ = host;
        _instance = instance;
    }

    /// <summary>False once an error has ended the exchange.</summary>
    public bool IsConnected() => true;

    /// <summary>Answers at once whether everything has arrived. Nothing is ever on its way yet.</summary>
    public void Flush(Action<bool> callback) => callback(true);

    /// <summary>What is known elsewhere of a save file: nothing, an empty tree.</summary>
    public HWSyncObject GetGameState(string filename) => new();

    public abstract void LoadGameState(Action<bool> callback);

    internal static void Reset() => _instance = null;

    protected void RaiseSyncError(string code, string message) => OnSyncErrorEvent?.Invoke(code, message);
}
