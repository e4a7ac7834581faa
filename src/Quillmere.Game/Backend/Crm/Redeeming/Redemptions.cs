using Quillmere.Economy;
using Quillmere.Saves;

namespace Quillmere.Backend.Crm.Redeeming;

/// <summary>What codes and gifts do to the ledger.</summary>
internal static class Redemptions
{
    /// <summary>Coins and stone that don't fit under their cap come as things in the camp. Returns how much that was.</summary>
    public static int Give(CurrencyID currency, int amount)
    {
        var overflow = Currencies.Credit(currency, amount, EnumEconEarnType.CRM_CODE_REDEEM, null);
        Currencies.KeepInCamp(currency, overflow);
        HWSaveLoad.SaveArrival();
        return overflow;
    }

    /// <summary>All of it or nothing.</summary>
    public static bool TakeBack(CurrencyID currency, int amount)
    {
        if (!Currencies.CanAfford(currency, amount))
            return false;

        Currencies.Charge(currency, amount, EnumEconSpendType.CODE_RETURN, null);
        return true;
    }
}
