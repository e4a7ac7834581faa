/*
 * Turns team actions into ApiCalls, each with its own APIType and its arguments as named values in
 * Pairs. Calls about the player's own team, such as LeaveTeam and GetMyTeamInfo, pass no id at
 * all.
 */
using System.Threading.Tasks;

namespace Quillmere.Online;

public sealed class TeamModule() : BaseModule(nameof(TeamModule)), ITeamModule
{
    public Task<IResponse<T>> CreateTeam<T>(string teamName, int avatarId, string description, int joinType, int requiredLevel) =>
        ApiCall<T>(
            APIType.CreateTeam,
            new Pairs
            {
                ["teamName"] = teamName,
                ["avatarId"] = avatarId,
                ["description"] = description,
                ["joinType"] = joinType,
                ["requiredLevel"] = requiredLevel,
            });

    /// <summary>
    /// No value is optional: to change only the level, the caller must pass the present description
    /// and join type again. Name and avatar are not among the values.
    /// </summary>
    public Task<IResponse<T>> EditTeam<T>(string description, int joinType, int requiredLevel) =>
        ApiCall<T>(
            APIType.EditTeam,
            new Pairs { ["description"] = description, ["joinType"] = joinType, ["requiredLevel"] = requiredLevel });

    public Task<IResponse> LeaveTeam() => ApiCall(APIType.LeaveTeam);

    public Task<IResponse> JoinTeam(string teamId) => ApiCall(APIType.JoinTeam, new Pairs { ["teamId"] = teamId });

    public Task<IResponse<T>> SearchTeam<T>(string teamName) => ApiCall<T>(APIType.SearchTeam, new Pairs { ["teamName"] = teamName });

    public Task<IResponse<T>> GetTeamInfo<T>(string teamId) => ApiCall<T>(APIType.GetTeamInfo, new Pairs { ["teamId"] = teamId });

    /// <summary>
    /// The first argument goes out under "playerId", the same key that KickMember uses.
    /// </summary>
    public Task<IResponse> AcceptJoin(string requestedPlayerId, bool isAccepted, long messageId) =>
        ApiCall(
            APIType.AcceptJoin,
            new Pairs { ["playerId"] = requestedPlayerId, ["isAccepted"] = isAccepted, ["messageId"] = messageId });

    public Task<IResponse> KickMember(string playerId) => ApiCall(APIType.KickMember, new Pairs { ["playerId"] = playerId });

    public Task<IResponse<T>> GetRecommendedTeam<T>() => ApiCall<T>(APIType.RecommendedTeam);

    public Task<IResponse<T>> GetMyTeamInfo<T>() => ApiCall<T>(APIType.GetMyTeamInfo);

    /// <summary>
    /// The array is itself the payload, such as [4, 9], and not a named value in Pairs as elsewhere
    /// in this class.
    /// </summary>
    public Task<IResponse<T>> GetDonatedLives<T>(long[]? livesId) => ApiCall<T>(APIType.GetDonatedLives, livesId);
}
