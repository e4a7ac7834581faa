using System.Threading.Tasks;
using Quillmere.Economy;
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
    private const string UndecidedKey = "cloudSaveUndecided";

    private static readonly TimeSpan _uploadPeriod = TimeSpan.FromMinutes(30);

    public static float NumberSendPacks => _account.PacketsSent;

    public static float NumberGetPacks => _account.PacketsReceived;

    public static float NumberAllPacks => _account.PacketsInAll;

    /// <summary>
    /// The server has another game, and the player has not said which one is to go on. No upload may overwrite it meanwhile.
    /// </summary>
    private static bool IsUndecided { get => Flag(UndecidedKey); set => Store(UndecidedKey, value); }

    private static FilePacketManager Packets
    {
        get
        {
            FilePacketManager.SetSize(PackSize);
            return _account.Packets ??= CreatePacketManager();
        }
    }

    /// <summary>Sends what has changed, unless nobody is logged in or packets are on their way.</summary>
    public static void PrepareData()
    {
        if (IsAutorized && !IsBusyGetPacks && !IsBusySetPacks && !IsUndecided)
            Errand.Start(PackAndSend());
    }

    /// <summary>On the way to the world map: sends the save when it is time for it.</summary>
    public static void VirsualUpdatePlayerByLoadScene()
    {
        if (!HasServer || !IsReadyToUpload())
            return;

        if (Clock.Current.LocalNow - lastSuccessfullSync <= _uploadPeriod)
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
        else if (IsUndecided && !IsBusyGetPacks)
        {
            AskWhichSave();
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

    /// <summary>The player goes on with the game on this device; the next upload takes it.</summary>
    public static void KeepLocalSave() => IsUndecided = false;

    /// <summary>Sends the whole game on this device, whatever the server has.</summary>
    public static void TrySendLocal()
    {
        ShowCloudSettings();
        if (IsBusyGetPacks)
            return;

        KeepLocalSave();
        Packets.ClearAllFiles();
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
        if (dictionary is null || !HWSaveLoad.ReplaceAllFiles(dictionary))
            return false;

        IsUndecided = false;
        DailyPass.Debug_ClearDailyPass();
        Game.Instance!.ReloadFromSave(isLogined: true);
        return true;
    }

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

    private static void ShowCloudSettings() => PopupManager.Show("ModalCloudSettings", PopupAdditionMode.ENQUEUE);

    private static void AskWhichSave() => PopupManager.Show(
        new CloudSaveMismatchPopupDefinition(CloudSaveMismatchPopupDefinition.Type.SAVE_FOUND, _account.Mismatch)
            .SetExternalTapClose(false),
        PopupAdditionMode.ENQUEUE);

    /// <summary>A download that gave up is begun again instead.</summary>
    private static bool IsReadyToUpload()
    {
        if (FilePacketManager.IsCrashed)
            Download();
        return !IsBusySetPacks && !IsBusyGetPacks;
    }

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
            await Errand.Pause(Wait.NextFrame); // the level that is being left has been saved by then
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
        packets.SendPackets(LevelDataManager.GetTotalDragonPowerInAllCamps(), LevelDataManager.TotalStarsEarned, UserName);
        return true;
    }

    private static void StopSpinning()
    {
        if (IsStateSpinner && !IsBusyGetPacks)
            _account.State = EnumStateInternet.loggined;
        Update();
    }

    private static void OnSendAllpacks(long LastUpdate)
    {
        StateInternet = EnumStateInternet.loggined;
        IsBusySetPacks = hideButtonLogOut = false;
        Packets.SaveLocalToAsli();
        SavelastDate();
    }

    private static void OnGetAllpacks()
    {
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
        public HWCloudSaveMismatch? Mismatch;

        /// <summary>How many were begun in this run.</summary>
        public int Uploads;

        public float PacketsSent;
        public float PacketsReceived;
        public float PacketsInAll;
    }
}
