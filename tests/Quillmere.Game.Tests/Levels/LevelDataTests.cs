/*
 * Checks what is read from the level sheet and what is worked out from it: how levels are linked,
 * which present comes next, how many things may be taken home and which goals are open. Some tests
 * load the real sheet, others a cut-down one or a LevelData made by hand. Levels lie in the static
 * LevelDataManager.LevelData, so a test opens its stage first and then loads or adds what it
 * needs. Star totals are not kept up to date by themselves here: ReTallyNumStarsEarned is called
 * before they are read.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Tests.Levels;

public class LevelDataTests
{
    [Test]
    public void TheSheetTellsHowLevelsFollowEachOther()
    {
        using var stage = new GameStage();
        DefinitionCheck.Load(); // challenges name their rewards
        LevelDataManager.LoadLevelData();

        var levels = LevelDataManager.LevelData;
        // The order does not matter, but both sides must match: a level without a plan fails here,
        // and so does a plan whose level is gone from the sheet.
        Assert.That(levels.Values.Where(static level => level is { IsALevel: true, IsChallenge: false, IsEventLevel: false })
            .Select(static level => level.LevelID), Is.EquivalentTo(PlayedLevelTests.Levels), "each level needs a plan that wins it");
        Assert.That(levels["Level_Grasslands_2"]!.Children.Select(level => level.LevelID),
            Is.EqualTo(new[] { "Level_Grasslands_3", "Level_Home" }));
        Assert.That(levels["Level_Home"]!.Parents.Single(), Is.SameAs(levels["Level_Grasslands_2"]));
        Assert.That(levels["Level_Start_2"]!.TimeTarget_Great, Is.EqualTo(105));
        Assert.That((levels["Level_Home"]!.IsALevel, levels["Level_Home"]!.TimeTarget_Good, levels["Level_Home"]!.HasProgressRewards),
            Is.EqualTo((false, 0f, false)));
        Assert.That(LevelDataManager.GetLevelThatDestroysRivedirTowerOfTypeAtIndex("star", 2)!.LevelID, Is.EqualTo("Level_Grasslands_6"));
        // Asking past the last tower gives null and no exception.
        Assert.That(LevelDataManager.GetLevelThatDestroysRivedirTowerOfTypeAtIndex("star", 3), Is.Null);
        Assert.That(LevelDataManager.UnlockedRewardsYet(), Is.False);
        Assert.That(stage.Reported, Is.Empty);
    }

    [Test]
    public void ALevelIsReadOnceAndUnknownOnesAreReported()
    {
        using var stage = new GameStage(content: new ContentFolder(ContentFolder.Locate()));
        var sheet = stage.Content.Read(ContentKind.Sheets, LevelDataManager.k_DataResourceFileName)!.Split('\n');
        // Keeps the heading and the first level, then adds that level again with 9 as its version,
        // a row without an ID, and an empty line. Only the first row may count, so one level with
        // version 1 remains.
        stage.Content.Add(ContentKind.Sheets, LevelDataManager.k_DataResourceFileName,
            string.Join('\n', sheet[0], sheet[1], sheet[1].Replace("Level_Start_1,1", "Level_Start_1,9"),
                sheet[1].Replace("Level_Start_1,1", ",1"), ""));
        LevelDataManager.LoadLevelData();

        Assert.That(LevelDataManager.LevelData.Values.Single().MapVersion, Is.EqualTo(1));
        // The level unlocked next was cut from the sheet, which is worth a report; the repeated
        // and the nameless row are passed over in silence.
        Assert.That(stage.Reported.Single(),
            Is.EqualTo("Level Data for level Level_Start_1 specifies a Level Unlock that is not a valid ID: Level_Start_2"));
    }

    /// <summary>
    /// Three presents take turns, and each full round adds 10 to the wins they need. With 8
    /// collected, two rounds are over and the third present is due: 4 + 2 * 10 = 24. One win is
    /// already counted, so 23 are left.
    /// </summary>
    [TestCase(0, "Shy", 2)]
    [TestCase(1, "Bold", 3)]
    [TestCase(2, "Royal", 4)]
    [TestCase(3, "Shy", 12)]
    [TestCase(8, "Royal", 24)]
    public void PresentsComeRoundInTurnAndTakeMoreWinsEachRound(int collected, string present, int wins)
    {
        using var stage = new GameStage();
        (LevelData.k_levelProgressReward2, LevelData.k_levelProgressReward3, LevelData.k_winRequirementIncrement) = ("Bold", "Royal", 10);
        (LevelData.k_baseWinsToReward1, LevelData.k_baseWinsToReward2, LevelData.k_baseWinsToReward3) = (2, 3, 4);
        var level = new LevelData { LevelProgressReward1 = "Shy", NumProgressRewardsCollected = collected, TimesWonSinceLastReward = 1 };

        Assert.That((level.GetProgressRewardPrefabName(), level.GetWinsNeededForNextReward()), Is.EqualTo((present, wins - 1)));
    }

    [TestCase(0, 2)]
    [TestCase(1, 3)]
    [TestCase(199, 8)]
    [TestCase(300, 10)]
    public void StarsLetThePlayerTakeMoreHome(int stars, int rewards)
    {
        using var stage = new GameStage();
        // A single level carries the whole total, and it must be there before the tally, from
        // which the allowance is taken. Even no stars at all allow two things.
        LevelDataManager.LevelData.Add("Level", new LevelData { MaxStarsAchieved = stars });
        LevelDataManager.ReTallyNumStarsEarned();

        Assert.That((LevelDataManager.TotalStarsEarned, LevelDataManager.GetNumPickAndChooseRewardsAllowed()),
            Is.EqualTo((stars, rewards)));
    }

    [Test]
    public void TheFirstOpenGoalOfEachChainStandsForAStar()
    {
        using var stage = new GameStage();
        DefinitionCheck.Load(); // challenges name their rewards
        LevelDataManager.LoadLevelData();
        GoalManager.LoadGoals();
        var camp = LevelDataManager.LevelData[Globals.k_homeLevelID]!;

        camp.TryUpdateActiveGoalSetIfChainsExist();
        Assert.That(camp.ActiveStarGoals.Select(goal => goal.LocalID), Is.EqualTo(new[] { "A1", "B1", "C1" }));

        // Chain A is finished and drops out, and chain C moves on from its first goal to its
        // second, so two goals stay open.
        camp.GoalChainA!.ForEach(goal => goal.ForceComplete());
        camp.GoalChainC![0].ForceComplete();
        camp.TryUpdateActiveGoalSetIfChainsExist();
        Assert.That(camp.ActiveStarGoals.Select(goal => goal.LocalID), Is.EqualTo(new[] { "B1", "C2" }));
        // The 25 are the whole of chain A and the first goal of C, which makes A 24 goals long.
        // Quest numbers count from 1, so index 1 is number 2.
        Assert.That((camp.GoalsCompleteInAllChains, camp.MaxStars, camp.GoalChainC[1].ChainQuestNumber), Is.EqualTo((25, 72, 2)));

        // Makes the camp the current level of a running game, which has to happen before the tally
        // for its live goals to be found.
        new SceneObject("Game").Add<Game>().SetLevel(new Level { ID = camp.LevelID, Data = camp });
        LevelDataManager.ReTallyNumStarsEarned();
        Assert.That(LevelDataManager.TotalHomeStarsEarned, Is.EqualTo(25), "the live camp counts, not its save");
    }
}
