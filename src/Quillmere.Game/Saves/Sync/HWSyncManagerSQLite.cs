namespace Quillmere.Saves;

/// <summary>The exchange with a database that this build doesn't have: it holds nothing, and never holds anything back.</summary>
public sealed class HWSyncManagerSQLite : HWSyncManager
{
    public const string DB_NAME = "ef_db";
    public const string DB_PRIMARY_KEY = "file";
    public const string DB_TABLE_NAME = "storage";
    public const string DB_DATA_FIELD = "data";

    public static bool IsEmpty() => true;

    public override void LoadGameState(Action<bool> callback) => Flush(callback);

    public override void QueryAllData() { }

    public override void ClearAllData() { }

    protected override void DoStart() { }

    protected override void DoReconnect() { }

    protected override void ExecuteSyncCommand(ISyncCommand serverAction, Action<ResponseStatus, ErrorStatus> callback) { }
}
