/*
 * Tests the network client of the game: the requests it sends, how it turns answers into
 * responses, what it logs, and what it remembers between runs. Start opens a stage whose Http
 * gives prepared answers, and Listen collects the reports in _log. A test usually calls Answer to
 * set the server and its reply, starts a call, and passes the task to Finish, which runs a few
 * frames and takes the result. Without Answer the game has no server at all.
 */
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Online;
using Quillmere.Social;

namespace Quillmere.Tests.Online;

public class ClientTests
{
    private const string Server = "http://server.test";
    /// <summary>
    /// These two headers open every expected header line, and their order counts. Further ones
    /// begin with a blank, so that they can be appended.
    /// </summary>
    private const string Usual = "x-api-key=demo-pass Content-Type=application/json";

    private readonly List<string> _log = [];
    private GameStage _stage = null!;

    /// <summary>
    /// The calls are wrapped in functions because NUnit lists the cases before Start has made a
    /// stage. They run only inside the test.
    /// </summary>
    private static IEnumerable<TestCaseData> Calls =>
    [
        Sends(() => NetworkService.Player.SearchPlayer<int>(3, "ab c&"), "GET user/search-player/?CountFriend=3&UserName=ab%20c%26"),
        Sends(() => NetworkService.Player.GetFriendList<int>(), "GET user/get-friend-lists"),
        Sends(
            () => NetworkService.Player.Login("ن", "p+", "t", "e"),
            """POST user/login {"username":"ن","password":"p+","email":"e","tell":"t"}"""),
        Sends(
            () => NetworkService.Player.InviteFriend("A", "Player", "", "B"),
            """POST user/friendship {"UserId":"B","Type":"Player","GiftId":""}"""),
        Sends(
            () => NetworkService.Player.InviteFriend2("B", "Gift", "g", "A"),
            """POST user/friendship {"UserId":"B","Type":"Gift","GiftId":"g"}""", " AutorizationString=A"),
        Sends(() => NetworkService.Game.GetEvent<int>(2, "A", "fa"), "GET game/get-event/?event=2&Language=fa"),
        Sends(() => NetworkService.Game.GetMessages("A", "fa"), "GET game/get-messages", " authorization=A"),
        Sends(
            () => NetworkService.Leaderboard.GetTopPlayers<int>(5000, 1, 100),
            "GET leaderboard/get-top-players/?score=5000&ntop=100&page=1"),
        Sends(() => NetworkService.Team.GetDonatedLives<int>([5, 7]), "POST team/get-donated-lives [5,7]"),
        Sends(
            () => NetworkService.Market.SendPurchase([new { Id = 1 }], "d", "p", "m"),
            """POST market/send-purchase [{"Id":1}]""", " appName=Quillmere deviceId=d playerId=p marketName=m"),
        Sends(
            () => NetworkService.Compensation.GetCompensations("p"), "GET compensation/get-compensations", " playerId=p AppName=Quillmere"),
    ];

    [SetUp]
    public void Start()
    {
        _stage = new GameStage(content: GameContent.Open());
        // NUnit uses one instance of the class for its cases, so lines of the previous one would
        // still be there.
        _log.Clear();
        Reports.Written += Listen;
    }

    [TearDown]
    public void End()
    {
        // The event is static and would otherwise go on calling Listen after the test.
        Reports.Written -= Listen;
        _stage.Dispose();
    }

    [TestCaseSource(nameof(Calls))]
    public void ACallGoesOutAsTheServerExpectsIt(Func<Task> call, string line, string headers)
    {
        Answer(200, "");
        // Not awaited, as the request has to be out by the time the call returns.
        call();

        var sent = _stage.Http.Requests.Single();
        // Cuts off the server and the slash after it. A request without a body leaves a blank at
        // the end, which Trim removes.
        Assert.That(
            $"{sent.Method} {sent.Address[(Server.Length + 1)..]} {Encoding.UTF8.GetString(sent.Body ?? [])}".Trim(), Is.EqualTo(line));
        Assert.That(string.Join(' ', sent.Headers.Select(static h => $"{h.Name}={h.Value}")), Is.EqualTo(Usual + headers));
    }

