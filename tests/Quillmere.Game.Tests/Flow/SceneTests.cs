/*
 * Tests the change between levels and the world map: what the clouds show meanwhile, which
 * requests are refused, and what becomes of a save whose level cannot be built. Load launches a
 * new GameStage into Level_Start_1 before each test, so a test begins with that level current. A
 * request such as LoadLevel only begins the change; the frames stepped on the stage carry it out,
 * so the number of steps between two asserts matters. The game's state is static, and GameStage
 * resets it before and after.
 */
using System.IO;
using NUnit.Framework;
using Quillmere.Backend.AssetBundles;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services.Contexts;
using Quillmere.Tests.Backend;

namespace Quillmere.Tests.Flow;

public class SceneTests
{
    /// <summary>
    /// NUnit by default shares one fixture object among its tests, so Load must replace this each
    /// time.
    /// </summary>
    private GameStage _stage = null!;

    /// <summary>
    /// Read from Game.Instance at each use, so no test holds on to a game from an earlier stage.
    /// </summary>
    private static Game Root => Game.Instance!;

    /// <summary>
    /// The stage comes first because its constructor runs the static resets, which could wipe a
    /// FirstLevel set earlier. FirstLevel in turn has to stand before Begin starts the launch.
    /// </summary>
    [SetUp]
    public void Load()
    {
        _stage = new GameStage();
        Launch.FirstLevel = "Level_Start_1";
        Launch.Begin(_stage, scene: null, language: null);
        _stage.Run(seconds: 2);
    }

    /// <summary>
    /// Dispose runs the static resets once more, so a changed curtain or an added level does not
    /// reach the next test.
    /// </summary>
    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void AWindowThatIsMinimisedAsTheCloudsBeginToCloseStillReachesTheNextScene()
    {
        SceneCurtain.IsInstant = false;
        Root.Request_LoadWorldMap();
        // A frame in which no time passes, directly after the request. The change has to survive
        // it and finish within the two seconds that follow.
        _stage.Step(seconds: 0);
        _stage.Run(seconds: 2);
        Assert.That(Game.InWorld, Is.True);
    }

    /// <summary>A payment ends when it likes, and then wants to part the clouds in which the player waited for it.</summary>
    [Test]
    public void NobodyElsePartsTheCloudsOfAChangeOfScene()
    {
        SceneCurtain.IsInstant = false;
        Root.Request_LoadWorldMap();
        _stage.Step();
        // Comes from outside the change, one frame after it began. It must not stop the change,
        // yet the curtain has to be inactive once the world is reached.
        Root.HideScreenTransition();
        _stage.Run(seconds: 2);
        Assert.That((Game.InWorld, Root.curtain!.SceneObject.Active), Is.EqualTo((true, false)));
    }

    [Test]
    public void WhatStandsOnTheCloudsWaitsUntilTheyArePainted()
    {
        SceneCurtain.IsInstant = false;
        _stage.Content.Reload(); // an earlier test may have painted them
        Root.ShowScreenTransition("Soon");
        _stage.Run(seconds: 1);
        // A second after the request both opacities are still 0, as the picture is not painted.
        // One frame after PaintNow both must be 1.
        var before = (Root.curtain!.Caption.Opacity, Root.curtain.Progress.Opacity);
        _stage.Content.Pictures.PaintNow(_stage);
        _stage.Step();

        Assert.That((before, (Root.curtain.Caption.Opacity, Root.curtain.Progress.Opacity)), Is.EqualTo(((0f, 0f), (1f, 1f))));
    }

