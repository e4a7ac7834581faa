using System.Globalization;
using System.Linq;
using Quillmere.Analytics.GameEvents;
using Quillmere.Boards;
using Quillmere.Engine.Storage;
using Quillmere.Levels;
using Quillmere.Market.Receipts;
using Quillmere.Saves;

namespace Quillmere.Online;

public static partial class LoginManager
{
    /// <summary>Which game is the player's, on whatever device. It begins the ids of its uploads.</summary>
    internal const string GameKey = "cloudSaveGame";

    /// <summary>
    /// What this device knows of the save on the server: whether it was sent from here, whether this game may take its place, and whether
    /// the player has to be asked about that. All but <see cref="Found"/> outlasts a run.
    /// </summary>
    private static class CloudSave
    {
        private const string UndecidedKey = "cloudSaveUndecided";
        private const string LastUpdateKey = "cloudSaveLastUpdate";
        private const string UploadsKey = "cloudSaveUnconfirmed";
        private const string AgeKey = "cloudSaveAge";
        private const string PaymentsKey = "cloudSavePayments";
        private const string PlayerKey = "cloudSavePlayer";

        /// <summary>
        /// The server has another game, and the player has not said which one is to go on, or the one that they chose has not come yet.
        /// No upload may overwrite it meanwhile.
        /// </summary>
        public static bool IsUndecided { get => Flag(UndecidedKey); set => Store(UndecidedKey, value); }

        /// <summary>From the question about it until the player's answer is carried out.</summary>
        public static LoginModel? Found { get => _account.FoundSave; set => _account.FoundSave = value; }

        /// <summary>Of the save that this device sent, fetched or was told to overwrite last. In ticks.</summary>
        public static long LastUpdate { get => Number(LastUpdateKey); set => Store(LastUpdateKey, value); }

        /// <summary>The ids of uploads that have begun, and of which nobody has heard how they ended; the newest is the last.</summary>
        public static string[] Uploads
        {
            get => Text(UploadsKey)?.Split(' ') ?? [];
            private set => Store(UploadsKey, string.Join(' ', value));
        }

        /// <summary>The game on this device is older than the one that it has sent or fetched.</summary>
        public static bool IsAhead => GameAge < Age;

        /// <summary>Something was paid for in the game on this device that no save on the server has.</summary>
        public static bool HasUnsentPayments => HandoutNotes.Count > (IsOfAnotherGame(Found) ? 0 : Payments);

        private static long Age { get => Number(AgeKey); set => Store(AgeKey, value); }

        private static int Payments { get => Preferences.Current.GetInt(PaymentsKey); set => Store(PaymentsKey, value); }

        /// <summary>Only grows, with all that is made and bought in a game.</summary>
        private static long GameAge =>
            (long)DrawnObject.s_guidCounter + InnerMetrics.NumPurchasesMade + InnerMetrics.GemsPurchased + InnerMetrics.GemsSpent;

        public static bool MustAskAbout(LoginModel save) =>
            save.HasSave && (IsUndecided || !(save.LastUpdate == LastUpdate || WasSentFromHere(save)));

        /// <summary>There is nothing to decide: the next upload may take the place of that save.</summary>
        public static void Settle(LoginModel? save) =>
            (IsUndecided, Uploads, LastUpdate, Found) = (false, [], save?.LastUpdate ?? LastUpdate, null);

        /// <summary>The player goes on with the game on this device, which from now on is another than that of the other devices.</summary>
        public static void GiveUp()
        {
            Settle(Found);
            Store(GameKey, NewId());
            (Age, Payments) = (0, 0);
        }

        /// <summary>The game on this device is now the one that was found.</summary>
        public static void NoteArrival()
        {
            (Age, Payments) = (GameAge, HandoutNotes.Count);
            Store(PlayerKey, UserId);
        }

        /// <summary>The next run has to know of it, however this one ends.</summary>
        public static void BeginUpload()
        {
            const int MostUploads = 20; // several are only left by a server that never tells what it has
            if (Text(GameKey) is null)
                Store(GameKey, NewId());
            Store(PlayerKey, UserId);
            Uploads = [.. Uploads.TakeLast(MostUploads), $"{Text(GameKey)}-{NewId()}"];
            (Age, _account.PaymentsOnTheirWay) = (GameAge, HandoutNotes.Count);
            HWSaveLoad.SaveArrival();
        }

        public static void EndUpload(long lastUpdate) => (LastUpdate, Uploads, Payments) = (lastUpdate, [], _account.PaymentsOnTheirWay);

        private static string NewId() => Guid.NewGuid().ToString("N");

        /// <summary>
        /// It has taken the place of the one that this device knows. That of another player never does, and older versions don't say which
        /// game they send.
        /// </summary>
        private static bool IsOfAnotherGame(LoginModel? save) =>
            save?.UploadId?.Split('-') is [var game, _] && save.LastUpdate != LastUpdate && Text(GameKey) is { } own && game != own
                && Text(PlayerKey) == UserId;

        private static long Number(string key) => long.TryParse(Text(key), CultureInfo.InvariantCulture, out var number) ? number : 0;

        /// <summary>This device has missed the receipt.</summary>
        private static bool WasSentFromHere(LoginModel save)
        {
            const string EarlierVersion = "1"; // which noted only that there was an upload: here it may be a later one
            return Uploads.Contains(save.UploadId) && (save.UploadId != EarlierVersion
                || (save.StarCamp <= LevelDataManager.TotalStarsEarned
                    && save.PowerDragon <= LevelDataManager.GetTotalDragonPowerInAllCamps()));
        }
    }

    private sealed partial class Account
    {
        public LoginModel? FoundSave;

        /// <summary>In the game that is being uploaded.</summary>
        public int PaymentsOnTheirWay;
    }
}
