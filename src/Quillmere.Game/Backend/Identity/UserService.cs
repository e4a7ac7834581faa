/*
 * Reads the player's id from the store in Start, makes a new one when none is stored or the stored
 * one is a known duplicate, then writes it back and puts it into the core app context. GetUserID
 * hands out the field that Start has filled, so Start has to run before anyone asks. A new id is
 * the MD5 hash of the device id where that is usable, or else of a fresh GUID.
 */
using Quillmere.Devices;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Utilities;

namespace Quillmere.Backend.Identity;

/// <summary>Makes the player's id at the first start and keeps it.</summary>
public sealed class UserService : AbstractService, IService, IUserService
{
    private const string UserIdKey = "userService_UserId";

    /// <summary>What some devices gave in place of an id of their own.</summary>
    private const string BlacklistedDeviceId = "cd9e459ea708a948d5c2f5a6ca8838cf";

    /// <summary>An id that many players once got; whoever has it gets a new one.</summary>
    private const string KnownDuplicateUserId = "521214d453fe36d20ac094dec9916bbd";

    [ServiceDependency] internal IPersistencyService dataStoreProvider = null!;

    private string _userID = "";
    private bool _isFirstInstall;

    public void Awake() { }

    public void Start()
    {
        // Has to be asked before the id is written below, because the key exists from then on.
        // Replacing a known duplicate does not count as a first install.
        _isFirstInstall = !dataStoreProvider.HasKey(UserIdKey);
        _userID = dataStoreProvider.GetString(UserIdKey, "") ?? "";
        if (!_isFirstInstall)
            Logger.Info($"User found in data storage. Reading userId from database: {_userID}");
        if (_userID is "" or KnownDuplicateUserId)
            Replace(_userID);

        dataStoreProvider.SetString(UserIdKey, _userID, flush: true);
        ContextBuilder.Create().BeginContext(CoreAppConsts.CONTEXT).PutData(CoreAppConsts.KEY__USER_ID, _userID, updateIfExists: true);
    }

    public void Destroy() { }

    public string GetUserID()
    {
        // Covers a call before Start. The id made here is not stored, and Start sets the field
        // anew.
        if (_userID.Length == 0)
            _userID = Generate();
        return _userID;
    }

    public string GetIDFA() => Device.Current.AdvertisingId;

    public bool IsFirstInstall() => _isFirstInstall;

    /// <summary>Empty: the id of the device is none of the servers' business.</summary>
    public string GetDeviceID() => "";

    private void Replace(string old)
    {
        _userID = Generate();
        Logger.Info(old.Length > 0
            ? $"User id is in known duplicate user id's map, so regenerating [oldUserId:{old}, newUserId:{_userID}]"
            : $"User cannot be found in data storage (firstInstall:true). Generating userId: {_userID}");
    }

    private string Generate()
    {
        var deviceID = GetDeviceID();
        // Hashing an id that several devices share would give their players the same user id, so a
        // random GUID takes its place.
        var skipDeviceID = deviceID is "" or BlacklistedDeviceId;
        if (skipDeviceID)
            Logger.Info($"Device id is blacklisted not using for user id generation [deviceID:{deviceID}]");

        var id = MD5Tool.CalculateMD5Hash(skipDeviceID ? Guid.NewGuid().ToString() : deviceID);
        Logger.Info($"Generated Id for user: {id}[skipDeviceID:{skipDeviceID}]");
        return id;
    }
}
