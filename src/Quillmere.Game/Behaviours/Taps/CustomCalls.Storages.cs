using System.Globalization;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

// Money banks and the like let the player hold more.
public static partial class CustomCalls
{
    /// <summary>One from a save counts already, unless it was wrapped up.</summary>
    public static void Created_CurrencyStorage(DrawnObject storageCreated)
    {
        var kind = storageCreated.Definition;
        if (storageCreated.Strength == 0 || storageCreated.IsIcon
            || storageCreated is { LoadedFromSave: true, DroppedFromInstanceLoot: false })
            return;

        if (storageCreated.CreatedByMatch || storageCreated.m_justBuilt)
            FloatingText.CreateCurrencyFloatingText(kind.Text2, kind.CurrencyTypeStored, storageCreated.DrawnObjectPosition,
                kind.ItemLevel);
        Currencies.UpdateCurrencyCap(kind.CurrencyTypeStored, (int)storageCreated.Strength, decreaseCurrencyIfCapSinksBelowIt: false);
    }

    /// <summary>
    /// What it held lies in the camp when it is sold or broken, and stays in the purse when it comes back: merged, or out of a bubble.
    /// </summary>
    public static void Destroyed_CurrencyStorage(DrawnObject storageDestroyed, DeathReasonID deathReason)
    {
        if (storageDestroyed.IsIcon)
            return;

        var kind = storageDestroyed.Definition;
        var size = (int)storageDestroyed.Strength;
        var isGone = deathReason is DeathReasonID.SoldOrTrashed or DeathReasonID.Sold or DeathReasonID.NoHPLeft;
        var held = Currencies.GetCurrencyAmount(kind.CurrencyTypeStored);
        Currencies.UpdateCurrencyCap(kind.CurrencyTypeStored, -size, decreaseCurrencyIfCapSinksBelowIt: isGone);
        Currencies.KeepInCamp(kind.CurrencyTypeStored, held - Currencies.GetCurrencyAmount(kind.CurrencyTypeStored));
        if (!isGone)
            return;

        var name = ScriptLocalization.Get(kind.CurrencyTypeStored == CurrencyID.Emblems ? "Script/CoinStorage" : "Script/StoneStorage");
        FloatingText.CreateCurrencyFloatingText(
            string.Create(CultureInfo.InvariantCulture, $"- {size} {name}"), kind.CurrencyTypeStored, storageDestroyed.DrawnObjectPosition,
            kind.ItemLevel);
    }
}