    /// <summary>
    /// Status 0 stands for a broken line. A code in the body wins over the status, so 400 with code
    /// 7 gives 7, but 408 ignores its body. A 200 or 302 that cannot be read gives 451, and member
    /// names are matched whatever their case.
    /// </summary>
    [TestCase(0, "", 404, "Not Defined Error")]
    [TestCase(200, "<html>", 451, "Parse Data Error")]
    [TestCase(302, "", 451, "Parse Data Error")]
    [TestCase(401, """{"MESSAGE":"Player Not Found","code":401}""", 401, "Player Not Found")]
    [TestCase(400, """{"message":"No","code":7}""", 7, "No")]
    [TestCase(400, "", 404, "Not Defined Error")]
    [TestCase(404, "<html>", 404, "Not Defined Error")]
    [TestCase(408, """{"message":"No","code":7}""", 408, "Request Time Out")]
    [TestCase(500, """{"message":"Oops","code":9,"exception":"x"}""", 9, "Oops")]
    [TestCase(503, "<html>", -1, "NotDefinedExpetion")]
    public void AFailureIsAResponseWithItsErrorAndLogsNobodyIn(int status, string text, int code, string message)
    {
        Answer(status, text);

        var response = Finish(NetworkService.Player.Login("a", "b", "", ""));

        Assert.That((response.IsSuccess, response.Error?.Code, response.Error?.Message), Is.EqualTo((false, code, message)));
        Assert.That(NetworkService.Player.IsAutorized, Is.False);
    }

    /// <summary>
    /// The status alone decides: 401 and 403 are a denial even with an empty body or a web page,
    /// while 429 and 503 only mean that the server cannot answer now.
    /// </summary>
    [TestCase(401, "", true)]
    [TestCase(403, "", true)]
    [TestCase(403, "<html>Forbidden</html>", true)]
    [TestCase(429, "<html>Later</html>", false)]
    [TestCase(503, "<html>Back soon.</html>", false)]
    public void ANoIsOneInWhateverWords(int status, string text, bool isDenial)
    {
        Answer(status, text);

        Assert.That(Finish(NetworkService.Player.GetUserModel<HWUserModel>("bo")).Error?.IsDenial, Is.EqualTo(isDenial));
    }

    [Test]
    public void AnAnswerCountsWhateverItsHeadersSay([Values(200, 299, 300)] int status)
    {
        Answer(status, """{"USERID":"key","packSize":900}""");
        // Kept in a variable because the new function wraps the old one; reading the property
        // inside it would make it call itself without end.
        var answer = _stage.Http.Answer;
        _stage.Http.Answer = request =>
            answer(request) with { Headers = new Dictionary<string, string> { ["Content-Type"] = "text/html" } };

        Assert.That(Finish(NetworkService.Player.Login("ada", "b", "", "")).Data?.PackSize, Is.EqualTo(900));
    }

    /// <summary>
    /// Valid JSON, but not readable into these members; 5000000000, for example, is more than an
    /// int can hold.
    /// </summary>
    [TestCase("Disabled", "1")]
    [TestCase("DragonPower", "5.5")]
    [TestCase("Score", "5000000000")]
    public void TheLogNamesTheValueThatMakesAListUnreadableButNoPlayer(string member, string value)
    {
        Answer(200, $$"""[{"UserId":"ada"},{"UserId":"key-of-bo","{{member}}":{{value}}}]""");

        Assert.That(Finish(NetworkService.Player.GetFriendList<HWUserModel[]>()).Error?.Code, Is.EqualTo(451));
        // The path points to the second entry, index 1, and to the member. That is enough to find
        // the value without writing down the player's key.
        Assert.That(string.Concat(_log), Does.Contain($"$[1].{member}").And.Not.Contain("key-of-bo"));
    }

