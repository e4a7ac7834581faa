/*
 * Exercises the developer tools through running stages: the level editor, the saving of maps, the
 * issue reporter, the trial scenes, the staging and note components, the screenshot capture and
 * the network trial. Most tests launch a scene or add a component, let the stage run so that its
 * work can finish, and then examine files, reports or objects. Files go to the test's data folder
 * or a temporary copy of the content, while the tracker and the network peer are played by the
 * tests themselves.
 */
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using System.Text;
using System.Xml.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.DevTools;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.StandIns;
using SkiaSharp;

namespace Quillmere.Tests.DevTools;

public class ToolTests
{
    [Test, Category("Long")]
    public void AnEditedLevelIsSavedBesideItsOldVersionAndPlayed()
    {
        var content = GameContent.Open()!;
        using var stage = new GameStage(content: content);
        stage.Screen.Resize(1280, 720);
        Edition.IsInEditor = true;
        Launch.Begin(stage, "LevelEditor", language: "en");
        stage.Run(seconds: 0.5f);
        var (editor, panel) = (stage.Find<LevelEditorManager>()!, stage.Find<LevelEditorPanel>()!);
        // Saving goes to the data folder, which keeps the edited level apart from the content it
        // was loaded from.
        editor.Folder = DataFolder.Path;
        // These are taken before painting, as the later checks compare against them. The width is
        // the largest column plus one, because columns count from 0.
        var (version, width, cells) =
            (editor.Map!.Version, editor.GetAllCellObjects().Max(static c => c.Place.X) + 1, editor.GetAllCellObjects().Count);

        // Column -1 lies just left of the map, so painting there widens it by one column. The
        // first tap adds a cell with the tile chosen at the start, and the second puts LifeTree_3
        // on it.
        stage.Tap(panel.view.WorldToScreen(new Vector2(-1, 2)));
        panel.tiles.Find("Entities: LifeTree_3")!.Get<Touchable>()!.Tapped!();
        stage.Tap(panel.view.WorldToScreen(new Vector2(-1, 2)));
        stage.Tap(stage.FindObject("Save")!);

        // Saving leaves two files: the former map with its version in the name, and the new one
        // under the plain name with a version 0.1 higher.
        var (old, next) = (Saved($"Level_Start_1_v{MapFile.VersionText(version)}"), Saved("Level_Start_1"));
        Assert.That(GidsOf(old), Is.EqualTo(GidsOf(XDocument.Parse(content.Text("Levels/Level_Start_1")!))));
        Assert.That(((float)next.Root!.Attribute("version")!, (int)next.Root.Attribute("width")!),
            Is.EqualTo((version + 0.1f, width + 1)).Within(0.001));
        // Each layer has to be padded to the new width, or its tiles would no longer line up with
        // the rows.
        Assert.That(next.Descendants("layer").Select(static l => l.Descendants("tile").Count()),
            Is.All.EqualTo((width + 1) * editor.Map.Height));

        // The saved text replaces the level in the content, so that Play runs what was written to
        // disk.
        content.Add(ContentKind.Levels, "Level_Start_1", next.ToString());
        stage.Tap(stage.FindObject("Play")!);
        stage.Run(seconds: 4);
        // The new column has become column 0 and the old ones have moved right, so the tree
        // painted at (-1, 2) stands at (0, 2).
        Assert.That((Board.Instance.AllCells.Count, Board.Instance.GetCell(0, 2)?.Occupant?.Definition.PrefabName),
            Is.EqualTo((cells + 1, "LifeTree_3")));

        static XDocument Saved(string name) => XDocument.Load(Path.Combine(DataFolder.Path, $"{name}.tmx"));

        // A tile without a gid counts as 0, so leaving the attribute out and writing 0 compare as
        // equal.
        static int[] GidsOf(XDocument map) => [.. map.Descendants("tile").Select(static tile => (int?)tile.Attribute("gid") ?? 0)];
    }

