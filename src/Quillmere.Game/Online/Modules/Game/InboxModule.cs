/*
 * Fetches letters and claims their rewards, each through one ApiCall. AnswersItself also holds
 * when the configuration has an empty base address; with no configuration at all, the base class
 * alone decides.
 */
using System.Threading.Tasks;

namespace Quillmere.Online;

public sealed class InboxModule() : BaseModule(nameof(InboxModule)), IInboxModule
{
    /// <summary>A game without a server still has its built-in letters.</summary>
    protected override bool AnswersItself => base.AnswersItself || Config is { BaseAddress.Length: 0 };

    public Task<IResponse> GetGlobalMessages() => ApiCall(APIType.GetGlobalMessages);

    public Task<IResponse> GetUserMessages(string UserId) => ApiCall(APIType.GetUserMessages, new Pairs { ["UserId"] = UserId });

    public Task<IResponse> ClaimMessageReward(string UserId, Guid MessageId) =>
        ApiCall(APIType.ClaimMessageReward, new Pairs { ["UserId"] = UserId, ["MessageId"] = MessageId });
}
