using System.Threading.Tasks;

namespace Quillmere.Market.Stores;

/// <summary>The market's diary, and the records of all purchases.</summary>
public interface IPurchaseLogger
{
    void Log(string input);

    void LogWarning(string input);

    void LogError(string input);

    void LogException(Exception e, string input);

    /// <summary>Adds the record and saves.</summary>
    void Log(PurchaseResult purchaseResult);

    /// <summary>Replaces the record of the same token, if there is one.</summary>
    void UpdateLog(PurchaseResult purchaseResult, bool saveAfterUpdate);

    void UpdateManyLogs(List<PurchaseResult>? logs);

    void UpdateOrInsertLog(PurchaseResult purchaseResult, bool saveAfterUpdate);

    List<PurchaseResult> Get(PurchaseState purchaseState);

    PurchaseResult? Get(string? purchaseToken);

    List<PurchaseResult> GetAll();

    bool IsPurchaseDbEmpty();

    List<PurchaseResult> GetConsumedPurchases();

    void Refresh();

    Task RefreshAsync();

    void Save();

    Task SaveAsync();
}