    [Test]
    [Expects("bundle")]
    public void TheCloudsTellHowMuchOfADownloadHasCome()
    {
        // The end point has to be in the context before Reset, so that the address formed next is
        // made from it.
        ContextBuilder.Create().BeginContext(AssetBundleUtility.ContextName)
            .PutData(AssetBundleUtility.EndPointKey, "https://example.org", updateIfExists: true);
        AssetBundleUtility.Reset(); // the address is formed once a run
        // With an empty cache the level's one bundle has to be fetched, which gives the test a
        // request to hold back.
        AssetBundleUtility.ClearCache();
        AssetMap.FinalizeAssetMap(new() { bundles = [new() { name = LevelBundles.Prerequisite, bytes = 1000 }] });
        _stage.Http.HoldBack();
        Root.LoadLevel("Level_Start_1");
        _stage.StepUntil(() => _stage.Http.Requests.Count > 0);

        // 0.425 is 42.5 percent. The curtain shows the whole percent only, 42, in Arabic digits
        // and after the sign.
        _stage.Http.Requests[0].Progress = 0.425f;
        _stage.Step();
        Assert.That((Root.curtain!.Progress.Text, Game.IsChangingScenes), Is.EqualTo(("% ٤٢", true)));

        _stage.Http.LetGo();
        _stage.StepUntil(static () => !Game.IsChangingScenes);
        Assert.That(Root.CurrentLevel?.ID, Is.EqualTo("Level_Start_1"));
    }

    [Test]
    [Expects("Level_Broken")]
    public void ALevelThatCannotBeBuiltLeadsBackToTheWorldMap()
    {
        // The entry holds nothing but its ID: enough for LoadLevel to find it, too little to build
        // a board.
        LevelDataManager.LevelData.Add("Level_Broken", new LevelData { LevelID = "Level_Broken" });
        Root.LoadLevel("Level_Broken");
        // Both values change inside LoadLevel itself, before any frame is stepped.
        Assert.That((Game.GameState, Game.IsChangingScenes), Is.EqualTo((GameStateID.LoadingLevel, true)));

        // The first frame reaches the scene in between, the second the level scene. There the
        // building fails, so CurrentLevel is null although the scene is Scene_Level.
        _stage.Step();
        Assert.That(Root.m_currentScene, Is.EqualTo(SceneID.SCENE_SWITCH));
        _stage.Step();
        Assert.That((Root.m_currentScene, Root.CurrentLevel), Is.EqualTo((SceneID.Scene_Level, (Level?)null)));
        Assert.That(_stage.Errors, Has.Some.StartsWith("Error when loading level: Level_Broken."));

        while (Root.m_currentScene != SceneID.Scene_WorldMap)
            _stage.Step();
        Assert.That(_stage.Scenes.Current, Is.EqualTo("Scene_WorldMap"));
    }

    /// <summary>As on Windows, where a backup keeps a file for more than the second for which the game waits.</summary>
    [TestCase("Level_Start_1", true, true)]
    [TestCase("Level_Broken", true, true)]
    [TestCase("Level_Broken", false, false)]
    [Expects("Level_Broken", "could not be read", "can't be loaded", "Error when loading level")]
    public void ABrokenLevelIsDeletedButNoneWhoseFileAnotherProgramHasOpen(string levelID, bool isOpenElsewhere, bool stays)
    {
        LevelDataManager.LevelData.Add("Level_Broken", new LevelData { LevelID = "Level_Broken" });
        // Stores the sound board of the running level under the tested name, so a save exists even
        // for the level that cannot be built.
        HWSaveLoad.SaveLevelData(Root.CurrentLevel!.GetSaveDataObject(), levelID);
        Root.Request_LoadWorldMap();
        _stage.StepUntil(static () => Game.InWorld && !Game.IsChangingScenes);
        // The file must be on disk before it is opened below, as FileMode.Open throws when there
        // is none.
        HWSaveLoad.SaveNow();

        var file = Path.Combine(DataFolder.Path, $"{levelID}.txt");
        // FileShare.None refuses other openings of the file while the stream lives. In the third
        // case the resource is null, which a using statement accepts and ignores.
        using (isOpenElsewhere ? new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None) : null)
        {
            Root.LoadLevel(levelID);
            _stage.StepUntil(static () => Game.InWorld && !Game.IsChangingScenes);
            // Saves while the stream is still open, so that a deletion due now meets the held file
            // and not a free one.
            HWSaveLoad.SaveNow();
        }

