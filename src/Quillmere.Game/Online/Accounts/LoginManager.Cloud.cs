using System.Linq;
using System.Threading.Tasks;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Online;

// The copy of the saves on the server.
public static partial class LoginManager
{
    private const string CloudSettings = "ModalCloudSettings";

    private static readonly TimeSpan _uploadPeriod = TimeSpan.FromMinutes(30);

    public static float NumberSendPacks => _account.PacketsSent;

    public static float NumberGetPacks => _account.PacketsReceived;

    public static float NumberAllPacks => _account.PacketsInAll;

    /// <summary>Something was paid for in the game on this device that no cloud save has.</summary>
    internal static bool HasUnsentPayments => CloudSave.HasUnsentPayments;

    private static FilePacketManager Packets
    {
        get
        {
            FilePacketManager.SetSize(PackSize);
            return _account.Packets ??= CreatePacketManager();
        }
    }

    /// <summary>
    /// Sends what has changed, unless nobody is logged in or packets are on their way. If the server has a game that this device doesn't
    /// know, the player is asked instead.
    /// </summary>
    public static void PrepareData()
    {
        if (IsAutorized && !IsBusyGetPacks && !IsBusySetPacks)
            Errand.Start(PackAndSend());
    }

    /// <summary>On the way to the world map: sends the save when it is time for it.</summary>
    public static void VirsualUpdatePlayerByLoadScene()
    {
        if (!HasServer || !IsReadyToUpload())
            return;

        if (Clock.Current.LocalNow - lastSuccessfullSync <= _uploadPeriod && !CloudSave.IsUndecided)
        {
            if (!IsBuyedPacket)
                return;
            IsBuyedPacket = false;
        }

        SavelastDate();
        Update();
        PrepareData();
    }

    public static void VirsualUpdatePlayer()
    {
        if (!IsReadyToUpload())
            return;

        Update();
        PrepareData();
    }

    /// <summary>When the player leaves: what was played since the last upload would else stay on this device.</summary>
    internal static async Task SendLastChanges()
    {
        if (!HasServer || !Device.Current.IsOnline || !IsAutorized || CloudSave.IsUndecided || IsBusyGetPacks)
            return;

        HWSaveLoad.SaveNow(); // the server may be slow, and the computer may be off before it answers
        await Errand.Pause(Wait.Until(static () => !IsBusySetPacks));
        PrepareData();
        await Errand.Pause(Wait.Until(static () => !IsBusySetPacks));
    }

    public static void CloudButtonOnClick()
    {
        if (!IsAvailable && !IsAvailableInternet)
        {
            Notices.Tell("Error", "Dialogs/Online_Connection_Error");
        }
        else if (!IsAutorized)
        {
            _account.LoginPanel.OrNone()?.Show();
        }
        else if (CloudSave.IsUndecided && !IsBusyGetPacks && CloudSave.Found is { } save)
        {
            AskWhichSave(save);
        }
        else
        {
            ShowCloudSettings();
            VirsualUpdatePlayer();
        }
    }

    /// <summary>Asks whether this game is to go into the cloud.</summary>
    public static void QestUpload() => PopupManager.Show(
        new CloudSaveMismatchPopupDefinition(CloudSaveMismatchPopupDefinition.Type.LOCAL_CHOICE, null), PopupAdditionMode.REPLACE);

    /// <summary>The player goes on with the game on this device; the next upload puts all of it in the place of the one on the server.</summary>
    public static void KeepLocalSave()
    {
        Packets.ClearAllFiles();
        CloudSave.GiveUp();
    }

    /// <summary>Sends the whole game on this device, whatever the server has.</summary>
    public static void TrySendLocal()
    {
        ShowCloudSettings();
        if (IsBusyGetPacks)
            return;

        KeepLocalSave();
        PrepareData();
    }

    /// <summary>Fetches the game on the server, which then takes the place of this one.</summary>
    public static void GetAllPacks()
    {
        ShowCloudSettings();
        if (!IsBusyGetPacks)
            Download();
    }

    /// <summary>Replaces all save files and plays on from them. False leaves everything as it was.</summary>
    public static bool ApplyPlayerData(IReadOnlyDictionary<string, byte[]>? dictionary)
    {
        if (dictionary is null)
            return false;

        var before = (CloudSave.IsUndecided, CloudSave.LastUpdate);
        CloudSave.Settle(CloudSave.Found); // first, so that the disk gets this together with the files
        if (!HWSaveLoad.ReplaceAllFiles(dictionary))
        {
            (CloudSave.IsUndecided, CloudSave.LastUpdate) = before;
            return false;
        }

        Game.Instance!.ReloadFromSave(isLogined: true);
        CloudSave.NoteArrival();
        return true;
    }

    /// <summary>At the start: there is no game on this device, but it may have had the one in the cloud.</summary>
    internal static void NoticeNewGame() => CloudSave.IsUndecided |= IsAutorized && CloudSave.LastUpdate != 0;

