using System.Linq;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Saves;

/// <summary>Holds the save files as trees and carries their changes to a storage elsewhere. Callers wait for that with a flush.</summary>
public abstract class HWSyncManager
{
    /// <summary>These are never replaced by something empty.</summary>
    public static readonly IReadOnlyList<string> ProtectedFiles = [Globals.k_homeLevelID, HWSaveLoad.MONSTERS];

    private readonly HWMutableSnapshot _gameState = new();
    private readonly Queue<HWSyncAction> _pendingSnapshots = [];
    private readonly Queue<Action<bool>> _flushRequests = [];
    private bool _isRunning;
    private UpdateStatus _updateStatus;
    private ReturnCode _returnCode;
    private ErrorStatus _errorStatus = new(null, null);

    /// <summary>Hears why the exchange has given up waiting for the storage.</summary>
    public event Action<string>? OnConnectionErrorEvent;

    /// <summary>Hears the code and the text of any other error that ended the exchange for good.</summary>
    public event Action<string?, string?>? OnSyncErrorEvent;

    public static HWSyncManager? Instance { get; private set; }

    /// <summary>The exchange is always on: setting makes no difference.</summary>
    public static bool IsEnabled { get => true; set => SetEnabled(value); }

    public static bool EnableFileProtection { get; set; } = true;

    public string? ErrorCode => _errorStatus.code;

    public string? ErrorMessage => _errorStatus.message;

    public static void SetEnabled(bool val) => _ = val;

    /// <param name="instance">Replaces the one before.</param>
    /// <param name="host">Steps it in every frame.</param>
    public static void CreateInstance(HWSyncManager instance, Component host)
    {
        const string RunsAlready = "[HWSyncManager] Failed to start update task!";
        Instance = instance;
        if (instance._isRunning)
        {
            CrashReporter.RecordCustomException("HWSyncException", RunsAlready);
            return;
        }

        instance._isRunning = true;
        instance.DoStart();
        host.StartRoutine(instance.Run());
    }

    public static bool IsFileProtected(string fileId) => EnableFileProtection && ProtectedFiles.Contains(fileId);

    public static bool SyncObjectHasData(string fileId, HWSyncObject data) => fileId switch
    {
        HWSaveLoad.MONSTERS => SyncData_OwnedMonsters.HasData(data),
        Globals.k_homeLevelID => SyncData_Level.HasData(data),
        _ => !data.IsEmpty(),
    };

    /// <summary>False once an error has ended the exchange.</summary>
    public bool IsConnected() => _updateStatus == UpdateStatus.Ok;

    /// <summary>What is known of a save file; an empty tree for nothing.</summary>
    public HWSyncObject GetGameState(string filename) => _gameState.GetFile(filename);

    public T GetGameState<T>(string filename) where T : HWSyncObject, new()
    {
        var tree = GetGameState(filename);
        if (tree is T typed)
            return typed;

        var copy = new T();
        copy.Copy(tree);
        return copy;
    }

    public IReadOnlyCollection<string> GetFilenames() => _gameState.fileNames;

    public bool GameStateHasData(string fileId) => SyncObjectHasData(fileId, GetGameState(fileId));

    /// <summary>
    /// Accepts a change and drops it, for the files on the disk are the saves. A variant with a storage would enqueue it.
    /// </summary>
    public virtual bool ApplyActionToGameState(HWSyncAction action, Action<bool>? flushRequest) => true;

    public bool ApplyActionToGameState(SyncType syncType, SyncAction syncAction) =>
        ApplyActionToGameState(new HWSyncAction(syncType, syncAction), flushRequest: null);

    /// <summary>Answers at once whether everything has arrived.</summary>
    public void Flush(Action<bool>? callback) => Flush(SyncType.Synchronous, callback);

    /// <summary>An asynchronous flush is answered in one of the next frames.</summary>
    public void Flush(SyncType syncType, Action<bool>? callback)
    {
        if (syncType != SyncType.Asynchronous)
            DoNextUpdate(syncType, callback);
        else if (callback is not null)
            _flushRequests.Enqueue(callback);
        else
            Reports.Error("[HWSyncManager] You must provide a non-null callback when requesting a server flush!");
    }

    public void Reconnect() => DoReconnect();

    public abstract void LoadGameState(Action<bool> callback);