        Assert.That(HWSaveLoad.LoadLevelData(levelID), stays ? Is.Not.Null : Is.Null);
    }

    [Test]
    public void EveryTimeThatThePlayerLeavesALevelCountsOnce()
    {
        // Kept because LoadLevel replaces CurrentLevel, while the count to check belongs to the
        // level that was left.
        var level = Root.CurrentLevel!;
        _stage.Pause(true);
        _stage.Step();
        _stage.Pause(false);
        Assert.That(level.Data.TimesExitedWithoutEnd, Is.EqualTo(1));

        Root.LoadLevel("Level_Start_2");
        _stage.Pause(true); // while the scenes change there is no board that could be saved
        _stage.Step();
        // One exit for the first pause and one for LoadLevel make 2; a pause during the change
        // must not make it 3.
        Assert.That(level.Data.TimesExitedWithoutEnd, Is.EqualTo(2));

        _stage.Run(seconds: 0.2f);
        Assert.That((Game.GameState, Root.CurrentLevel!.ID), Is.EqualTo((GameStateID.InLevel, "Level_Start_2")));
    }

    [Test]
    public void ASecondClickDoesNotLeadElsewhere()
    {
        // The first request wins. The two after it come while the change is under way and are
        // dropped, and goal progress has to be allowed again at the end.
        Root.LoadLevel("Level_Start_2");
        Root.LoadLevel("Level_Start_3");
        Root.Request_LoadWorldMap();
        _stage.Run(seconds: 0.2f);

        Assert.That(Root.CurrentLevel!.ID, Is.EqualTo("Level_Start_2"));
        Assert.That(GoalManager.ProgressAllowed);
    }

    [Test]
    public void ALevelWhoseSaveIsToGoStartsAfresh()
    {
        var level = Root.CurrentLevel!;
        // Any count but 0 would do, to show that it is cleared. LoadLevel does that and lowers the
        // flag before a frame passes.
        level.Data.TimesExitedWithoutEnd = 3;
        Root.DeleteCurrentLevel = true;
        Root.LoadLevel(level.ID);
        Assert.That((level.Data.TimesExitedWithoutEnd, Root.DeleteCurrentLevel), Is.EqualTo((0, false)));
    }

    [Test]
    public void ALevelInWhichNobodyPlaysAllocatesNothing()
    {
        _stage.Run(seconds: 2); // lists have grown by then
        // The counter covers the current thread only, and it never falls when memory is collected,
        // so a single object made in that second fails the test.
        var before = GC.GetAllocatedBytesForCurrentThread();
        _stage.Run(seconds: 1);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    [Test]
    public void AnUnknownLevelIsReported()
    {
        // No frame is stepped: the report and the turn to the world map both happen within the
        // call.
        Root.LoadLevel("Level_Nowhere");
        Assert.That(_stage.Reported, Has.Some.EqualTo("There is no level \"Level_Nowhere\"."));
        Assert.That(Game.GameState, Is.EqualTo(GameStateID.LoadingWorldMap));
    }

    [Test]
    public void WithoutACampHomeIsTheWorldMapOrNowhere()
    {
        // An empty ID means that there is no camp to return to. Without the fallback the state
        // stays and a report is written; with it the world map begins to load.
        Root.m_mostRecentHomeID = "";
        var before = Game.GameState;
        Root.Request_LoadHome(fallbackToWorld: false);
        Assert.That(Game.GameState, Is.EqualTo(before));
        Assert.That(_stage.Reported, Has.Some.Contains("m_mostRecentHomeID is an empty string"));

        Root.Request_LoadHome(fallbackToWorld: true);
        Assert.That(Game.GameState, Is.EqualTo(GameStateID.LoadingWorldMap));
    }
}
