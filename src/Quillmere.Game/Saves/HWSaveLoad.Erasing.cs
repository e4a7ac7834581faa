using System.Linq;
using Quillmere.Devices;
using Quillmere.Engine.Storage;
using Quillmere.Features.EventOffer;
using Quillmere.Market;
using Quillmere.Market.Receipts;

namespace Quillmere.Saves;

// The player wants nothing of the game to be left.
public static partial class HWSaveLoad
{
    /// <summary>What is paid is still owed to the player, and the id is the key to the records of it.</summary>
    private static readonly string[] _preferencesOfPayments =
        [HandoutNotes.KeyPrefix, ServerOfferPurchase.KeyPrefix, UIEventOffer.OrderedKey, Device.UniqueIdKey];

    /// <summary>
    /// Deletes all saves, their backups and the preferences, so that the next start is a first one. It also finishes what is cut off here. The
    /// living game still knows everything, and must save nothing more.
    /// </summary>
    internal static void EraseAll()
    {
        foreach (var key in Preferences.Current.Keys)
            if (!_preferencesOfPayments.Any(start => key.StartsWith(start, StringComparison.Ordinal)))
                Preferences.Current.Delete(key);

        Journal.ReplaceAll(new Dictionary<string, byte[]>(), Preferences.Current.TakeChanges());
        ClearAllGameData(); // backups without a save too; and a full disk, which takes no journal, has room again
        Journal.Commit();
        Preferences.Current.DeleteOlder();
    }
}