    [Test]
    public void TheLevelEditorLosesNothingUnasked()
    {
        // The editor is going to write into the levels folder itself, so the whole content is
        // copied to a temporary folder first.
        var root = Directory.CreateTempSubdirectory("quillmere-").FullName;
        var real = ContentFolder.Locate()!;
        foreach (var file in Directory.EnumerateFiles(real, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(root, Path.GetRelativePath(real, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }

        var (map, newMap) = (Path.Combine(root, "levels", "Level_Start_1.tmx"), Path.Combine(root, "levels", "Level_New.tmx"));
        using var stage = new GameStage(content: GameContent.Prepare(new ContentFolder(root)));
        stage.Screen.Resize(1280, 720);
        Edition.IsInEditor = true;
        Launch.Begin(stage, "LevelEditor", language: "en");
        stage.Run(seconds: 0.5f);
        var (editor, panel) = (stage.Find<LevelEditorManager>()!, stage.Find<LevelEditorPanel>()!);
        editor.Folder = Path.Combine(root, "levels");
        var cells = editor.GetAllCellObjects().Count;

        Paint();
        panel.levelName.Text = "Level_New";
        // The name now says Level_New, but the map on screen was loaded as Level_Start_1. Save
        // refuses, creates no new file and leaves the old one as it was.
        Assert.That(Press("Save"), Does.StartWith("Not saved: this is Level_Start_1."));
        Assert.That((File.Exists(newMap), File.ReadAllText(map)), Is.EqualTo((false, stage.Content.Text("Levels/Level_Start_1"))));

        File.Copy(map, newMap);
        // The tuple is evaluated from left to right, so the cells are counted after the press. The
        // painted cell is still there: the first press merely warns.
        Assert.That((Press("Load"), editor.GetAllCellObjects().Count),
            Is.EqualTo(("What you painted is not saved. Press Load again to lose it.", cells + 1)));
        // Painting again takes back the warning already given, so Load needs two more presses in a
        // row.
        Paint();
        Assert.That(Press("Load"), Does.StartWith("What you painted is not saved."), "whoever paints on is asked anew");
        Assert.That((Press("Load"), editor.GetAllCellObjects().Count), Is.EqualTo(("Loaded version 1.8.", cells)));

        Paint();
        Assert.That(Press("Play"), Is.EqualTo("What you painted is not saved. Press Play again to lose it."));
        // The warning from Play does not stand in the way of Save, which raises 1.8 to 1.9 and
        // keeps the former file as Level_New_v1.8.
        Assert.That(Press("Save"), Is.EqualTo("Saved version 1.9."));

        // With the file set back to 1.8, saving would have to store it as Level_New_v1.8 once
        // more. That name is taken since the last save, so Save refuses rather than overwrite it.
        File.WriteAllText(newMap, File.ReadAllText(newMap).Replace("version=\"1.9\"", "version=\"1.8\"", StringComparison.Ordinal));
        Assert.That(Press("Save"), Does.StartWith("Not saved: there is a Level_New_v1.8 already."));
        Directory.Delete(root, recursive: true);

        void Paint() => stage.Tap(panel.view.WorldToScreen(new Vector2(-1, 2)));

        string Press(string button)
        {
            stage.Tap(stage.FindObject(button)!);
            return panel.status.Text;
        }
    }

    [Test]
    public void TheCampIsSavedAsThreeMapsThatKeepTheirOwnLand()
    {
        using var stage = new GameStage();
        // The camp is one base map with additive maps laid over it, loaded together and written
        // back as separate files.
        var map = new FMapData("Level_Home", LevelEditorManager.GetAdditiveMapResourceNames("Level_Home"));

        map.SaveMapsToXML(DataFolder.Path, suffix: "");

        foreach (var name in new[] { "Level_Home", "Level_Home - Add PL2", "Level_Home - Add PL3" })
            Assert.That(Ground(File.ReadAllText(Path.Combine(DataFolder.Path, $"{name}.tmx"))),
                Is.EqualTo(Ground(stage.Content.Text($"Levels/{name}")!)));

        // Takes the tiles of the first data element, the ground, so that a map saved with another
        // map's land would be noticed.
        static int[] Ground(string xml) =>
            [.. XDocument.Parse(xml).Descendants("data").First().Elements().Select(static t => (int?)t.Attribute("gid") ?? 0)];
    }

    [Test]
    public void AReportReachesTheTrackerWithItsPictureAndNoPasswordReachesTheLog()
    {
        var (tracker, log) = (new IssueTracker(), new StringBuilder());
        using var world = new OutsideWorld(folder: null, tracker);
        using var stage = new ScreenStage(place: null);
        world.Connect(stage);
        // Listening starts before the launch, so the password is looked for in what is reported
        // from the start of the scene to the end of the upload.
        Reports.Written += Listen;
        Launch.Begin(stage, "Trial_IssueReporter", language: "en");
        stage.Settle();

        stage.Tap("Summary");
        stage.Type("Zeza is stuck");
        stage.Tap("Post");
        // Posting takes several exchanges with the tracker, and the message about the attachment
        // tells that the files have arrived.
        stage.WaitUntil(() => log.ToString().Contains("Successfully attached", StringComparison.Ordinal));
        Reports.Written -= Listen;

        var issue = tracker.Issues["QM-1"];
        using var picture = SKBitmap.Decode(issue.Files["screenshot.png"]);
        Assert.That(((string?)issue.Fields["summary"], picture.Width), Is.EqualTo(("Zeza is stuck", 1280)));
        Assert.That(Encoding.UTF8.GetString(issue.Files["hello_jira.txt"]), Is.EqualTo("Hello, Jira issue QM-1"));
        Assert.That(log.ToString(), Does.Not.Contain(tracker.Password));

        void Listen(ReportLevel level, string text, Exception? exception) => log.AppendLine(text);
    }

    /// <summary>
    /// The cases are an object without a key, an answer that is no object, and a refusal by status.
    /// In each the callback gets false and the reason is reported.
    /// </summary>
    [TestCase(200, "{}", "key not found")]
    [TestCase(200, "[1]", "invalid response")]
    [TestCase(401, "", "HTTP 401")]
    public void AnIssueWithoutAKeyIsAFailure(int status, string answer, string reason)
    {
        using var stage = new GameStage();
        stage.Http.Answer = _ => new(status, Encoding.UTF8.GetBytes(answer));
        // Null means that the callback has not run, so a silent end is not mistaken for a reported
        // failure.
        bool? isCreated = null;

        Quillmere.Services.SceneAttachment.AttachCoroutine(
            IssueReporter.Coroutine_CreateIssueWithAttachments(new("QM", "Bug"), "a", "b", null, null, (ok, _) => isCreated = ok));
        stage.Run(seconds: 2);

        // One request means that no attachments are sent for an issue that was not created.
        Assert.That((isCreated, stage.Http.Requests.Count), Is.EqualTo((false, 1)));
        Assert.That(stage.Errors.Single(), Does.Contain(reason));
    }

    /// <summary>
    /// The number is how many errors the scene is meant to report, and each of them must contain
    /// the text. With 0 errors the text plays no part.
    /// </summary>
    [TestCase("Trial_SyncObjects", 1, "invalid value: FAILED!")]
    [TestCase("Trial_CrashReports", 2, "test exception please ignore")]
    [TestCase("Trial_Console", 0, "")]
    [TestCase("Trial_SceneLoading", 0, "")]
    [TestCase("Trial_VideoBoard", 0, "")]
    public void ATrialSceneRuns(string scene, int errors, string about)
    {
        using var stage = new GameStage();
        Launch.Begin(stage, scene, language: "en");
        stage.Step();
        // These two calls act in the scenes that have the component and are skipped in the others,
        // where Find gives null.
        stage.Find<BoardCreatorVideoAds>()?.CreatGrounds();
        stage.Find<PerfTest_LoadScene>()?.GoToNextScene();

        stage.Run(seconds: 1.5f);

        Assert.That(stage.Errors, Has.Count.EqualTo(errors).And.All.Contain(about));
    }

    /// <summary>
    /// A thing two tiles wide has its centre on the border between two cells, not in the middle of
    /// one. The first point, for example, moves 0.75 to the left and gains 0.052 in Y.
    /// </summary>
    [TestCase(3.107f, 2.25f, 2.357f, 2.302f)]
    [TestCase(-0.743f, -0.305f, -0.952f, -0.565f)]
    public void AWideThingSnapsBetweenTwoCells(float x, float y, float toX, float toY)
    {
        using var stage = new GameStage();
        var tool = stage.AddObject().Add<StagingTool_CenterOnGridScript>(static t => t.m_tilesWide = 2);
        tool.SceneObject.Position = new Vector3(x, y, 0);

        tool.SnapToGameGrid();

        Assert.That((tool.X, tool.Y), Is.EqualTo((toX, toY)).Within(0.001f));
    }

    [Test]
    public void ANoteComesBackFromItsElement()
    {
        using var stage = new GameStage();
        var note = stage.AddObject().Add<Note>(static n => (n.text, n.height, n.wordWrap, n.tags) = ("a <b>", 7.5f, true, ["x", "y"]));
        var (element, copy) = (note.GetNode(), stage.AddObject().Add<Note>());
        // A missing wordWrap attribute has to be read as false, although the note itself had true.
        // The angle brackets in the text must survive the way through XML as well.
        element.Attribute("wordWrap")!.Remove();

        copy.SetNode(element);

        Assert.That((copy.text, copy.height, copy.wordWrap, copy.tagsStr), Is.EqualTo(("a <b>", 7.5f, false, "x; y")));
    }

    [Test]
    public void AScreenshotLeavesTheGameAsItWas()
    {
        using var stage = new ScreenStage(Place.Level);

        // Creating the template is enough to start the capture. Afterwards one picture exists,
        // time runs at its normal scale and the score label is visible.
        stage.Templates.Create(PrefabDB.kPrefabName_ScreenshotSetCapture);
        stage.Settle();

        Assert.That(Directory.GetFiles(ScreenshotSetCapture.Folder), Has.Length.EqualTo(1));
        Assert.That((stage.Clock.Scale, Quillmere.Interface.InLevel_UIEventHandler.Instance.ScoreLabel.SceneObject.Active),
            Is.EqualTo((1f, true)));
    }

    [Test]
    public void TheNetworkTrialGreetsItsPeerAndAnswersIt()
    {
        using var stage = new GameStage();
        // Port 0 lets the system choose a free one, which the component is then told. The timeout
        // turns a missing datagram into a failure after ten seconds instead of an endless wait.
        using var peer = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0)) { Client = { ReceiveTimeout = 10_000 } };
        Edition.IsDevelopment = true;
        stage.AddObject()
            .Add<UdpConn>(c => (c.peer, c.peerPort, c.ownPort) = ("127.0.0.1", ((IPEndPoint)peer.Client.LocalEndPoint!).Port, 0));
        stage.Step();
        IPEndPoint? game = null;

        // Receive also fills in the sender's address, which is how the peer learns where to send
        // its reply. The answer to that is awaited without another step of the stage.
        Assert.That(Encoding.ASCII.GetString(peer.Receive(ref game)), Is.EqualTo("Match&1&2&sdsd"));
        peer.Send("hello"u8, game);
        Assert.That(Encoding.ASCII.GetString(peer.Receive(ref game)), Is.EqualTo("SendDataRoom&1&2&sdsd"));
    }
}
