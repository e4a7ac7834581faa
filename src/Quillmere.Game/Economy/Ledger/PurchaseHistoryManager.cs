/*
 * Counts purchases in one static dictionary, which loading and Reset empty but don't replace.
 * Purchases and saved counts are both written through SetPurchaseCount.
 */
using Quillmere.Core;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>How often the player has bought each thing, by its name.</summary>
public static class PurchaseHistoryManager
{
    public static UberDictionary<string, int> PurchaseHistory { get; } = new(nameof(PurchaseHistory), nameof(PurchaseHistoryManager));

    /// <summary>
    /// Counts different names, not purchases: three of one thing and one of another give 2.
    /// </summary>
    public static int Count => PurchaseHistory.Count;

    public static IReadOnlyCollection<string> GetPurchasedItemsNames() => PurchaseHistory.Keys;

    public static int GetPurchaseCount(string name) => PurchaseHistory.TryGetValue(name, out var count) ? count : 0;

    public static void SetPurchaseCount(string name, int count) => PurchaseHistory[name] = count;

    /// <summary>
    /// A name that isn't there yet reads as 0, so the first purchase stores 1.
    /// </summary>
    public static void IncPurchaseCount(string name) => SetPurchaseCount(name, GetPurchaseCount(name) + 1);

    /// <summary>In place of all that was counted before.</summary>
    public static void InitFromSaveData(SaveData_PurchaseHistory data)
    {
        // Otherwise names that the save lacks would keep their old counts.
        PurchaseHistory.Clear();
        foreach (var (name, count) in data.m_purchases)
            SetPurchaseCount(name, count);
    }

    internal static void Reset() => PurchaseHistory.Clear();
}
