/*
 * The contract for sending a score and reading rankings, reached through
 * NetworkService.Leaderboard. The caller picks the type that rankings are read as.
 */
using System.Threading.Tasks;

namespace Quillmere.Online;

/// <summary>Who is ahead of whom.</summary>
public interface ILeaderboardModule
{
    Task<IResponse<T>> GetTopPlayers<T>(long score, int page, int nTop);

    Task<IResponse> SetScore(int score);

    Task<IResponse<T>> GetMyRank<T>();

    Task<IResponse<T>> GetFriendsRank<T>();

    Task<IResponse<T>> GetTopTeams<T>(int page, int nTop);

    Task<IResponse<T>> GetTopFriends<T>(long score, int page, int nTop);
}
