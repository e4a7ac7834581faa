using System.Linq;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Features.Inbox;
using Quillmere.Flow;
using Quillmere.Online;
using Quillmere.StandIns;

namespace Quillmere.Tests.RandomPlay;

/// <summary>
/// Keeps books of its own beside the ledger. A balance changes only by a booking and by no more than was booked; every charge is
/// covered; a thing pays once, and so does a payment at the store; energy comes no faster than the clock brings it; and a new start
/// finds what the last one left.
/// </summary>
internal sealed class Auditor : IDisposable
{
    private static readonly CurrencyID[] _currencies = Enum.GetValues<CurrencyID>()
        .Where(static currency => currency is >= CurrencyID.Emblems and <= CurrencyID.Booster_Swapper).ToArray();

    private readonly Action<string> _complain;
    private readonly Store? _store;
    private readonly Dictionary<CurrencyID, int> _books = [];
    private readonly HashSet<(CurrencyID, int)> _everHeld = [];
    private readonly HashSet<(DrawnObject, CurrencyID)> _paid = [];
    private readonly HashSet<Guid> _packLetters = [];
    private DateTime _energyDue;
    private int _packsGiven;
    private bool _isLoading;
    private bool _wasDownloading;

    public Auditor(Action<string> complain, Store? store)
    {
        (_complain, _store) = (complain, store);
        Currencies.Booked += Enter;
    }

    public int Credits { get; private set; }

    public int Charges { get; private set; }

    public string Balances => string.Join(' ', _books.Values);

    /// <summary>The game has closed; the next must load these balances.</summary>
    public void AwaitLoading()
    {
        _isLoading = true;
        foreach (var currency in _currencies.Where(static currency => currency >= CurrencyID.Life))
            Note(currency, 0); // lives and boosters are used nowhere, and no save holds them
    }

    /// <summary>Called after every frame.</summary>
    public void Check()
    {
        if (!Game.IsLoaded)
            return;

        foreach (var currency in _currencies)
            Compare(currency, Currencies.CurrencyAmounts[currency]);
        (_isLoading, _wasDownloading) = (false, LoginManager.IsBusyGetPacks);
        _energyDue = Clock.Current.UtcNow.AddSeconds(Currencies.s_nextEnergyTime!.SecondsLeft);
    }

    public void Dispose() => Currencies.Booked -= Enter;

    private void Compare(CurrencyID currency, int held)
    {
        if (held < 0)
            _complain($"The player has {held} {currency}.");

        // A save from the cloud is an earlier state of this player's.
        if (_books.TryGetValue(currency, out var booked) && held != booked && !(_wasDownloading && _everHeld.Contains((currency, held))))
            _complain($"{currency} went from {booked} to {held} {(_isLoading ? "between two runs" : "without a booking")}.");
        Note(currency, held);
    }

    private void Note(CurrencyID currency, int held)
    {
        _books[currency] = held;
        _everHeld.Add((currency, held));
    }

    private void Enter(Booking booking)
    {
        var (currency, amount, reason, source) = booking;
        if (!_books.TryGetValue(currency, out var before) || (_isLoading && reason is null))
            return; // what a player begins with; a save then replaces it

        var held = Currencies.CurrencyAmounts[currency];
        if (amount < 0)
        {
            Charges++;
            if (held != before + amount)
                _complain($"A charge of {-amount} {currency} took the player from {before} to {held}.\n{Environment.StackTrace}");
        }
        else
        {
            Credits++;
            if (!_wasDownloading && (held < before || held > before + amount))
                _complain($"A credit of {amount} {currency} took the player from {before} to {held}.\n{Environment.StackTrace}");
        }

        if (source is not null && !_paid.Add((source, currency)))
            _complain($"{source.Definition.PrefabName} has paid {currency} twice.\n{Environment.StackTrace}");
        if (reason == EnumEconEarnType.IAP && ++_packsGiven > (_store?.Payments ?? 0) + CountPackLetters())
            _complain($"A pack of {amount} {currency} was given that nobody has paid for.\n{Environment.StackTrace}");
        if (reason == EnumEconEarnType.TIME_PASS && !_wasDownloading && amount > EnergyDue)
            _complain($"{amount} energy came by itself when {EnergyDue} was due.");
        Note(currency, held);
    }

    /// <summary>The game's times are whole seconds, hence one to spare.</summary>
    private int EnergyDue => (int)Math.Floor(((Clock.Current.UtcNow - _energyDue).TotalSeconds + 1) / Currencies.k_energyEveryNSeconds) + 1;

    /// <summary>The post brings packs that were paid for elsewhere. After a new start it has yet to come, but its packs were given.</summary>
    private int CountPackLetters()
    {
        foreach (var letter in InboxController.Instance.Messages)
            if (letter is IPurchaseRecoveryMessageController { IsClaimed: true })
                _packLetters.Add(letter.MessageData.Id);
        return _packLetters.Count;
    }
}