    public abstract void QueryAllData();

    public virtual void ClearAllData() => _gameState.Clear();

    internal static bool WouldLoseProgress(string fileId, HWSyncObject replacement) =>
        IsFileProtected(fileId) && Instance?.GameStateHasData(fileId) == true && !SyncObjectHasData(fileId, replacement);

    internal static void ReportProgressLoss(string text, string fileId)
    {
        CrashReporter.SetCustomKey("ploss_key", fileId);
        CrashReporter.RecordCustomException("ProgressLossException", text + fileId, Globals.GetStackTrace());
    }

    internal static void Reset() => (Instance, EnableFileProtection) = (null, true);

    protected abstract void DoStart();

    protected abstract void DoReconnect();

    /// <summary>Has to answer before it returns.</summary>
    protected abstract void ExecuteSyncCommand(ISyncCommand serverAction, Action<ResponseStatus, ErrorStatus> callback);

    /// <summary>Applies the changes to the state of the game and has them carried to the storage.</summary>
    protected bool Enqueue(HWSyncAction snapshot)
    {
        if (!_gameState.ConsumeAction(snapshot))
            return false;

        _pendingSnapshots.Enqueue(snapshot);
        return true;
    }

    private IEnumerator<Wait> Run()
    {
        if (!IsConnected())
            CrashReporter.RecordCustomException("SYNC_BREAK", $"broke out of the update task: {_updateStatus}");

        while (IsConnected())
        {
            _flushRequests.TryDequeue(out var request);
            if (_pendingSnapshots.Count > 0)
                Send(_pendingSnapshots.Count);
            request?.Invoke(IsConnected());
            yield return Wait.NextFrame;
        }

        var state = $"status={_returnCode}, code={ErrorCode}, message={ErrorMessage}";
        CrashReporter.SetCustomKey("sync_shutdown", ErrorCode ?? "unknown");
        CrashReporter.RecordCustomException("SYNC_SHUTDOWN", $"HWSyncManager shutdown: {state}");
        Reports.Error($"[HWSyncManager] exited with an error! This is a catastrophic failure: {state}");
        if (_returnCode == ReturnCode.TIMEOUT)
            OnConnectionErrorEvent?.Invoke("CNX_GIVEUP");
        else
            OnSyncErrorEvent?.Invoke(ErrorCode, ErrorMessage);
    }

    private void DoNextUpdate(SyncType syncType, Action<bool>? callback)
    {
        var hasArrived = true;
        if (syncType == SyncType.Offline)
            Reports.Warning("HWSyncManager updated with syncType=Offline -- was this intentional?");
        else if (_pendingSnapshots.Count > 0)
            hasArrived = Send(callback is null ? 1 : _pendingSnapshots.Count);
        callback?.Invoke(hasArrived);
    }

    /// <summary>A failure is final.</summary>
    private bool Send(int snapshots)
    {
        var actions = new List<SyncAction>();
        for (; snapshots > 0; snapshots--)
            actions.AddRange(_pendingSnapshots.Dequeue().Payload);
        if (SyncPacker.Pack(actions) is not { Count: > 0 } commands)
        {
            Reports.Error("[HWSyncManager] Snapshots in the queue generated an empty server action list. Something went horribly wrong.");
            RecordInternalError("INVALID_SNAPSHOT", "Failed to generate server actions from the snapshot queue.");
            return false;
        }

        _returnCode = ReturnCode.WaitingForResponse;
        ExecuteSyncCommand(commands is [var only] ? only : new SequenceServerAction(commands), (response, error) =>
        {
            _returnCode = response.returnCode;
            if (_returnCode != ReturnCode.Success)
                _errorStatus = error;
        });
        if (_returnCode != ReturnCode.Success)
            _updateStatus = UpdateStatus.Error;
        return _returnCode == ReturnCode.Success;
    }

    private void RecordInternalError(string errorCode, string errorMessage)
    {
        (_updateStatus, _errorStatus) = (UpdateStatus.Error, new ErrorStatus(errorCode, errorMessage));
        CrashReporter.SetCustomKey("sync_error", errorCode);
        CrashReporter.RecordCustomException(errorCode, $"[HWSyncManager] Internal error, code={errorCode}, reason={errorMessage}");
    }
}
