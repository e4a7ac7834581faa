/*
 * Keeps purchase records in a local store and writes text lines to a log file. The text methods go
 * through Write, which saves the line to the file and returns it for Reports. The record methods
 * work on the list from GetAll; those that change it either save at once or leave that to the
 * caller through a flag.
 */
using System.Globalization;
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Saves.Stores.Generic;

namespace Quillmere.Market.Stores;

/// <summary>Writes the file "MarketLogs" and keeps the store "Purchases".</summary>
public sealed class PurchaseLogger : IPurchaseLogger
{
    private readonly FileHandler<string> _diary = new(static options =>
    {
        options.FileName = "MarketLogs";
        options.Append();
    });

    private readonly LocalDB<PurchaseResult> _purchases = new(static options =>
    {
        options.DBName = "Purchases";
        options.UseSecurity();
        options.HashFileName();
    });

    public PurchaseLogger() => Refresh();

    public void Log(string input) => Reports.Info(Write("Log", input));

    public void LogWarning(string input) => Reports.Warning(Write("Warning", input));

    public void LogError(string input) => Reports.Error(Write("Error", input));

    public void LogException(Exception e, string input) => Reports.Error(Write("Exception", $"[{e.GetType().Name}] [{e.Message}] {input}"));

    public void Log(PurchaseResult purchaseResult)
    {
        _purchases.Insert(purchaseResult);
        Save();
    }

    /// <summary>
    /// Replaces the first record with the same token. Without a match nothing is replaced or added,
    /// yet the save still happens if asked for.
    /// </summary>
    public void UpdateLog(PurchaseResult purchaseResult, bool saveAfterUpdate)
    {
        var place = GetAll().FindIndex(purchase => purchase.PurchaseToken == purchaseResult.PurchaseToken);
        if (place >= 0)
            GetAll()[place] = purchaseResult;
        if (saveAfterUpdate)
            Save();
    }

    public void UpdateManyLogs(List<PurchaseResult>? logs)
    {
        if (logs is null)
            return;

        // Saving is put off until the loop ends, so fifty records cost one Save instead of fifty.
        logs.ForEach(purchase => UpdateLog(purchase, saveAfterUpdate: false));
        Save();
    }

    public void UpdateOrInsertLog(PurchaseResult purchaseResult, bool saveAfterUpdate)
    {
        if (Get(purchaseResult.PurchaseToken) is null)
            _purchases.Insert(purchaseResult);
        // Runs after an insert too, because the requested save happens in there.
        UpdateLog(purchaseResult, saveAfterUpdate);
    }

    /// <summary>
    /// FindAll builds a new list, so adding to it or removing from it leaves the store alone, but
    /// its records are the same objects.
    /// </summary>
    public List<PurchaseResult> Get(PurchaseState purchaseState) => GetAll().FindAll(purchase => purchase.PurchaseState == purchaseState);

    public PurchaseResult? Get(string? purchaseToken) => GetAll().Find(purchase => purchase.PurchaseToken == purchaseToken);

    /// <summary>
    /// UpdateLog replaces records through this list, so handing out a copy would lose its changes.
    /// </summary>
    public List<PurchaseResult> GetAll() => _purchases.Collection;

    public bool IsPurchaseDbEmpty() => GetAll().Count == 0;

    public List<PurchaseResult> GetConsumedPurchases() => Get(PurchaseState.Consumed);

    public void Refresh() => DropHoles(_purchases.Refresh());

    public async Task RefreshAsync() => DropHoles(await _purchases.RefreshAsync());

    public void Save() => _purchases.Save();

    public Task SaveAsync() => _purchases.SaveAsync();

    /// <summary>
    /// The lookups read properties of each record without a null check, so one null entry would
    /// make them throw.
    /// </summary>
    private static void DropHoles(List<PurchaseResult> purchases) => purchases.RemoveAll(static purchase => purchase is null);

    private string Write(string level, string text)
    {
        // The invariant culture keeps the time in one format, whatever the language of the
        // computer.
        var line = string.Create(CultureInfo.InvariantCulture, $"cat:mrk {Clock.Current.UtcNow} [{level}] {text}");
        _diary.Save(line, writeLine: true);
        return line;
    }
}
