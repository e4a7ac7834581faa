using NUnit.Framework;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Tests.Flow;

public class SceneTests
{
    private GameStage _stage = null!;

    private static Game Root => Game.Instance!;

    [SetUp]
    public void Load()
    {
        _stage = new GameStage();
        Launch.Begin(_stage, scene: null, language: null);
        _stage.Run(seconds: 2);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void ALevelThatCannotBeBuiltLeadsBackToTheWorldMap()
    {
        LevelDataManager.LevelData.Add("Level_Broken", new LevelData { LevelID = "Level_Broken" });
        Root.LoadLevel("Level_Broken");
        Assert.That((Game.GameState, Game.IsChangingScenes), Is.EqualTo((GameStateID.LoadingLevel, true)));

        _stage.Step();
        Assert.That(Root.m_currentScene, Is.EqualTo(SceneID.SCENE_SWITCH));
        _stage.Step();
        Assert.That((Root.m_currentScene, Root.CurrentLevel), Is.EqualTo((SceneID.Scene_Level, (Level?)null)));
        Assert.That(_stage.Errors, Has.Some.StartsWith("Error when loading level: Level_Broken."));

        _stage.Run(seconds: 0.1f);
        Assert.That(Root.m_previousScene, Is.EqualTo(SceneID.Scene_Level).Or.EqualTo(SceneID.Scene_WorldMap));
        Assert.That(_stage.Scenes.Current, Is.Not.EqualTo(GameLoader.SceneName));
    }

    [Test]
    public void AnUnknownLevelIsReported()
    {
        Root.LoadLevel("Level_Nowhere");
        Assert.That(_stage.Reported, Has.Some.EqualTo("There is no level \"Level_Nowhere\"."));
        Assert.That(Game.GameState, Is.EqualTo(GameStateID.LoadingWorldMap));
    }

    [Test]
    public void WithoutACampHomeIsTheWorldMapOrNowhere()
    {
        Root.m_mostRecentHomeID = "";
        var before = Game.GameState;
        Root.Request_LoadHome(fallbackToWorld: false);
        Assert.That(Game.GameState, Is.EqualTo(before));
        Assert.That(_stage.Reported, Has.Some.Contains("m_mostRecentHomeID is an empty string"));

        Root.Request_LoadHome(fallbackToWorld: true);
        Assert.That(Game.GameState, Is.EqualTo(GameStateID.LoadingWorldMap));
    }
}
