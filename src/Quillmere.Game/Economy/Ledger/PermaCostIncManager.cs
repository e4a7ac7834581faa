/*
 * Keeps a running sum of increases for each tag in a static dictionary. Purchases add to it and
 * price lookups read it. Saving hands out the dictionary itself, not a copy, and loading puts the
 * saved one in its place.
 */
using Quillmere.Core;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>By how much purchases have raised prices for good. Things that share a tag become dearer together.</summary>
public static class PermaCostIncManager
{
    public static UberDictionary<string, int> PermaIncrements { get; private set; } = NoIncrements();

    public static int GetIncrementValue(string tag) => PermaIncrements.TryGetValue(tag, out var increase) ? increase : 0;

    /// <summary>
    /// Two purchases of 5 under a new tag leave 10: 0 + 5, then 5 + 5.
    /// </summary>
    public static void ItemPurchasedWithIncrementTag(string tag, int incrementAmount) =>
        PermaIncrements[tag] = GetIncrementValue(tag) + incrementAmount;

    public static SaveData_PermaCostIncs GetSaveDataObject() => new() { PermaIncrements = PermaIncrements };

    public static void InitFromSaveData(SaveData_PermaCostIncs data) => PermaIncrements = data.PermaIncrements ?? NoIncrements();

    internal static void Reset() => PermaIncrements = NoIncrements();

    private static UberDictionary<string, int> NoIncrements() => new(nameof(PermaIncrements), nameof(PermaCostIncManager));
}
