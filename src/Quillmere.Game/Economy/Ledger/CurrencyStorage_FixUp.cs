/*
 * Works out what the cap of a currency should be, as a base amount plus the strength of its
 * stores, and has Currencies raise the cap to that. OnStart decides whether a forced check is due,
 * and OnStep runs that one or the timed one. Both go through CheckStorage, which pairs each store
 * category with its currency. A flag in the database keeps the forced check from coming back at
 * the next start.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Services;

namespace Quillmere.Economy;

/// <summary>
/// Now and then holds the caps of coins and stone against the stores that stand in the camp, and raises one that is too low.
/// </summary>
public sealed class CurrencyStorage_FixUp : Component
{
    private const float SecondsBetweenChecks = 300;
    private const string HasRunKey = EFConsts.SETTINGS__KEY__HOME_CAP_VALUE_FIX_EXECUTED;

    public readonly Timer m_secondsBetweenChecks = new(SecondsBetweenChecks);

    /// <summary>The first check on a device doesn't wait.</summary>
    public bool forceFix;

    /// <summary>
    /// Without a persistency service the flag isn't read, and a forceFix that was set beforehand
    /// stays set.
    /// </summary>
    protected override void OnStart() => forceFix |= ServiceLocator.Instance.HasService<Saves.IPersistencyService>()
        && !HWServices.GetDB().GetBool(HasRunKey, false);

    protected override void OnStep()
    {
        // Time spent elsewhere, paused or between scenes doesn't count towards the interval, and a
        // forced check waits as well.
        if (!Game.InAHomeArea || Game.IsSimulationPaused || Game.IsChangingScenes)
            return;

        m_secondsBetweenChecks.Update(Clock.Current.Delta);
        if (forceFix)
        {
            // Cleared before the check, so that one that throws isn't tried again at every step.
            forceFix = false;
            CheckStorage();
            HWServices.GetDB().SetBool(HasRunKey, true, flush: true);
        }
        else if (m_secondsBetweenChecks.Done)
        {
            CheckStorage();
            m_secondsBetweenChecks.Reset();
        }
    }

    public static void CheckStorage()
    {
        CheckCoinStorageForType(CategoryID.CoinStorage, CurrencyID.Emblems);
        CheckCoinStorageForType(CategoryID.StoneStorage, CurrencyID.Stone);
    }

    public static void CheckCoinStorageForType(CategoryID storageBuildingCategory, CurrencyID currencyID)
    {
        // With no entry for the category the cap isn't even held against the base amount.
        if (!DrawnObject.CategoryObjects.TryGetValue(storageBuildingCategory, out var stores))
            return;

        var expected = Globals.CurrencyBaseStorageAmounts[currencyID];
        // Each strength loses its fraction before it is added: a base of 1000 with stores of 500
        // and 250.9 gives 1750. Stores that fail Verify add nothing.
        foreach (var store in stores)
            if (store.Verify())
                expected += (int)store.Strength;
        // A cap above the sum is reported too, not only one that is too low.
        if (Currencies.CurrencyCaps[currencyID] is var cap && cap != expected)
            Reports.Info($"{currencyID} storage check. Have: {cap} [should have: {expected}]");
        Currencies.MakeSureCapIsAtLeast(currencyID, expected);
    }
}
