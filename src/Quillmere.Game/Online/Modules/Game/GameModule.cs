/*
 * Turns calls about game data, rewards, messages and events into ApiCalls, each with its own
 * APIType. Arguments travel as named values in Pairs, except in GetMessages, which fills a
 * HeaderMap.
 */
using System.Threading.Tasks;

namespace Quillmere.Online;

public sealed class GameModule() : BaseModule(nameof(GameModule)), IGameModule
{
    public Task<IResponse<T>> GetGameData<T>() => ApiCall<T>(APIType.GetGameData);

    public Task<IResponse<T>> ClaimDailyReward<T>(int rewardId) => ApiCall<T>(APIType.ClaimDaily, new Pairs { ["rewardId"] = rewardId });

    public Task<IResponse<T>> ClaimAcievementReward<T>(int achievementId) =>
        ApiCall<T>(APIType.ClaimAchievement, new Pairs { ["achievementId"] = achievementId });

    public Task<IResponse<T>> ClaimAdReward<T>(string adToken) => ApiCall<T>(APIType.ClaimAdReward, new Pairs { ["adToken"] = adToken });

    public Task<IResponse<T>> GetCustomPlayerData<T>(string userId) =>
        ApiCall<T>(APIType.GetCustomPlayerData, new Pairs { ["userId"] = userId });

    public Task<IResponse<InboxMessage[]>> GetMessages(string UserId, string Language, string? answerKey = null)
    {
        var header = new HeaderMap { ["authorization"] = UserId };
        // Without a key the entry is left out altogether, not sent empty.
        if (answerKey is not null)
            header[Terminology.AnswerKey] = answerKey;
        return ApiCall<InboxMessage[]>(APIType.GetMessages, header);
    }

    /// <summary>
    /// The key for the index is "event", so index 3 with language "en" becomes event = 3 and
    /// Language = "en".
    /// </summary>
    public Task<IResponse<T>> GetEvent<T>(int indexevent, string userid, string language) =>
        ApiCall<T>(APIType.GetEvent, new Pairs { ["event"] = indexevent, ["Language"] = language });
}
