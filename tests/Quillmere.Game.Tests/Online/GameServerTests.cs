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
        Assert.That(File.ReadAllText(Path.Combine(folder, "server.json")), Does.Contain("ada").And.Not.Contain("sesame"));

        stage.Restart();
        using var second = new OutsideWorld(folder, new GameServer());
        second.Connect(stage);
        Assert.That(WhoAsks(), Is.EqualTo("ada"));

        stage.Await(NetworkService.Player.Logout());
        Assert.That(stage.Await(NetworkService.Player.Login("ada", "wrong", "", "")).Error?.Message, Is.EqualTo("Password Not Found"));
        Assert.That(WhoAsks(), Is.Null);
        Directory.Delete(folder, recursive: true);

        string? WhoAsks()
        {
            stage.Await(NetworkService.General.CheckInternet());
            return second.Get<GameServer>().Heard(APIType.CheckInternet)[^1].Sender?.Name;
        }
    }
}
