/*
 * Sends scores and asks for rankings, each through one ApiCall that passes score, page and nTop on
 * as given.
 */
using System.Threading.Tasks;

namespace Quillmere.Online;

public sealed class LeaderboardModule() : BaseModule(nameof(LeaderboardModule)), ILeaderboardModule
{
    /// <summary>
    /// Pairs keep the order of adding, so ntop goes before page although the parameters come the
    /// other way round.
    /// </summary>
    public Task<IResponse<T>> GetTopPlayers<T>(long score, int page, int nTop) =>
        ApiCall<T>(APIType.GetTopPlayers, new Pairs { ["score"] = score, ["ntop"] = nTop, ["page"] = page });

    public Task<IResponse> SetScore(int score) => ApiCall(APIType.SetScore, new Pairs { ["score"] = score });

    public Task<IResponse<T>> GetMyRank<T>() => ApiCall<T>(APIType.GetMyRank);

    public Task<IResponse<T>> GetFriendsRank<T>() => ApiCall<T>(APIType.GetFriedsRank);

    public Task<IResponse<T>> GetTopTeams<T>(int page, int nTop) =>
        ApiCall<T>(APIType.GetTopTeams, new Pairs { ["ntop"] = nTop, ["page"] = page });

    /// <summary>
    /// Carries the same values as GetTopPlayers; only the APIType tells the two apart.
    /// </summary>
    public Task<IResponse<T>> GetTopFriends<T>(long score, int page, int nTop) =>
        ApiCall<T>(APIType.GetTopFriends, new Pairs { ["score"] = score, ["ntop"] = nTop, ["page"] = page });
}
