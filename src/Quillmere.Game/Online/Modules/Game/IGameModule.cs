using System.Threading.Tasks;

namespace Quillmere.Online;

/// <summary>Rewards, messages and the live event.</summary>
public interface IGameModule
{
    Task<IResponse<T>> GetGameData<T>();

    Task<IResponse<T>> ClaimDailyReward<T>(int rewardId);

    Task<IResponse<T>> ClaimAcievementReward<T>(int achievementId);

    Task<IResponse<T>> ClaimAdReward<T>(string adToken);

    Task<IResponse<T>> GetCustomPlayerData<T>(string userId);

    /// <summary>The language is not sent. With the same key the server gives the same answer again.</summary>
    Task<IResponse<InboxMessage[]>> GetMessages(string UserId, string Language, string? answerKey = null);

    /// <summary>The id is not sent.</summary>
    Task<IResponse<T>> GetEvent<T>(int indexevent, string userid, string language);
}
