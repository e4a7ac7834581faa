using Quillmere.Online;
using Quillmere.Social;

namespace Quillmere.StandIns;

public sealed partial class Account
{
    /// <summary>The rewards that have been claimed, each as its operation and its id.</summary>
    public HashSet<string> Claims { get; init; } = [];
}

// What the modules can ask and no screen does: the game keeps its rewards and prices itself.
public sealed partial class GameServer
{
    /// <summary>Each can be claimed once.</summary>
    [Operation(APIType.ClaimDaily), Operation(APIType.ClaimAchievement), Operation(APIType.ClaimAdReward)]
    private static void ClaimReward(Call call)
    {
        if (!call.Player.Claims.Add($"{call.Operation} {call["rewardId"]}{call["achievementId"]}{call["adToken"]}"))
            throw new RefusalException(409, "Claimed before");
    }

    [Operation(APIType.GetGameData)]
    private static PlayerData GetGameData(Call call) => new()
    {
        RefralCode = call.Player.ReferralCode,
        LastSyncedData = call.Player.LastUpload.Ticks,
        Stars = call.Player.Stars,
        DragonPower = call.Player.DragonPower,
    };

    /// <summary>This server sells nothing of its own.</summary>
    [Operation(APIType.ShopInfo)]
    private static string[] ShopInfo(Call _) => [];

    [Operation(APIType.GetCustomPlayerData)]
    private HWUserModel GetCustomPlayerData(Call call) => Seen(AccountWithId(call["userId"]), call.Player);
}