    /// <summary>
    /// Empty text and a byte order mark do no harm to either call. Plain words fail the claim but
    /// show that a server is there, whereas a web page fails both, as a hotel's log-in page would.
    /// </summary>
    [TestCase("", true, true)]
    [TestCase(" \r\n", true, true)]
    [TestCase("true", true, true)]
    [TestCase("\uFEFF{}", true, true)]
    [TestCase("Welcome to the hotel's network!", false, true)]
    [TestCase("\uFEFFWelcome!", false, true)]
    [TestCase("\uFEFF<html>", false, false)]
    [TestCase(" \r\n<!DOCTYPE html>", false, false)]
    public void OnlyTheQuestionWhetherTheServerIsThereTakesPlainWordsForAnAnswer(string text, bool isAnswer, bool isThere)
    {
        Answer(200, text);
        var (claim, check) = (NetworkService.Player.ClaimSocialDragon(new { }), NetworkService.General.CheckInternet());

        Assert.That((Finish(claim).IsSuccess, Finish(check).IsSuccess), Is.EqualTo((isAnswer, isThere)));
    }

    [Test]
    public void WhatCannotBeSentIsRefusedWhenTheFrameEndsAndAFakeServerAnswersAtOnce()
    {
        // LeaveTeam is missing from this list, which gives 428. GetDonatedLives is declared as Get
        // but comes with a body, which gives 405.
        _stage.Content.Add(ContentKind.Settings, "TeamModuleConfig", """
            { "_api": [{ "_type": "GetDonatedLives", "_subUrl": "lives", "_methodType": "Get" }] }
            """);
        // This module answers itself: entry 100 has a prepared answer, 42, and entry 101 has none,
        // which gives 444.
        _stage.Content.Add(ContentKind.Settings, "GameModuleConfig", """
            { "_fakeServer": true, "_api": [{ "_type": 100, "_methodType": 2, "_fakeResponse": "42" }, { "_type": 101, "_methodType": 2 }] }
            """);
        Answer(200, "1");

        var missing = NetworkService.Team.LeaveTeam();
        // A refusal still waits for the end of the frame, so the caller can treat it like any
        // other answer. The fake server's results are complete without a frame, hence the 0 below.
        Assert.That(missing.IsCompleted, Is.False);
        Assert.That(Finish(missing).Error?.Code, Is.EqualTo(428));
        Assert.That(Finish(NetworkService.Team.GetDonatedLives<int>([1])).Error?.Code, Is.EqualTo(405));
        Assert.That(Finish(NetworkService.Player.SendPack<int>(null)).Error?.Code, Is.EqualTo(405));
        Assert.That(Finish(NetworkService.Game.GetGameData<int>(), frames: 0).Data, Is.EqualTo(42));
        Assert.That(Finish(NetworkService.Game.ClaimDailyReward<int>(1), frames: 0).Error?.Code, Is.EqualTo(444));
        Assert.That(_stage.Http.Requests, Is.Empty);
    }

    [Test]
    public void AGameWithoutAServerAsksNobody()
    {
        var check = NetworkService.General.CheckInternet();
        // Long enough for the regular check to have come round, so the count of 0 covers the watch
        // as well as the call above.
        _stage.Run(seconds: 25);

        Assert.That((Finish(check).IsSuccess, NetworkService.HasServer, _stage.Http.Requests.Count), Is.EqualTo((false, false, 0)));
    }

    [Test]
    public void TheWatchTellsOnlyOfChangesAndOutlivesScenes()
    {
        var heard = new List<NetwordState>();
        NetworkService.OnNetwordStateChanged += heard.Add;
        Answer(200, "");
        _stage.Scenes.Define("next", static _ => { });
        // The scene changes before the watch is observed, so the reports below show that it does
        // not end with a scene.
        _stage.Scenes.Load("next");
        _stage.Run(seconds: 22);
        Answer(503, "");
        _stage.Run(seconds: 20);

        // Three requests but two reports: the one that found the state unchanged told nobody.
        Assert.That(heard, Is.EqualTo(new[] { NetwordState.Connected, NetwordState.NotConnected }));
        Assert.That(_stage.Http.Requests, Has.Count.EqualTo(3));
    }

