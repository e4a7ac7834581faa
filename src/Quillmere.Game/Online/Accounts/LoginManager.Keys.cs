using System.Globalization;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;

namespace Quillmere.Online;

// What outlasts a run. Each value is on the disk as soon as it is set.
public static partial class LoginManager
{
    public const string USER_NAMEASLI = "_usernameAsli";
    public const string USER_NAME = "_usernameSelf";
    public const string ISAUTORIze = "ISAUTORIze";
    public const string ISLoginedStat = "ISLoginedStat";
    public const string PICTUREPROFILE = "pictureprofile";
    public const string CAMP_NAME = "CampName";
    public const string POWER_DRAGON = "powerdragon";
    public const string STAR_CAMP = "starcamp";
    public const string PACK_COUNT = "packCount";
    public const string PACK_COUNT_CAMP = "packCouncamp";
    public const string PACK_Size = "packSize";
    public const string ISBISY = "ISBisy";
    public const string ISBISYSETPACKS = "ISBisySetPackes";
    public const string SENDEDPROFILE = "_sendedprofile";
    public const string LAST_SUCCESFULL_SYNC = "lastSuccessfullSync";
    public const string LOGGIN_PROGRESS_KEY = "LOGGIN_PROGRESS_KEY";

    private const string VersionKey = "VersionGame";
    private const int UsualPackSize = 5000;

    /// <summary>As the player typed it; empty while nobody is logged in.</summary>
    public static string UserName { get => Text(USER_NAMEASLI) ?? ""; set => Store(USER_NAMEASLI, value); }

    /// <summary>The id of the last account that was logged in, else that of the device.</summary>
    public static string UserId { get => Text(USER_NAME) ?? Device.Current.UniqueId; set => Store(USER_NAME, value); }

    public static bool IsAutorized { get => Flag(ISAUTORIze); set => Store(ISAUTORIze, value); }

    /// <summary>The player was logged in and online when last we looked. Development builds always are.</summary>
    public static bool IsLoginedState
    {
        get => Flag(ISLoginedStat) || (_CvlBuildManager?.CanDebuging ?? Edition.IsDevelopment);
        set => Store(ISLoginedStat, value);
    }

    public static string PictureProfile { get => Text(PICTUREPROFILE) ?? ""; set => Store(PICTUREPROFILE, value); }

    public static string CampName { get => Text(CAMP_NAME) ?? UserName; set => Store(CAMP_NAME, value); }

    // About the save on the server.

    public static int PowerDragon { get => Preferences.Current.GetInt(POWER_DRAGON); set => Store(POWER_DRAGON, value); }

    public static int StarCamp { get => Preferences.Current.GetInt(STAR_CAMP); set => Store(STAR_CAMP, value); }

    public static int PackCount { get => Preferences.Current.GetInt(PACK_COUNT); set => Store(PACK_COUNT, value); }

    public static int PackCountCamp { get => Preferences.Current.GetInt(PACK_COUNT_CAMP); set => Store(PACK_COUNT_CAMP, value); }

    /// <summary>The most characters in one packet.</summary>
    public static int PackSize { get => Preferences.Current.GetInt(PACK_Size, UsualPackSize); set => Store(PACK_Size, value); }

    /// <summary>A download is running. What the preferences say at a start only means that the last run ended during one.</summary>
    public static bool IsBusyGetPacks
    {
        get => _account.IsFetching;
        set
        {
            _account.IsFetching = value;
            Store(ISBISY, value);
        }
    }

    public static bool IsBusySetPacks { get => Flag(ISBISYSETPACKS); set => Store(ISBISYSETPACKS, value); }

    /// <summary>The server has taken a profile at least once.</summary>
    public static bool Sendedprofile { get => Flag(SENDEDPROFILE); set => Store(SENDEDPROFILE, value); }

    /// <summary>In local time; now, if there was none.</summary>
    public static DateTime lastSuccessfullSync => StoredTime.Read(LAST_SUCCESFULL_SYNC) ?? Clock.Current.LocalNow;

    public static float Version
    {
        get => Preferences.Current.GetFloat(VersionKey, 0.1f);
        set
        {
            Preferences.Current.SetFloat(VersionKey, value);
            Preferences.Current.Save();
        }
    }

    public static void SetLogginProgress(int state) => Store(LOGGIN_PROGRESS_KEY, state);

    public static int LoadLogginState() => Preferences.Current.GetInt(LOGGIN_PROGRESS_KEY);

    /// <summary>Notes that the saves are the same as of now.</summary>
    public static void SavelastDate()
    {
        StoredTime.WriteNow(LAST_SUCCESFULL_SYNC);
        Preferences.Current.Save();
    }

    private static string? Text(string key) => Preferences.Current.GetText(key) is { Length: > 0 } text ? text : null;

    private static bool Flag(string key) => Preferences.Current.GetInt(key) == 1;

    private static void Store(string key, bool value)
    {
        if (!Preferences.Current.Has(key) || Flag(key) != value)
            Store(key, value ? 1 : 0);
    }

    private static void Store(string key, long value) => Store(key, value.ToString(CultureInfo.InvariantCulture));

    private static void Store(string key, string value)
    {
        Preferences.Current.SetText(key, value);
        Preferences.Current.Save();
    }
}
