using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Economy;

public static partial class Currencies
{
    /// <summary>Never for gems while nothing may be bought.</summary>
    [Pending]
    public static bool CanAfford(CurrencyID currencyType, int cost) => false;

    /// <summary>Does not ask whether the player can afford it.</summary>
    [Pending]
    public static void Charge(CurrencyID i_currency, int i_delta, EnumEconSpendType i_creditType, MatchObjectDefinition? i_source, long i_itemIID = 0) { }
}
