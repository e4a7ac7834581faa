using NUnit.Framework;

namespace Quillmere.Tests.Levels;

public class PlayedLevelTests
{
    private const int Seeds = 3;

    [TestCase("Level_Start_1", "make p, make p, make 2")]
    [TestCase("Level_Start_2", "make p with d1 e1, make p with c5 d5, make b with e2 f2, make 2 with d3 d4, make 3 with f3 g3")]
    [TestCase("Level_Start_3", "five p, make b with f4, make 2 with f5 f6, five 3")]
    [TestCase("Level_Start_4", "tap x, make 2, make p with d1 e1, make p, make b with f3, tap x, tap x, make 3")]
    [TestCase("Level_Grasslands_1", "make d, make p, make p, make p, make b with f2, make b, make 2, make 3, make 3, make 4")]
    [TestCase("Level_Grasslands_2", "make p, make p, make p, make b, set b, make w with i4 j4, make 2, make 3, make 4")]
    public void ALevelIsWonWithAllStarsWhateverTheDiceSay(string levelID, string plan)
    {
        for (var seed = 1; seed <= Seeds; seed++)
        {
            using var stage = new LevelPlay(levelID, seed);
            stage.Play(plan);
            Assert.That(LevelPlay.Level.Data.ActiveStarGoals.FindAll(static goal => !goal.Complete), Is.Empty, $"seed {seed}:\n{LevelPlay.Map}");
            Assert.That((LevelPlay.HasWon, stage.Errors), Is.EqualTo((true, Array.Empty<string>())), $"seed {seed}:\n{LevelPlay.Map}");
        }
    }

    [TestCase("Level_Start_1")]
    [TestCase("Level_Start_2")]
    [TestCase("Level_Start_3")]
    [TestCase("Level_Start_4")]
    [TestCase("Level_Grasslands_1")]
    [TestCase("Level_Grasslands_2")]
    [TestCase("Level_Grasslands_3")]
    [TestCase("Level_Grasslands_5")]
    [TestCase("Level_Grasslands_6")]
    [TestCase("Level_Grasslands_7")]
    public void WhoeverMergesBlindlyWinsToo(string levelID)
    {
        for (var seed = 1; seed <= Seeds; seed++)
        {
            using var stage = new LevelPlay(levelID, seed);
            stage.PlayBlindly();
            Assert.That((LevelPlay.HasWon, stage.Errors), Is.EqualTo((true, Array.Empty<string>())), $"seed {seed}:\n{LevelPlay.Map}");
        }
    }

    [Test]
    public void TheFirstDragonEarnsAStarByItself()
    {
        using var stage = new LevelPlay("Level_Grasslands_1", seed: 1);
        stage.Play("make d");
        stage.Run(seconds: 120);
        Assert.That(LevelPlay.Level.Data.ActiveStarGoals[0].Complete, Is.True, LevelPlay.Map);
    }

    [Test]
    public void TheSameDiceEndTheSameWay()
    {
        Assert.That(Play(), Is.EqualTo(Play()));

        static (string Map, int Points, float Seconds) Play()
        {
            using var stage = new LevelPlay("Level_Start_4", seed: 7);
            stage.PlayBlindly();
            return (LevelPlay.Map, LevelPlay.Level.Points, LevelPlay.Level.PlayTime);
        }
    }
}
