/*
 * Checks the teaching aids of the early levels against the real game data. One test enters a
 * level, puts the merge lesson into the scene and compares the move its hand shows with what the
 * merge rules offer on the same board. The other takes the first page of twelve start tips and
 * holds it against the goal that the level itself declares.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Tests.Interface;

public class LessonTests
{
    [TestCase("Level_Start_1", 2, false, 3.5f)]
    [TestCase("Level_Start_2", 2, true, 2)]
    [TestCase("Level_Start_3", 4, false, 2)]
    public void TheHandShowsTheMergeThatTheLevelTeaches(string levelID, int partners, bool wakesSleepers, float leastWay)
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.Enter(levelID);
        var lesson = Globals.CreateFromPrefabAt("MergeLesson", new Vector3(3, 4, 0))!.Get<MergeLesson>()!; // as a cinematic does
        stage.Run(0.1f);
        var (from, to) = (CellUnder(lesson.hand.SceneObject), CellUnder(lesson.target));

        // Single fails when the hand points at a cell that is no merge spot for this occupant, and
        // also when the cell is listed twice.
        var shown = MergeSpot.AllFor(from.Occupant!).Single(spot => spot.Cell == to);
        Assert.That((shown.Partners, shown.WakesSleepers), Is.EqualTo((partners, wakesSleepers)));
        Assert.That(Vector2.Distance(from.Center, to.Center), Is.GreaterThan(leastWay));

        static Cell CellUnder(SceneObject thing) => Board.Instance.GetCell(thing.Position.X, thing.Position.Y)!;
    }

    [Test]
    public void EveryTipOfTheFirstChapterBeginsWithWhatWinsItsLevel()
    {
        using var stage = new ScreenStage(Place.Camp);
        // The middle part of the ID is the chapter: Level_Start_1 gives Start.
        var levels = LevelDataManager.LevelData.Values.Where(static level =>
            level.LevelID.Split('_')[1] is "Start" or "Grasslands").ToList();
        Assert.That(levels, Has.Count.EqualTo(12));
        foreach (var level in levels)
        {
            var page = TomeTip.Tips[level.LevelStartTipID]!.Steps![0];
            Assert.That(page.FocalObjectPrefab, Is.EqualTo(level.LevelCompletion_PrefabName), level.LevelID);
            Assert.That(page.Text, Does.Match($@"^Make \w+ {MatchObjectDefinition.Definitions[page.FocalObjectPrefab]!.Name}s? to win"));
        }
    }
}
