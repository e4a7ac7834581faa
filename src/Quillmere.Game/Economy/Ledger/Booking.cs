using Quillmere.Boards;

namespace Quillmere.Economy;

/// <summary>A credit or a charge as it was asked of the ledger.</summary>
/// <param name="Currency">What is booked.</param>
/// <param name="Amount">Negative for a charge. Of a credit, less may have fitted under the cap.</param>
/// <param name="Reason">Of a credit, if one was given.</param>
/// <param name="Source">The thing on the board that paid, if any.</param>
public readonly record struct Booking(CurrencyID Currency, int Amount, EnumEconEarnType? Reason = null, DrawnObject? Source = null);
