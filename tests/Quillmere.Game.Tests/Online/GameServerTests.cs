using System.IO;
using NUnit.Framework;
using Quillmere.Online;
using Quillmere.StandIns;

namespace Quillmere.Tests.Online;

public class GameServerTests
{
    [Test]
    public void TheServerKnowsAPlayerByTheirCookieAcrossRunsOfBothUntilTheyLogOut()
    {
        var folder = Directory.CreateTempSubdirectory("quillmere-server").FullName;
        using var first = new OutsideWorld(folder, new GameServer());
        using var stage = new OnlineStage(place: null, first);
        stage.Await(NetworkService.Player.Register("ada", "sesame", "", "ada@example.org"));
        // The account must be on disk for the second server to find, but the password must not be
        // readable there.
        Assert.That(File.ReadAllText(Path.Combine(folder, "server.json")), Does.Contain("ada").And.Not.Contain("sesame"));

        stage.Restart();
        using var second = new OutsideWorld(folder, new GameServer());
        second.Connect(stage);
        Assert.That(WhoAsks(), Is.EqualTo("ada"));

        stage.Await(NetworkService.Player.Logout());
        // A failed log-in must not bring back the session that the logout ended, which the next
        // line checks.
        Assert.That(stage.Await(NetworkService.Player.Login("ada", "wrong", "", "")).Error?.Message, Is.EqualTo("Password Not Found"));
        Assert.That(WhoAsks(), Is.Null);
        Directory.Delete(folder, recursive: true);

        string? WhoAsks()
        {
            stage.Await(NetworkService.General.CheckInternet());
            // The answer to the player doesn't name them, so the sender is taken from the server's
            // own record of the latest call.
            return second.Get<GameServer>().Heard(APIType.CheckInternet)[^1].Sender?.Name;
        }
    }

    [Test]
    public void OnlyItsLeaderLetsPlayersIntoAClosedTeamOrSendsThemAway()
    {
        using var stage = new OnlineStage(place: null);
        var (ada, bo) = (stage.Server.AddAccount("ada", "sesame"), stage.Server.AddAccount("bo", "sesame"));
        var teams = NetworkService.Team;

        LogIn("ada");
        var id = stage.Await(teams.CreateTeam<Team>("Teacups", 3, "We steep.", joinType: 1, requiredLevel: 0)).Data!.Id;
        LogIn("bo");
        Assert.That(stage.Await(teams.SearchTeam<Team[]>("CUP")).Data, Has.Length.EqualTo(1));
        stage.Await(teams.JoinTeam(id));
        // Bo has asked to join and tries to accept himself, which is refused because Ada leads the
        // team.
        Assert.That(stage.Await(teams.AcceptJoin(bo.Id, isAccepted: true, 0)).IsSuccess, Is.False);

        LogIn("ada");
        stage.Await(teams.AcceptJoin(bo.Id, isAccepted: true, 0));
        LogIn("bo");
        Assert.That(stage.Await(teams.KickMember(ada.Id)).Error?.Code, Is.EqualTo(403));
        Assert.That(stage.Await(teams.GetMyTeamInfo<Team>()).Data!.Members, Is.EqualTo(new[] { ada.Id, bo.Id }));

        void LogIn(string name) => stage.Await(NetworkService.Player.Login(name, "sesame", "", ""));
    }
}
