/*
 * The contract for founding, finding, joining and running teams, reached through
 * NetworkService.Team. Generic calls read the answer as a type the caller picks; the others give
 * only success or failure and the raw text.
 */
using System.Threading.Tasks;

namespace Quillmere.Online;

/// <summary>Teams of players. Their records belong to the callers.</summary>
public interface ITeamModule
{
    Task<IResponse<T>> CreateTeam<T>(string teamName, int avatarId, string description, int joinType, int requiredLevel);

    Task<IResponse<T>> EditTeam<T>(string description, int joinType, int requiredLevel);

    Task<IResponse> LeaveTeam();

    Task<IResponse> JoinTeam(string teamId);

    Task<IResponse<T>> SearchTeam<T>(string teamName);

    Task<IResponse<T>> GetTeamInfo<T>(string teamId);

    Task<IResponse> AcceptJoin(string requestedPlayerId, bool isAccepted, long messageId);

    Task<IResponse> KickMember(string playerId);

    Task<IResponse<T>> GetRecommendedTeam<T>();

    Task<IResponse<T>> GetMyTeamInfo<T>();

    /// <summary>
    /// The ids may be null, and TeamModule passes them on as they are.
    /// </summary>
    Task<IResponse<T>> GetDonatedLives<T>(long[]? livesId);
}
