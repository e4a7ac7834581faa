/*
 * Keeps the teams in the server's state and answers the calls about them. Run invokes the marked
 * methods under the server's lock and saves the state when they succeed, so nothing here locks or
 * writes a file. A call finds its team by the id it names or by the caller's membership, and a
 * RefusalException turns into an error answer. Members change through Enrol and Dismiss, which
 * hold the rules: one team for a player, and no team left without members.
 */
using System.Linq;
using Quillmere.Online;

namespace Quillmere.StandIns;

/// <summary>Players who have banded together. The first member leads.</summary>
public sealed class Team
{
    public string Id { get; init; } = Guid.NewGuid().ToString("N");
    public string Name { get; init; } = "";
    public long AvatarId { get; init; }
    public string Description { get; set; } = "";

    /// <summary>With 0 anybody may join; with any other the leader decides.</summary>
    public long JoinType { get; set; }

    public long RequiredLevel { get; set; }

    // Ids of accounts.
    public List<string> Members { get; init; } = [];
    /// <summary>
    /// A set, so asking twice leaves a single request for the leader to decide.
    /// </summary>
    public HashSet<string> Applicants { get; init; } = [];
}

public sealed partial class ServerState
{
    public List<Team> Teams { get; init; } = [];
}

// Teams, for which the game has a module and no screen.
public sealed partial class GameServer
{
    /// <summary>Nobody gives lives here, so none of those asked for is found.</summary>
    [Operation(APIType.GetDonatedLives)]
    private static long[] GetDonatedLives(Call _) => [];

    /// <summary>
    /// Shared by creating and editing; name and avatar are set only when the team is made.
    /// </summary>
    private static Team Describe(Team team, Call call)
    {
        team.Description = call["description"];
        (team.JoinType, team.RequiredLevel) = (call.Number("joinType"), call.Number("requiredLevel"));
        return team;
    }

    [Operation(APIType.CreateTeam)]
    private Team CreateTeam(Call call)
    {
        var team = Describe(new Team { Name = call["teamName"], AvatarId = call.Number("avatarId") }, call);
        // Enrol comes before the team is listed: if it refuses a player who has a team already, no
        // empty team stays behind.
        Enrol(call.Player.Id, team);
        State.Teams.Add(team);
        return team;
    }

    [Operation(APIType.EditTeam)]
    private Team EditTeam(Call call) => Describe(TeamLedBy(call), call);

    [Operation(APIType.JoinTeam)]
    private void JoinTeam(Call call)
    {
        var team = GetTeamInfo(call);
        if (team.JoinType == 0)
            Enrol(call.Player.Id, team);
        else
            team.Applicants.Add(call.Player.Id);
    }

    [Operation(APIType.AcceptJoin)]
    private void AcceptJoin(Call call)
    {
        var (team, applicant) = (TeamLedBy(call), call["playerId"]);
        // Removing the request is also the test that there was one, so a leader cannot bring in a
        // player who never asked.
        if (!team.Applicants.Remove(applicant))
            throw new RefusalException(404, "No such request");
        if (bool.Parse(call["isAccepted"]))
            Enrol(applicant, team);
    }

    [Operation(APIType.LeaveTeam)]
    private void LeaveTeam(Call call) => Dismiss(call.Player.Id, GetMyTeamInfo(call));

    [Operation(APIType.KickMember)]
    private void KickMember(Call call) => Dismiss(call["playerId"], TeamLedBy(call));

    [Operation(APIType.GetTeamInfo)]
    private Team GetTeamInfo(Call call) =>
        State.Teams.Find(team => team.Id == call["teamId"]) ?? throw new RefusalException(404, "No such team");

    [Operation(APIType.GetMyTeamInfo)]
    private Team GetMyTeamInfo(Call call) => TeamOf(call.Player.Id) ?? throw new RefusalException(404, "In no team");

    /// <summary>The largest first; without a name all of them.</summary>
    [Operation(APIType.SearchTeam), Operation(APIType.RecommendedTeam), Operation(APIType.GetTopTeams)]
    private List<Team> SearchTeam(Call call) =>
    [
        .. State.Teams.Where(team => team.Name.Contains(call["teamName"], StringComparison.OrdinalIgnoreCase))
            .OrderByDescending(static team => team.Members.Count),
    ];

    private Team? TeamOf(string playerId) => State.Teams.Find(team => team.Members.Contains(playerId));

    /// <summary>
    /// Members[0] exists, because the team was found through one of its members. New members go to
    /// the end, so of [a, b, c] b leads once a has left.
    /// </summary>
    private Team TeamLedBy(Call call) =>
        GetMyTeamInfo(call) is var team && team.Members[0] == call.Player.Id ? team : throw new RefusalException(403, "Not the leader");

    /// <summary>
    /// The throw happens while the argument is worked out, before Add runs, so a refusal leaves the
    /// list as it was.
    /// </summary>
    private void Enrol(string playerId, Team team) =>
        team.Members.Add(TeamOf(playerId) is null ? playerId : throw new RefusalException(409, "In a team already"));

    private void Dismiss(string playerId, Team team)
    {
        // An id that is not in the team changes nothing and raises no error. The last member to go
        // takes the team along, with its open requests.
        if (team.Members.Remove(playerId) && team.Members.Count == 0)
            State.Teams.Remove(team);
    }
}
