using System.IO;
using System.Linq;
using Quillmere.Devices;
using Quillmere.DevTools;
using Quillmere.Engine.Storage;
using Quillmere.Features.EventOffer;
using Quillmere.Market;
using Quillmere.Market.Receipts;
using Quillmere.Online;

namespace Quillmere.Saves;

// The player wants nothing of the game to be left.
public static partial class HWSaveLoad
{
    /// <summary>What is paid is still owed to the player, and the id is the key to the records of it.</summary>
    private static readonly string[] _preferencesOfPayments =
        [HandoutNotes.KeyPrefix, ServerOfferPurchase.KeyPrefix, UIEventOffer.OrderedKey, Device.UniqueIdKey];

    /// <summary>Beside the saves: copies for the cloud, letters, purchases whose goods go now, and a list of who has played.</summary>
    private static string[] OtherFolders =>
    [
        FilePacketManager.Folder, Path.GetDirectoryName(ServerCvlManager.MessageFile)!, Path.GetDirectoryName(LoginManager.PurchaseFile)!,
        Path.GetDirectoryName(LogFoStateLevel.FilePath)!,
    ];

    /// <summary>
    /// Deletes all saves, their backups and the preferences, so that the next start is a first one. It also finishes what is cut off here. The
    /// living game still knows everything, but nothing of it is saved any more.
    /// </summary>
    internal static void EraseAll()
    {
        using var patience = new Patience();
        foreach (var folder in OtherFolders.Where(HWFileHandler.ExistsFolder))
            HWFileHandler.DeleteFolder(folder, recursive: true);
        if (HWFileHandler.ExistsFolder(Journal.Files.Folder))
            Journal.Files.DeleteDamaged();

        foreach (var key in Preferences.Current.Keys)
            if (!_preferencesOfPayments.Any(start => key.StartsWith(start, StringComparison.Ordinal)))
                Preferences.Current.Delete(key);

        Journal.ReplaceAll(new Dictionary<string, byte[]>(), Preferences.Current.TakeChanges());
        ClearAllGameData(); // backups without a save too; and a full disk, which takes no journal, has room again
        Journal.Commit();
        Journal.Close();
        Preferences.Current.DeleteOlder();
    }
}
