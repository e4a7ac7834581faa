using System.Threading.Tasks;
using Quillmere.Core;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Social;

namespace Quillmere.Online;

// What other players see of this one.
public static partial class LoginManager
{
    public sealed record ResponseSetProfile(string? Message, string? UserId);

    /// <summary>Setting it also keeps the player's referral code.</summary>
    public static PlayerData? _palyerData
    {
        get => _account.Player;
        set
        {
            _account.Player = value;
            if (NetworkService.Player.IsAutorized && value?.RefralCode is { Length: > 2 } code)
                Store("MyRefralCode", code);
        }
    }

    public static PlayerData? GetPlayerData() => _palyerData;

    public static void SetPlayerData(PlayerData? playerData) => _palyerData = playerData;

    /// <summary>The furthest level that is open; empty anywhere but on the world map.</summary>
    public static string GetBestLevelId() =>
        Game.InWorld && WorldMapManager.Exists ? WorldMapManager.Instance.GetHighestUnlockedLevel()?.m_levelID ?? "" : "";

    public static int GetCampScore()
    {
        if (Game.InAHomeArea && Game.Instance?.CurrentLevel is { } camp)
            return camp.Points;
        if (LevelDataManager.LevelData.TryGetValue(Globals.k_homeLevelID, out var record))
            return record.HomeStats?.m_runningScore ?? 0;

        ErrorSink.Report($"Could not find level with ID: {Globals.k_homeLevelID}");
        return 0;
    }

    /// <summary>Takes name and picture from the server, or gives it ours when it has none.</summary>
    public static void GetProfile() => WhenOpen(static async () =>
    {
        var response = await NetworkService.Player.GetProfile<HWUserModel>();
        if (!IsAutorized)
            return;

        if (response.Data is { } profile)
            FriendManager.SetMyUserModel(profile);
        else if (response.Error is { Code: 400, Message: "Not Find profile" })
            SendProfile();
    });

    public static void SendProfile() => WhenOpen(UploadProfile);

    /// <summary>Name and picture are kept here even when the server doesn't take them.</summary>
    public static void SendProfile(string nameNew, string picname, Action? succes, Action? fail)
    {
        (CampName, PictureProfile) = (nameNew, picname);
        WhenOpen(async () => (await UploadProfile() ? succes : fail)?.Invoke());
    }

    private static async Task<bool> UploadProfile()
    {
        var profile = FriendManager.ConverClassToServer(FriendManager.GetMyUserModel());
        var response = await NetworkService.Player.SetProfile<ResponseSetProfile>(profile);
        Sendedprofile |= response.IsSuccess;
        return response.IsSuccess;
    }

    private sealed partial class Account
    {
        public PlayerData? Player;
    }
}