    /// <summary>
    /// At the start: an upload of the last run has ended with it, and the save files may be gone, or older ones have come back, while the
    /// preferences know who is logged in.
    /// </summary>
    internal static void NoticeWhatWasLost()
    {
        if (!IsAutorized)
            return;

        IsBusySetPacks = false;
        CloudSave.IsUndecided |= CloudSave.IsAhead;
    }

    /// <summary>During an upload: another device has changed the cloud save meanwhile.</summary>
    internal static void NoticeNewerSave() => CloudSave.IsUndecided = true;

    /// <summary>What the server gives only once would be lost in a game that another is about to replace.</summary>
    internal static Task AwaitDownload() => IsBusyGetPacks ? Errand.Pause(Wait.Until(static () => !IsBusyGetPacks)) : Task.CompletedTask;

    /// <summary>The same, but also while the player is still asked which game is to go on. That may take days.</summary>
    internal static Task AwaitChoice() =>
        IsBusyGetPacks || CloudSave.IsUndecided
            ? Errand.Pause(Wait.Until(static () => !IsBusyGetPacks && !CloudSave.IsUndecided)) : Task.CompletedTask;

    /// <summary>The two texts that stand for these files. Any thread may call it.</summary>
    public static (string Camp, string Game) Pack(Dictionary<string, byte[]> files)
    {
        var camp = new Dictionary<string, byte[]>();
        foreach (var fileId in (string[])[Globals.k_homeLevelID, HWSaveLoad.MONSTERS])
        {
            if (!files.Remove(fileId, out var bytes))
            {
                Reports.Info($"Error on receiving data of Marrowgate => There is no file {fileId}.");
                break;
            }

            camp[fileId] = bytes;
        }

        return (GzipClass.Zip(Json.Write(camp)), GzipClass.Zip(Json.Write(files)));
    }

    private static FilePacketManager CreatePacketManager()
    {
        var manager = new FilePacketManager(PackSize);
        FilePacketManager.OnProgressSendPack += OnProgressSendPack;
        FilePacketManager.OnProgressGetPack += OnProgressGetPack;
        FilePacketManager.OnSendAllPacks = OnSendAllpacks + FilePacketManager.OnSendAllPacks;
        FilePacketManager.OnErrorSendAllPacks = StopSpinning + FilePacketManager.OnErrorSendAllPacks;
        FilePacketManager.OnGetAllPacks = OnGetAllpacks + FilePacketManager.OnGetAllPacks;
        FilePacketManager.OnErrorGetAllPacks += LogOutWithoutPayam;
        return manager;
    }

    private static void ShowCloudSettings() => PopupManager.Show(CloudSettings, PopupAdditionMode.ENQUEUE);

    /// <summary>Asks on the map, as soon as the player is there. Who is logging out is asked at the next log-in.</summary>
    private static void AskWhichSave(LoginModel save)
    {
        CloudSave.IsUndecided = true;
        Note(save);
        Errand.Start(Ask());

        async Task Ask()
        {
            if (!IsOnMap())
                await Errand.Pause(Wait.Until(IsOnMap));
            if (!CloudSave.IsUndecided || !IsAutorized || _account.IsLeaving || IsBusyGetPacks || CloudSave.Found != save
                || PopupManager.ModalDialogs.OfType<CloudSaveMismatchPopupDefinition>().Any())
                return;

            // The settings would say that all is well, on the screen as well as before the question in the queue.
            var isInTheWay = PopupManager.GetFirstDialogs()?.PrefabName == CloudSettings;
            PopupManager.RemoveFromQueue(CloudSettings);
            PopupManager.Show(
                new CloudSaveMismatchPopupDefinition(CloudSaveMismatchPopupDefinition.Type.SAVE_FOUND, Compare(save))
                    .SetExternalTapClose(false),
                isInTheWay ? PopupAdditionMode.REPLACE : PopupAdditionMode.ENQUEUE);
        }

        static bool IsOnMap() => Game.InWorld && !Game.IsChangingScenes;
    }

    private static void WithdrawQuestion()
    {
        foreach (var question in PopupManager.ModalDialogs.OfType<CloudSaveMismatchPopupDefinition>().ToArray())
            PopupManager.RemoveFromQueue(question);
    }

    private static void Note(LoginModel save)
    {
        CloudSave.Found = save;
        (PackCountCamp, PackCount, PowerDragon, StarCamp) = (save.PackCountCamp, save.PackCountLevel, save.PowerDragon, save.StarCamp);
    }

    private static bool IsReadyToUpload() => !IsBusySetPacks && !IsBusyGetPacks;

    private static void Download()
    {
        Packets.ClearAllFiles();
        StateInternet = EnumStateInternet.Spinner;
        IsBusyGetPacks = true;
        Packets.GetPackets(PackCountCamp, PackCount, UserName);
    }

