/*
 * Holds the ids of this device and its store accounts in one map, saved as JSON under a single
 * key. Start loads the map, makes a device id if there is none, and publishes that id in a context
 * for other code. Only then do the Assign methods accept ids, and each kind can be assigned once.
 * Ids of the user and the system aren't kept here but asked of the user service each time.
 */
using System.Text.Json;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Utilities;

namespace Quillmere.Backend.Identity;

/// <summary>Keeps all ids in one stored map, by their kind. The id of the device is made at the first start.</summary>
public sealed class IDService : AbstractService, IService, IIDService
{
    public const string CONTEXT = "ctx/idservice";
    public const string KEY__HW_DEVICE_ID = "hwdeviceid";

    private const string MapKey = "sttg/id/idmap";
    /// <summary>
    /// The kinds are keys in the stored JSON: renaming one loses the ids already saved under it.
    /// </summary>
    private const string HWDevice = "hwdevice_id";
    private const string GameCenter = "apple_gamecenter_id";
    private const string GooglePlay = "google_play_id";
    private const string Amazon = "amazon_id";

    /// <summary>
    /// Both services must be set before Start, which reads the stored map and asks for user and
    /// device ids.
    /// </summary>
    [ServiceDependency] internal IPersistencyService persistencyService = null!;
    [ServiceDependency] internal IUserService userService = null!;

    private OrderedDictionary<string, string?> _ids = [];
    private bool _isInitialized;

    public void Awake() { }

    public void Start()
    {
        _ids = ReadIds();
        // An empty id counts as missing, so it is replaced as well.
        if (string.IsNullOrEmpty(GetHWDeviceID()))
        {
            Logger.Info("HWDeviceID value not found, generating new one...");
            var id = GenerateDeviceID();
            Logger.Info($"Generated HWDeviceID is \"{id}\"");
            Store(HWDevice, id);
        }
        else
        {
            Logger.Info("HWDeviceID value found, reading value...");
        }

        // Comes after Store, so a newly made id is published too; updateIfExists lets a repeated
        // Start put its value over the earlier one.
        ContextBuilder.Create().BeginContext(CONTEXT).PutData(KEY__HW_DEVICE_ID, GetHWDeviceID(), updateIfExists: true);
        LogAll();
        // Set last: until the stored map is loaded, an assigned id would be lost when Start
        // replaces _ids.
        _isInitialized = true;
    }

    public void Destroy() { }

    public string GetNimbrelUserID() => userService.GetUserID();

    public string? GetHWDeviceID() => _ids.GetValueOrDefault(HWDevice);

    public bool AssignGameCenterID(string id) => Assign(GameCenter, id);

    public string? GetGameCenterID() => _ids.GetValueOrDefault(GameCenter);

    public bool AssignGooglePlayID(string id) => Assign(GooglePlay, id);

    public string? GetGooglePlayID() => _ids.GetValueOrDefault(GooglePlay);

    public bool AssignAmazonID(string id) => Assign(Amazon, id);

    public string? GetAmazonID() => _ids.GetValueOrDefault(Amazon);

    public string GetNativeDeviceID() => userService.GetDeviceID();

    public string GetIDFA() => userService.GetIDFA();

    public void RegisterIDProvider(IIDProvider provider) { }

    public string? GetID(string key) => null;

    /// <summary>
    /// True only if the id was stored now. False means either that Start hasn't finished or that
    /// this kind already has an id, even if it equals the new one.
    /// </summary>
    private bool Assign(string kind, string id)
    {
        if (!_isInitialized)
            return false;

        // The first id wins: with "A" stored, assigning "B" returns false and keeps "A". An empty
        // stored value may still be filled.
        if (!string.IsNullOrEmpty(_ids.GetValueOrDefault(kind)))
        {
            Logger.Info($"{kind} already assigned, cannot override...");
            return false;
        }

        Logger.Info($"{kind} assigned to {id}successfully...");
        Store(kind, id);
        return true;
    }

    private void Store(string kind, string id)
    {
        _ids[kind] = id;
        // Writes the whole map, not just the changed id, and asks for a flush with each change.
        persistencyService.SetString(MapKey, Json.Write(_ids), flush: true);
    }

    private OrderedDictionary<string, string?> ReadIds()
    {
        try
        {
            // A null result becomes an empty map, so _ids is never null.
            return Json.Read<OrderedDictionary<string, string?>>(persistencyService.GetString(MapKey, null)) ?? [];
        }
        catch (JsonException exception)
        {
            Reports.Error($"The stored ids \"{MapKey}\" can't be read: this device gets a new one.", exception);
            // The empty map makes Start generate a device id, and Store then overwrites the
            // unreadable text. Account ids in it are gone too and can be assigned anew.
            return [];
        }
    }

    private string GenerateDeviceID()
    {
        // A random Guid takes the place of a null or empty device id.
        var device = userService.GetDeviceID() is { Length: > 0 } id ? id : Guid.NewGuid().ToString();
        // The time and a fresh Guid make each result different, even on the same device. The id
        // can't be computed again, which is why it has to be stored.
        return MD5Tool.CalculateMD5Hash($"{device}-{GetNimbrelUserID()}-{GetIDFA()}-{TimeUtils.GetEpochTimestamp()}-{Guid.NewGuid()}");
    }

    private void LogAll() => Logger.Info(
        "-- ID Service information -----------------------------------------------------------------"
        + $"\n-- hwdevice_id: {Shown(HWDevice)}\n-- Nimbrel User ID: {GetNimbrelUserID()}\n"
        + $"-- IDFA: {GetIDFA()}\n-- OS Device ID: {GetNativeDeviceID()}"
        + $"\n-- apple_gamecenter_id: {Shown(GameCenter)}\n-- google_play_id: {Shown(GooglePlay)}\n"
        + $"-- amazon_id: {Shown(Amazon)}\n{new string('-', 137)}");

    /// <summary>
    /// Null and empty ids look the same in the log, as Assign and Start treat them alike.
    /// </summary>
    private string Shown(string kind) => _ids.GetValueOrDefault(kind) is { Length: > 0 } id ? id : "<not found>";
}
