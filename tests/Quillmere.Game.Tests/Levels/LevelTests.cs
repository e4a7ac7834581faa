using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Tests.Levels;

public class LevelTests
{
    [Test]
    public void TheWinObjectWinsALevelAndOpensTheNext()
    {
        using var stage = new GameStage();
        Launch.Begin(stage, scene: null, language: null);
        stage.Run(seconds: 3);
        var level = Game.Instance!.CurrentLevel!;
        Assert.That((level.ID, level.m_state), Is.EqualTo(("Level_Start_1", LevelStateID.Playing)));

        DrawnObject.CreateInFreeCell("Beacon_2", null, shakeCameraVerticalImpact: false, allowLootOrb: false);
        stage.Run(seconds: 0.5f);
        Assert.That((level.m_state, level.LevelComplete), Is.EqualTo((LevelStateID.Complete, true)));

        stage.Run(seconds: 15);
        Assert.That(Game.Instance.CurrentLevel!.ID, Is.EqualTo("Level_Start_2"));
        Assert.That((level.Data.TimesWon, level.Data.BestTime), Is.EqualTo((1, level.PlayTime)));
        Assert.That(stage.Errors, Is.Empty);
    }
}