    private static async Task PackAndSend()
    {
        var (account, turn, isSending) = (_account, ++_account.Uploads, false);
        IsBusySetPacks = true;
        try
        {
            var isClear = await ClearTheWay();
            if (!isClear || !IsCurrent())
                return;

            await Errand.Pause(Wait.NextFrame); // the level that is being left has been saved by then
            CloudSave.BeginUpload();
            var files = await HWSaveLoad.ReadAllFiles(saveEssentials: !Game.IsChangingScenes);
            var (camp, game) = await Background.Run(() => Pack(files));
            isSending = IsCurrent() && IsBusySetPacks && !IsBusyGetPacks && SendChanges(camp, game);
        }
        finally
        {
            if (!isSending && IsCurrent())
                IsBusySetPacks = false;
        }

        bool IsCurrent() => account == _account && turn == account.Uploads;
    }

    /// <summary>False when the server has a game that this device has not seen, about which the player is asked then.</summary>
    private static async Task<bool> ClearTheWay()
    {
        var user = UserName;
        var answer = await NetworkService.Player.GetSyncedAccount();
        if (!IsAutorized || UserName != user || IsBusyGetPacks)
            return false;
        if (answer.Data is not { } save)
            return !CloudSave.IsUndecided; // the server itself refuses what would overwrite another game

        if (CloudSave.MustAskAbout(save))
        {
            AskWhichSave(save);
            return false;
        }

        if (save.LastUpdate != CloudSave.LastUpdate || !save.HasSave)
            Packets.ClearAllFiles(); // packets that differ from others than the server's would make a game of two
        CloudSave.Settle(save);
        return true;
    }

    private static bool SendChanges(string camp, string game)
    {
        var packets = Packets;
        packets.PrepareNewDataPackets(camp, isCamp: true);
        packets.PrepareNewDataPackets(game, isCamp: false);
        packets.PrepareOldSentDataPackets(isCamp: true);
        packets.PrepareOldSentDataPackets(isCamp: false);
        var hasChanged = packets.IsCampDataChanged() | packets.IsGameDataChanged();
        (PackCount, PackCountCamp) = (packets.CountOldSendData, packets.CountOldSendDataCamp);
        if (!hasChanged)
            return false;

        StateInternet = EnumStateInternet.Spinner;
        packets.SendPackets(
            LevelDataManager.GetTotalDragonPowerInAllCamps(), LevelDataManager.TotalStarsEarned, UserName,
            CloudSave.LastUpdate, CloudSave.Uploads);
        return true;
    }

    private static void StopSpinning()
    {
        if (IsStateSpinner && !IsBusyGetPacks)
            _account.State = EnumStateInternet.loggined;
        Update();
        if (CloudSave.IsUndecided) // only now: another device has uploaded meanwhile
            PrepareData();
    }

    private static void OnSendAllpacks(long LastUpdate)
    {
        CloudSave.EndUpload(LastUpdate);
        StateInternet = EnumStateInternet.loggined;
        IsBusySetPacks = hideButtonLogOut = false;
        Packets.SaveLocalToAsli();
        SavelastDate();
    }

    private static void OnGetAllpacks() => Errand.Start(FinishDownload(CloudSave.Found));

    /// <summary>If another device has uploaded meanwhile, the packets may be of two games, and all are fetched again.</summary>
    private static async Task FinishDownload(LoginModel? fetched)
    {
        const int MostRetries = 20;
        var account = _account;
        LoginModel? now;
        for (var retries = 0; ; retries++)
        {
            var answer = await NetworkService.Player.GetSyncedAccount();
            now = answer.Data;
            if (account != _account || !IsBusyGetPacks || fetched != CloudSave.Found)
                return;
            if (now is not null || fetched is null || answer.Error?.IsUnknownCall == true)
                break;

            if (retries == MostRetries)
            {
                FilePacketManager.IsCrashed = true;
                FilePacketManager.OnErrorGetAllPacks?.Invoke();
                return;
            }

            await Errand.Pause(Wait.Seconds(1));
        }

        if (fetched is not null && now is { HasSave: true } && now.LastUpdate != fetched.LastUpdate)
        {
            Note(now);
            Download();
            return;
        }

        StateInternet = EnumStateInternet.loggined;
        IsBusyGetPacks = IsBusySetPacks = hideButtonLogOut = false;
        Packets.SavePacketsToLocal();
        Packets.SaveLocalToAsli();
        if (!ApplyPlayerData(Packets.SaveInformation()))
            Notices.Tell("Error", "QestUpload", PopupAdditionMode.REPLACE, closed: LogOutWithoutPayam);
    }

    private static void OnProgressSendPack(float done, float total, string name)
    {
        (_account.PacketsSent, _account.PacketsInAll) = (done, total);
        ShowLook(_account.Spinner, done < total);
    }

    private static void OnProgressGetPack(float done, float total, string name)
    {
        (_account.PacketsReceived, _account.PacketsInAll) = (done, total);
        ShowLook(_account.Spinner, done < total);
    }

    private sealed partial class Account
    {
        public FilePacketManager? Packets;
        public bool IsFetching;

        /// <summary>How many were begun in this run.</summary>
        public int Uploads;

        public float PacketsSent;
        public float PacketsReceived;
        public float PacketsInAll;
    }
}
