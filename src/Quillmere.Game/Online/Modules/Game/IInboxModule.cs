using System.Threading.Tasks;

namespace Quillmere.Online;

/// <summary>Letters to all players and to one.</summary>
public interface IInboxModule
{
    Task<IResponse> GetGlobalMessages();

    Task<IResponse> GetUserMessages(string UserId);

    Task<IResponse> ClaimMessageReward(string UserId, Guid MessageId);
}