    [Test]
    public void TheKeyOutlastsARunUntilTheLogOutAndNoSecretIsLogged()
    {
        Answer(200, """{"USERID":"key-of-ada","packSize":900}""");
        // The password contains quotes, which are escaped in the JSON. Hiding it must not stop at
        // the first of them, or "sesame" would end up in the log.
        Assert.That(Finish(NetworkService.Player.Register("ada", "open \"sesame\"", "0912", "a@b.org")).Data?.PackSize, Is.EqualTo(900));
        Finish(NetworkService.Player.GetPack<LoginModel>("key-of-ada", 1, "Camp"));
        Finish(NetworkService.Game.GetMessages("key-of-ada", "en"));
        // The user name may be logged. The player's key, the password, the API key, the phone
        // number and the mail address may not.
        Assert.That(string.Concat(_log), Does.Contain("\"username\":\"ada\"").And.Not.Match("key-of-ada|sesame|demo-pass|0912|b.org"));

        Assert.That(Preferences.Current.GetText("NETWORKUSER_AUTHORIZATIONKEY_NEW"), Is.EqualTo("key-of-ada"),
            "under another name, an update would log every player out");
        _stage.Restart();
        // The restarted game has made no request yet, so the key can only come from the
        // preferences.
        Assert.That(NetworkService.Player.AuthorizationKey, Is.EqualTo("key-of-ada"));
        Finish(NetworkService.Player.Logout());
        _stage.Restart();
        Assert.That((NetworkService.Player.IsAutorized, NetworkService.Player.IsNewUser), Is.EqualTo((false, true)));
    }

    /// <summary>
    /// A failed or unreadable answer still counts as checked, but it reports an update and is not
    /// safe. The type of update may come as a number or as a name.
    /// </summary>
    [TestCase(200, """{"updateType":0,"maintenanceTimer":0}""", false, true)]
    [TestCase(200, """{"updateType":"force","maintenanceTimer":1}""", true, false)]
    [TestCase(200, """{"maintenanceTimer":"soon"}""", true, false)]
    [TestCase(503, "", true, false)]
    public void AVersionIsSafeWhenTheServerAnnouncesNoBreak(int status, string text, bool hasUpdate, bool isSafe)
    {
        Answer(status, text);
        var module = NetworkService.Version;
        Finish(module.CheckVersion(0.1f, "d", "u", "en"));

        Assert.That((module.IsVersionChecked, module.Version!.HasUpdate, module.IsSafe), Is.EqualTo((true, hasUpdate, isSafe)));
    }

    [Test]
    public void AServerTimeOutOfRangeKeepsTheLastOne()
    {
        var ahead = _stage.Clock.UtcNow.AddHours(2);
        Answer(200, $$"""{"serverTime":{{ahead.Ticks}}}""");
        Finish(NetworkService.Version.CheckServerState());
        Answer(200, """{"serverTime":-1}""");

        Assert.That(Finish(NetworkService.Version.CheckServerState()).IsSuccess, Is.False);
        // The refused answer leaves the difference of two hours from the first one in place.
        Assert.That(NetworkService.Version.ServerState!.DeltaTime, Is.EqualTo(TimeSpan.FromHours(2)));
    }

    /// <summary>
    /// The name of a case is its path without the query: "GET user/search-player/?CountFriend=3"
    /// becomes "user/search-player".
    /// </summary>
    private static TestCaseData Sends(Func<Task> call, string line, string headers = "") =>
        new TestCaseData(call, line, headers).SetArgDisplayNames(line.Split(' ')[1].Split("/?")[0]);

    /// <summary>
    /// Needs the stage from Start, as it writes into the current configuration. The answer holds
    /// for every later request until it is set again.
    /// </summary>
    private void Answer(int status, string text)
    {
        NetworkService.Config!.setserver(Server);
        _stage.Http.Answer = _ => status == 0 ? HttpAnswer.Failed("No line.") : new HttpAnswer(status, Encoding.UTF8.GetBytes(text));
    }

    /// <summary>
    /// The assertion comes before the result is taken, so a task that needs more frames fails the
    /// test instead of blocking it. With 0 frames the task must be complete already.
    /// </summary>
    private T Finish<T>(Task<T> task, int frames = 3)
    {
        for (var i = 0; i < frames; i++)
            _stage.Step();
        Assert.That(task.IsCompleted);
        return task.GetAwaiter().GetResult();
    }

    private void Listen(ReportLevel level, string text, Exception? exception) => _log.Add(text);
}
