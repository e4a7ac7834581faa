/*
 * Lets dragons harvest, build, carry, merge and travel between camp and levels. Hatch puts one on
 * the current board and lets half a second pass, so a BoardStage has to be open and older dragons
 * move on while a new one hatches. Orders come either from taps and drags at pixels or straight
 * from DroppedOnPotentialActionObject, and the outcome is read from the dragon's state, its target
 * and its remaining work. Dragons and their roster are held in static members, so a test that
 * needs two boards closes the first before it opens the second and hands over only bytes or the
 * roster.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class DragonTests
{
    /// <summary>
    /// The one plant stands at (1, 1), which the tests reach as stage[1, 1]. All other cells are
    /// free for dragons and for what they find.
    /// </summary>
    private const string Meadow = """
        . . . . .
        . p . . .
        . . . . .
        """;

    [Test]
    public void ADragonPicksAFlowerByItselfAndPutsDownWhatItFound()
    {
        using var stage = new BoardStage(Meadow);
        var dragon = Hatch(stage);
        // Counting starts here, before the dragon is given the time to find the flower.
        var harvests = CountActions(GameActionTypeID.HarvestFrom);

        stage.RunUntil(() => dragon.m_carryObject is not null, atMostSeconds: 25);
        var fruit = dragon.m_carryObject!;
        // As soon as the fruit is carried the flower has to be free again, or no other dragon
        // could use it.
        Assert.That((harvests(), fruit.State, stage[1, 1]!.HasUsers), Is.EqualTo((1, MatchStateID.BeingCarried, false)));

        stage.RunUntil(() => dragon.MonsterState == MonsterStateID.Idle);
        stage.Run(seconds: 2);
        // Being carried changes how the fruit is placed below the dragon; once put down, nothing
        // of that may remain.
        Assert.That((fruit.Idle(), fruit.AtOriginalLocalTransform), Is.EqualTo((true, true)));
        // Some finds need a cell and others float freely, and which one comes is not fixed. Only a
        // find that needs a cell has to have one.
        Assert.That(fruit.m_metaCell is not null || !fruit.RequiresCellPlacement, Is.True, stage.Map);
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void AFreeDragonIsAskedToBuildBeforeABusyOneAndASleeperNever()
    {
        using var stage = new BoardStage(". . . . .");
        var (older, newer) = (Hatch(stage), Hatch(stage));
        stage.RunUntil(() => older.IsFreeToBuild() && newer.IsFreeToBuild());
        // Both are free, and the one that hatched last is chosen.
        Assert.That(Monster.GetMostEligibleBuilder(), Is.SameAs(newer));

        newer.MonsterState = MonsterStateID.Harvest;
        Assert.That(Monster.GetMostEligibleBuilder(), Is.SameAs(older));

        older.MonsterState = MonsterStateID.Sleep;
        // Asking is not without effect: the chosen dragon is taken away from its harvest. The
        // tuple is evaluated from left to right, so its state is read after the question.
        Assert.That((Monster.GetMostEligibleBuilder(), newer.MonsterState), Is.EqualTo((newer, MonsterStateID.Idle)));

        newer.MonsterState = MonsterStateID.Relax;
        // The older one still sleeps and the newer one relaxes, and neither state lets a dragon be
        // asked.
        Assert.That(Monster.GetMostEligibleBuilder(), Is.Null);
    }

    [Test]
    public void ADragonHurriesToAFlowerThatIsTappedTwice()
    {
        using var stage = new BoardStage(Meadow);
        var dragon = Hatch(stage);
        // Far from the flower, so that being there after one second shows that it hurried.
        dragon.SetRootPosition(stage.Board.GetCell(4, 2)!.Center);
        var orders = CountActions(GameActionTypeID.DropDragonOn);

        var flower = stage.PixelOf((1, 1));
        stage.Tap(flower);
        // No time passes between the two taps, which makes them a double tap.
        stage.Tap(flower);
        // One order only, although there were two taps, and it is marked as the player's and not
        // as the dragon's own idea.
        Assert.That((orders(), dragon.MonsterState, dragon.m_actionTarget, dragon.AutonomyLevel),
            Is.EqualTo((1, MonsterStateID.Harvest, stage[1, 1], AutonomyLevelID.UserDirected)));

        stage.Run(seconds: 1);
        Assert.That(dragon.BeingSubState_UseObjectState, Is.EqualTo(BeingSubState_UseObjectStateID.UsingObject), "it is there already");
    }

    [Test]
    public void ADragonWorksWhereThePlayerDropsIt()
    {
        using var stage = new BoardStage(Meadow);
        var hud = stage.AddHud();
        var dragon = Hatch(stage);
        // A known place away from the flower. The step below lets the new position take effect
        // before its pixel is worked out.
        dragon.SetRootPosition(stage.Board.GetCell(3, 0)!.Center);
        stage.Step();

        var (from, to) = (CameraManager.Camera!.WorldToScreen(dragon.DrawnObjectPosition2D + new Vector2(0, 0.3f)), stage.PixelOf((1, 1)));
        stage.Press(from);
        // Ten small moves make a drag that passes over the cells between, as a finger would.
        for (var i = 1; i <= 10; i++)
            stage.MoveFinger(Vector2.Lerp(from, to, i / 10f));
        Assert.That(hud.DropTargetInfo, Has.Property("IsActiveInScene").True.And.Property("Layer").Zero,
            "the world shows what would happen");

        stage.Release(to);
        stage.Run(seconds: 0.5f);
        Assert.That(hud.DropTargetInfo!.Active, Is.False);

        Assert.That((dragon.MonsterState, dragon.m_actionTarget), Is.EqualTo((MonsterStateID.Harvest, stage[1, 1])));
    }

    [TestCase(false)]
    [TestCase(true, Description = "which the first of the two lets go")]
    public void ADoubleTapSendsADragonAlsoToWhatIsSelected(bool isSelected)
    {
        using var stage = new BoardStage(Meadow);
        Hatch(stage);
        var place = stage.PixelOf((1, 1));
        // A selected flower takes one more tap: the first selects it and is followed by a whole
        // second, too long for it to belong to the double tap. The two that remain come 0.2
        // seconds apart.
        for (var taps = isSelected ? 3 : 2; taps > 0; taps--)
        {
            stage.Tap(place);
            stage.Run(seconds: taps == 3 ? 1 : 0.2f);
        }

        Assert.That(LevelUtils.levelStats.orderCount, Is.EqualTo(1));
    }

    [TestCase(1, 0, true, Description = "beside")]
    [TestCase(1, 1, false, Description = "across a corner")]
    [TestCase(2, 0, false)]
    public void DragonsMergeAcrossTheEdgesOfTheCellsBelowThem(int right, int up, bool merges)
    {
        using var stage = new BoardStage(Meadow);
        // Two dragons share one spot and the third is moved by the given number of cells. It needs
        // both of the others to make three, so the answer depends only on its distance.
        var dragons = Array.ConvertAll(new[] { 0, 0, 1 }, away =>
        {
            var dragon = DrawnObject.Create("Dragon_Crimson_1_Root")!;
            dragon.SetRootPosition(Board.MapGridToWorld(1.5f + away * right, 1.5f + away * up));
            return dragon;
        });
        stage.Step();

        // Asked directly after a single step, before the dragons have strolled away from where
        // they were put.
        dragons[2].CheckForMatchPartners_OffGrid();

        Assert.That(dragons[2].EnoughMatchPartners(), Is.EqualTo(merges));
    }

    [Test]
    public void AFlowerInThePlayersHandIsNotHarvested()
    {
        using var stage = new BoardStage(Meadow);
        var dragon = Hatch(stage);
        stage.RunUntil(() => dragon.BeingSubState_UseObjectState == BeingSubState_UseObjectStateID.UsingObject);

        stage[1, 1]!.Select();
        stage.Step();

        // Selecting the flower ends the harvest at once: within one step the dragon is idle, its
        // bar is gone and the flower has no user.
        Assert.That((dragon.MonsterState, stage[1, 1]!.HasUsers, dragon.HasProgressMeter), Is.EqualTo((MonsterStateID.Idle, false, false)));
    }

    [TestCase("Build_Site_1x1")]
    [TestCase("Monument_1")]
    public void ADragonPaysForNoWorkAtWhatThePlayerHasSelected(string kind)
    {
        using var stage = new BoardStage(Meadow, levelID: Globals.k_homeLevelID);
        var dragon = Hatch(stage);
        var site = DrawnObject.CreateInFreeCell(kind, null, shakeCameraVerticalImpact: false, allowLootOrb: false)!;
        // Only the building site has a Constructible; the monument is worked on without one, and
        // the call is then left out.
        site.Constructible?.Init(new BuildMenu_ItemDefinition { BuildTime_Mins = 1 });
        stage.Run(seconds: 1);
        var capacity = dragon.m_workCapacityLeft;

        site.Select();
        dragon.DroppedOnPotentialActionObject(site, showFeedbackTextIfAvailable: false);
        stage.RunUntil(() => dragon.MonsterState == MonsterStateID.Idle);
        // The order comes to nothing while the site is selected: no work is taken from the dragon
        // and no place at the site stays occupied.
        Assert.That((dragon.m_workCapacityLeft, site.HasUsers), Is.EqualTo((capacity, false)));

        site.Deselect(moveCenterForce: true);
        dragon.DroppedOnPotentialActionObject(site, showFeedbackTextIfAvailable: false);
        // The same order after letting go does cost work, which shows that only the selection had
        // stood in the way.
        stage.RunUntil(() => dragon.m_workCapacityLeft < capacity);
    }

    [TestCase(false, 1)]
    [TestCase(true, 0)]
    public void ADragonNeverTakesAlongWhatItCarries(bool isBoardFull, int coins)
    {
        using var stage = new BoardStage("""
            . . .
            . . .
            """);
        var dragon = Hatch(stage);
        dragon.CarryAndDrop(DrawnObject.Create("Dreamflower_1")!);
        stage.Step();
        // Fills the board with stones until the fruit would find no cell, leaving nowhere to put
        // it down.
        while (isBoardFull && !stage.Board.BoardTooFullFor("Dreamflower_1"))
            DrawnObject.CreateInFreeCell("Stone_1_Root", null, shakeCameraVerticalImpact: false, allowLootOrb: false);

        dragon.DestroyDrawnObject(DeathReasonID.PurposeFulfilled);
        stage.Run(seconds: 2);

        // Free board: one fruit and no orb. Full board: no fruit and one orb around it. Either way
        // exactly one thing remains of what was carried.
        Assert.That(Count("Dreamflower_1"), Is.EqualTo(coins));
        Assert.That(Count("Loot_Orb_1_Root"), Is.EqualTo(1 - coins), "on a full board it is wrapped up");
        Assert.That((Monster.NumMonsters, stage.Reported.Concat(stage.Errors).Count()), Is.EqualTo((0, 0)));

        static int Count(string name) => DrawnObject.GetObjectCountOfType(MatchObjectDefinition.Definitions[name]!);
    }

    [Test]
    [Expects("level that does not save")]
    public void ASavedDragonStillCarriesItsFruit()
    {
        byte[] bytes;
        // The braces close the first stage before the second opens. Only the bytes outlive it, so
        // what is found later must have come from the save.
        using (var stage = new BoardStage(Meadow))
        {
            var dragon = Hatch(stage);
            dragon.CarryAndDrop(DrawnObject.Create("Dreamflower_1")!);
            stage.Step();
            // Listed by itself as well, the fruit would be there twice after loading.
            Assert.That(DrawnObject.GetSaveList(), Is.EquivalentTo(new[] { dragon, stage[1, 1] }), "the fruit is in the dragon's record");
            bytes = HWSaveLoad.Serialize(stage.Level.GetSaveDataObject())!;
        }

        using var later = new BoardStage(Meadow, save: HWSaveLoad.Deserialize<SaveData_Level>(bytes));
        var loaded = Monster.Monsters.Single();
        // The dragon does not go back to idling with full claws: it loads in the state of putting
        // the fruit down.
        Assert.That((loaded.IsActive, loaded.MonsterState, loaded.m_carryObject?.Definition.PrefabName),
            Is.EqualTo((true, MonsterStateID.DropItem, "Dreamflower_1")));

        later.RunUntil(() => loaded.m_carryObject is null);
        // The meadow has no s of its own, so this is the fruit that was put down.
        Assert.That(later.Map, Does.Contain("s"));
        Assert.That(later.Reported.Concat(later.Errors), Is.Empty);
    }

    [Test]
    [Expects("level that does not save")]
    public void ADragonThatWasSavedWhileSelectedComesBackWithoutItsName()
    {
        byte[] bytes;
        using (var stage = new BoardStage(Meadow))
        {
            Hatch(stage).SetLabel("Pretzel"); // as while it is selected
            // Saved with the label still on, which must not stay on a dragon that nobody has
            // selected after loading.
            bytes = HWSaveLoad.Serialize(stage.Level.GetSaveDataObject())!;
        }

        using var later = new BoardStage(Meadow, save: HWSaveLoad.Deserialize<SaveData_Level>(bytes));
        later.Step();
        Assert.That(Monster.Monsters.Single().HasLabel, Is.False);
    }

    [Test]
    public void DragonsOfACampAreSavedWithThePlayer()
    {
        using var stage = new BoardStage(Meadow, levelID: Globals.k_homeLevelID);
        var first = Hatch(stage);
        var second = Hatch(stage);
        // The first dragon of a camp starts with 18 points of work although its kind has 10.
        Assert.That((first.m_workCapacityLeft, first.MonsterDef.WorkCapacity), Is.EqualTo((18, 10)), "the first ones have more to give");
        // In the camp the roster keeps the dragons. The level's own list has to leave them out, or
        // each would be stored in two places.
        Assert.That(DrawnObject.GetSaveList(), Has.None.InstanceOf<Monster>());

        second.DestroyDrawnObject(DeathReasonID.SlaveMatched);
        // The roster is brought up to date from the board here. The merged dragon is gone from
        // there, so only the first may remain after writing and reading.
        OwnedMonsterManager.UpdateAllOwnedMonsterDataFromCurrentLevel();
        var roster = HWSaveLoad.Deserialize<SaveData_OwnedMonsters>(HWSaveLoad.Serialize(OwnedMonsterManager.GetSaveData())!);
        Assert.That(roster.OwnedMonsters.Keys, Is.EqualTo(new[] { first.m_guid }));

        // Goes through the exported form as well, which has to keep the dragon's own record and
        // that it is at home.
        var copy = new SaveData_OwnedMonsters(roster.Export());
        Assert.That(copy.OwnedMonsters[first.m_guid]!.m_monsterData, Is.Not.Null.And.Property("IsAtHome").True);
    }

    [Test]
    public void ADragonOfACampIsAGuestInLevels()
    {
        var camp = new BoardStage(Meadow, levelID: Globals.k_homeLevelID);
        var guid = Hatch(camp).m_guid;
        var roster = OwnedMonsterManager.GetSaveData()!;
        // Closed by hand, since the level below may open only after the camp is gone. The dragon's
        // id and the roster are fetched before that.
        camp.Dispose();

        using var stage = new BoardStage(Meadow);
        OwnedMonsterManager.Init(roster);
        // The only dragon is not a defender, so asking for that type finds nobody, while RANDOM
        // takes any type.
        Assert.That(OwnedMonsterManager.GetMonsterOfTypeFromHomeArea(MonsterTypeID.Defender, allowCarrying: false), Is.Null);
        var record = OwnedMonsterManager.GetMonsterOfTypeFromHomeArea(MonsterTypeID.RANDOM, allowCarrying: false);
        var guest = (Monster)DrawnObject.LoadFromSave_Entity(record, droppedFromInstanceLoot: false)!;
        // The guest is the same dragon by its id, but marked as summoned, and it cannot be claimed
        // for a match.
        Assert.That((guest.m_guid, guest.Summoned, guest.TryClaimForMatch(stage[1, 1]!)), Is.EqualTo((guid, true, false)));
        Assert.That(OwnedMonsterManager.GetMonstersWithCurrentLevel(stage.Level.ID), Has.Count.EqualTo(1));
        Assert.That(OwnedMonsterManager.GetMonsterOfTypeFromHomeArea(MonsterTypeID.RANDOM, allowCarrying: false), Is.Null,
            "it is here already");
    }

    [Test]
    public void TiredDragonsObeyOnlyOutsideOfCamps()
    {
        foreach (var (level, expected) in new[] { (Globals.k_homeLevelID, MonsterStateID.Idle), ("Level_Test", MonsterStateID.Harvest) })
        {
            // Closed at the end of each round, so camp and level never exist side by side.
            using var stage = new BoardStage(Meadow, levelID: level);
            var dragon = Hatch(stage);
            // No work left is what makes a dragon tired. In the camp it then refuses the order, in
            // a level it harvests all the same.
            dragon.m_workCapacityLeft = 0;
            dragon.DroppedOnPotentialActionObject(stage[1, 1]!, showFeedbackTextIfAvailable: true);
            Assert.That(dragon.MonsterState, Is.EqualTo(expected), level);
        }
    }

    [Test]
    public void DragonsThatStrollOrWaitAllocateNothing()
    {
        using var stage = new BoardStage("""
            . . . . . .
            . . . . . .
            . . . . . .
            """);
        for (var i = 0; i < 10; i++)
            Hatch(stage);
        // Thirty seconds let everything that is allocated once, such as lists that still grow,
        // happen before the measuring starts. The board has no plants, so the ten dragons can only
        // stroll or wait.
        stage.Run(seconds: 30);

        // Counts the bytes of this thread only, so work on other threads does not disturb the
        // result.
        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Run(seconds: 10);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private static Monster Hatch(BoardStage stage)
    {
        var dragon = (Monster)DrawnObject.CreateInFreeCell("Dragon_Crimson_1_Root", null, shakeCameraVerticalImpact: false,
            allowLootOrb: false)!;
        // Gives the new dragon time to arrive and become idle before a test orders it about.
        stage.Run(seconds: 0.5f);
        return dragon;
    }

    private static Func<int> CountActions(GameActionTypeID wanted)
    {
        var count = 0;
        // The handler and the returned function share the same count, so each call of the function
        // gives the number up to that moment. Actions before this line are not included, which is
        // why the tests call it before they let anything happen.
        GameActionHandler.OnAction += (id, _) => count += id == wanted ? 1 : 0;
        return () => count;
    }
}
