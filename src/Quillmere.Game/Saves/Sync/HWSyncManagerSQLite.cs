namespace Quillmere.Saves;

/// <summary>The exchange with a database that this build doesn't have: it never holds anything back.</summary>
public sealed partial class HWSyncManagerSQLite : HWSyncManager
{
    public override void LoadGameState(Action<bool> callback) => Flush(callback);
}
