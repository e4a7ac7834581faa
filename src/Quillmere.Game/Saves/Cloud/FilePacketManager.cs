using System.IO;
using System.Linq;
using System.Text.Json;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Online;

namespace Quillmere.Saves;

/// <summary>
/// The saves travel as two packed texts, the camp and the rest, in numbered packets. The device keeps what it sent last, so that only
/// packets that differ go again.
/// </summary>
public sealed partial class FilePacketManager
{
    public const string CampType = "Camp";
    public const string GameType = "Level";

    private static State _state = new();

    private readonly string _path = Folder;
    private readonly PacketText _camp;
    private readonly PacketText _game;

    public FilePacketManager(int maxPackSizeFile)
    {
        (_camp, _game) = (new PacketText(CampType, Path.Combine(_path, "c")), new PacketText(GameType, _path));
        _state.Instance = this;
        SetSize(maxPackSizeFile);
    }

    /// <summary>So many packets of so many are done, and the name of the last.</summary>
    public delegate void Progress(float done, float total, string name);

    public static Progress? OnProgressSendPack { get => _state.SendProgress; set => _state.SendProgress = value; }

    public static Progress? OnProgressGetPack { get => _state.GetProgress; set => _state.GetProgress = value; }

    /// <summary>Hears the server's time of the last packet, in ticks.</summary>
    public static Action<long>? OnSendAllPacks { get => _state.AllSent; set => _state.AllSent = value; }

    public static Action? OnErrorSendAllPacks { get => _state.SendFailed; set => _state.SendFailed = value; }

    public static Action? OnGetAllPacks { get => _state.AllReceived; set => _state.AllReceived = value; }

    public static Action? OnErrorGetAllPacks { get => _state.GetFailed; set => _state.GetFailed = value; }

    /// <summary>The last upload gave up.</summary>
    public static bool IsCrashedSending => _state.HasUploadGivenUp;

    /// <summary>The last download gave up.</summary>
    public static bool IsCrashed { get => _state.HasDownloadGivenUp; internal set => _state.HasDownloadGivenUp = value; }

    public static List<FilePackChangedAttrib>? ChangedFilesGame => _state.Instance?._game.Changed;

    public static List<FilePackChangedAttrib>? ListGetPacks => _state.Instance?._game.Received;

    public static List<FilePackChangedAttrib>? ListGetPacksCamp => _state.Instance?._camp.Received;

    public static List<FilePackAttrib>? ListLoacl => _state.Instance?._game.New;

    public static List<FilePackAttrib>? OldSentData => _state.Instance?._game.Sent;

    /// <summary>Of the packets that are kept.</summary>
    internal static string Folder => Path.Combine(DataFolder.Path, "FileListSender");

    public static string AuthorizationKey => LoginManager.UserName;

    public int CountOldSendData => _game.Sent.Count;

    public int CountOldSendDataCamp => _camp.Sent.Count;

    /// <summary>In characters. What is no size leaves it as it is.</summary>
    public static void SetSize(float sizeFile) => _state.PackSize = sizeFile >= 1 ? (int)sizeFile : _state.PackSize;

    public static string ToString(FilePackAttrib packet) => Json.Write(packet);

    public void PrepareNewDataPackets(string fileDataStr, bool isCamp) => Text(isCamp).Cut(fileDataStr, _state.PackSize, AuthorizationKey);

    public void PrepareOldSentDataPackets(bool isCamp) => Text(isCamp).LoadSent(AuthorizationKey);

    public bool IsCampDataChanged() => _camp.Compare();

    public bool IsGameDataChanged() => _game.Compare();

    /// <summary>Makes the received packets the new ones.</summary>
    public void SavePacketsToLocal()
    {
        _camp.TakeReceived(AuthorizationKey);
        _game.TakeReceived(AuthorizationKey);
    }

    /// <summary>Makes the new packets the sent ones, on the disk too.</summary>
    public void SaveLocalToAsli()
    {
        _camp.KeepAsSent(AuthorizationKey);
        _game.KeepAsSent(AuthorizationKey);
    }

    /// <summary>The files in the sent packets by their ids; none when a packet is missing or damaged.</summary>
    public Dictionary<string, byte[]>? SaveInformation()
    {
        try
        {
            var files = Unpack(_camp);
            foreach (var (fileId, bytes) in Unpack(_game))
                files.TryAdd(fileId, bytes);
            return files;
        }
        catch (Exception exception) when (exception is InvalidDataException or JsonException)
        {
            Reports.Warning($"The packets of the cloud save make no sense: {exception.Message}");
            return null;
        }
    }

    public void ClearAllFiles()
    {
        if (HWFileHandler.ExistsFolder(_path))
            HWFileHandler.DeleteFolder(_path, recursive: true);
    }

    internal static void Reset() => _state = new();

    private static Dictionary<string, byte[]> Unpack(PacketText text) =>
        Json.Read<Dictionary<string, byte[]>>(GzipClass.UnZip(string.Concat(text.Sent.Select(static packet => packet.Data))))
        ?? throw new InvalidDataException("It holds no files.");

    private PacketText Text(bool isCamp) => isCamp ? _camp : _game;

    private sealed class State
    {
        public FilePacketManager? Instance;
        public int PackSize = 2500;
        public Progress? SendProgress;
        public Progress? GetProgress;
        public Action<long>? AllSent;
        public Action? SendFailed;
        public Action? AllReceived;
        public Action? GetFailed;
        public bool HasUploadGivenUp;
        public bool HasDownloadGivenUp;

        // Only the newest transfer of each direction acts on its answers.
        public int NewestUpload;
        public int NewestDownload;
    }
}
