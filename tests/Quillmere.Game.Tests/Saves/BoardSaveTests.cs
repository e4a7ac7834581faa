/*
 * Saves boards in the midst of merges, healing, flights and drags, opens a second BoardStage on
 * the save and checks that it comes to the right end. Maps are strings with one mark for each
 * cell, and positions are column and row. A first stage is closed before the second opens, for
 * boards and drawn objects are reached through static members. Other tests load a single record
 * with DrawnObject.LoadFromSave_Entity while a stage is open. Save passes the level through its
 * serialized bytes, so whatever the format leaves out is missing here as well.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Saves;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Saves;

/// <summary>Boards that are saved at the worst moment, or after the game has changed.</summary>
public class BoardSaveTests
{
    [Test]
    public void WheneverThePlayerQuitsAMergeIsEitherToComeOrDone()
    {
        const string Map = "s s . . s";
        var saves = new List<SaveData_Level>();
        using (var before = new BoardStage(Map))
        {
            // Moves the third piece next to the other two, which starts the merge that the saves
            // below are to catch.
            before.Drag(from: (4, 0), to: (2, 0));
            for (var frame = 0; frame < 90; frame++)
            {
                // Saving before each step gives one save for every frame, the first of them taken
                // before any step has run.
                saves.Add(Save(before));
                before.Step();
            }
        }

        var boards = saves.ConvertAll(static save =>
            string.Join(' ', save.m_drawnObjectsData!.Select(static saved => saved.m_prefabName)
                .Where(static name => name.StartsWith("Dreamflower", StringComparison.Ordinal))));
        // Distinct keeps the order of first appearance, so this allows three old pieces or one new
        // one. A save with neither, with both or with only some of the pieces would add another
        // entry and fail.
        Assert.That(boards.Distinct(), Is.EqualTo(new[] { "Dreamflower_1 Dreamflower_1 Dreamflower_1", "Dreamflower_2" }));

        // One before the first save that has the merged piece is the last that still has the
        // three. Opened again, they lie side by side and stay single.
        using var after = new BoardStage(Map, save: saves[boards.IndexOf("Dreamflower_2") - 1]);
        after.Run(seconds: 2);
        Assert.That(after.Map, Is.EqualTo("s s s . ."));
        Assert.That(after.Reported.Concat(after.Errors), Is.Empty);
    }

    [Test]
    public void SparksInTheAirFlyOn()
    {
        const string Map = "s s . . s . .";
        const string Land = ". . . . . 1 1";
        SaveData_Level save;
        using (var before = new BoardStage(Map, Land))
        {
            before.Drag(from: (4, 0), to: (2, 0));
            // Steps until the piece on the first cell is gone, which is when the merge has taken
            // place. The limit of 600 keeps a merge that never comes from hanging the test.
            for (var steps = 0; before.Map[0] == 's' && steps < 600; steps++)
                before.Step();
            save = Save(before);
            before.Run(seconds: 5);
            Assert.That(before.Map, Is.EqualTo(". . p . . . ."));
        }

        using var after = new BoardStage(Map, Land, save: save);
        // Both cells are still dead on opening, so the save was taken before any healing was
        // finished.
        Assert.That(after.Board.DeadCells, Has.Count.EqualTo(2));
        after.Run(seconds: 5);
        Assert.That(after.Map, Is.EqualTo(". . p . . . ."));
    }

    [Test]
    public void LandThatHasJustBeenHealedPassesItsLightOnAndBringsItsPoints()
    {
        const string Map = "p p . . p . . . . . . . . . . . .";
        const string Land = ". . . . . . 1 1 1 1 1 1 1 1 1 1 1";
        SaveData_Level save;
        (int DeadCells, int Points) atRest;
        using (var before = new BoardStage(Map, Land))
        {
            before.Drag(from: (4, 0), to: (2, 0));
            // Catches the short time in which a cell has had all the healing it needs but is still
            // listed as dead.
            before.RunUntil(() => before.Board.DeadCells.Exists(static cell => !cell.DeathComponent!.NeedsMoreHealing));
            save = Save(before);
            before.Run(seconds: 8);
            atRest = (before.Board.DeadCells.Count, before.Level.Points);
        }

        // Cells without death data count as 1, so this fails only if a cell is saved as dead with
        // a target below 1, that is, already healed.
        Assert.That(save.m_boardData!.m_cellsData.Select(static cell => cell.m_deathSaveData?.m_HP_Target ?? 1), Has.None.LessThan(1));
        using var after = new BoardStage(Map, Land, save: save);
        after.Run(seconds: 8);
        // Points from before the save and points from the reopened board must add up to those of
        // the game that was never interrupted. Points for healing under way are thus neither lost
        // nor given in both halves.
        Assert.That((after.Board.DeadCells.Count, save.m_currentPoints + after.Level.Points), Is.EqualTo(atRest));
    }

    [Test]
    public void HealedLandOfAnOlderSaveStillPassesItsLightOn()
    {
        using var stage = new BoardStage(". .", land: ". 5");
        var cell = stage.Board.GetCell(0, 0)!;
        // Such a record has a target below zero, which the test above no longer finds in new
        // saves. With -2 the cell must come to life and send out two life particles.
        stage.Board.AddDeathComponentToCell(cell)
            .InitFromSave(new SaveData_DeathComponent { m_deadLevel = 1, m_HP_Target = -2, m_maxHP = 1 }, cell.SceneObject);
        stage.Step();
        stage.Step(); // sparks are counted from their first frame on
        Assert.That((cell.Dead, DrawnObject.CategoryObjects[CategoryID.LifeParticles]!.Count), Is.EqualTo((false, 2)));
    }

    [Test]
    public void ACoinOnItsWayToTheStorageIsNotPaidTwice()
    {
        using var stage = new BoardStage("o . .");
        stage.AddHud();
        stage.Tap(stage.PixelOf((0, 0)));

        // The emblem is credited at the tap, while the coin is still flying. A coin that was saved
        // as well could be collected again after loading, so the save must not contain it.
        Assert.That(Currencies.GetCurrencyAmount(CurrencyID.Emblems), Is.EqualTo(1));
        Assert.That(DrawnObject.GetAllDrawnObjects().Single().IsFlyingToUI());
        Assert.That(Save(stage).m_drawnObjectsData, Is.Empty);
    }

    [Test]
    public void AKeyThatLayOnItsKeyholeWhenTheGameEndedOpensIt()
    {
        const string Map = "b . s b .";
        const string Fog = "~ ~ ~ ~ a";
        const string Keys = "a ~ ~ ~ ~";
        SaveData_Level save;
        using (var before = new BoardStage(Map, fog: Fog, keys: Keys))
        {
            // The finger is pressed and moved but never lifted, so the save finds the piece still
            // held over cell 0.
            before.Press(before.PixelOf((3, 0)));
            before.MoveFinger(before.PixelOf((1, 0)));
            before.MoveFinger(before.PixelOf((0, 0)));
            before.Run(seconds: 1);
            save = Save(before);
        }

        using var after = new BoardStage(Map, fog: Fog, keys: Keys, save: save);
        after.RunUntil(() => after.Board.GetCell(0, 0)!.IsUnlocked);
        // Of the two pieces marked b only one is left, and it stands on cell 0.
        Assert.That(after.Map, Is.EqualTo("b . s . ~"));
    }

    [Test]
    public void AThingKeepsWhatItHas()
    {
        const string Map = "T g c . e";
        SaveData_Level save;
        using (var before = new BoardStage(Map))
        {
            // One tap of two is used up, so a load that simply filled the taps again would show
            // below.
            before[0, 0]!.m_tapsLeft = 1;
            before[0, 0]!.m_tapRechargeTimer!.TimeTravelTo(12);
            before[1, 0]!.SetLabel("Bonus");
            before[1, 0]!.HP = 3;
            before[2, 0]!.CustomLootBundle.AddLoot("Dreamflower_1", 2);
            // This adds a record of one particular thing, not a name and a count as above. The two
            // kinds are kept apart, so they are checked apart, and the thing itself stays on the
            // map.
            before[2, 0]!.CustomLootBundle.AddLoot(before[4, 0]!.GetSaveDataObject());
            save = Save(before);
        }

        using var after = new BoardStage(Map, save: save);
        Assert.That((after.Map, after[0, 0]!.m_tapsLeft, after[0, 0]!.m_startingTaps), Is.EqualTo((Map, 1, 2)));
        // The tolerance leaves room for time that passes while the second stage is opened.
        Assert.That(after[0, 0]!.m_tapRechargeTimer!.TimeLeft, Is.EqualTo(12).Within(0.1));
        Assert.That((after[1, 0]!.ObjectLabel!.Text, after[1, 0]!.HP), Is.EqualTo(("Bonus", 3f)));
        Assert.That(after[2, 0]!.CustomLootBundle.GetLootListPrefabNames(), Is.EqualTo(new[] { "Dreamflower_1", "Dreamflower_1" }));
        Assert.That(after[2, 0]!.CustomLootBundle.InstanceLoot.Single().m_prefabName, Is.EqualTo("Dragon_Crimson_0"));
        Assert.That(after.Reported.Concat(after.Errors), Is.Empty);
    }

    [Test]
    [Expects("Gone_1")]
    public void AKindThatIsGoneLeavesAPlaceholderThatIsSavedAsWhatItWas()
    {
        SaveData_Level save;
        using (var before = new BoardStage("s . . ."))
            save = Save(before);
        // The only record gets a name that has no definition, and 7 harvest charges, so that more
        // than name and GUID has to survive the stay in the placeholder.
        var gone = save.m_drawnObjectsData!.Single();
        (gone.m_prefabName, gone.Definition) = ("Gone_1", null);
        (gone.m_exists_harvestCharges, gone.m_harvestChargesLeft) = (true, 7);

        using var after = new BoardStage("s . . .", save: save);
        Assert.That((after[0, 0]!.IsTemporary, after[0, 0]!.Definition.PrefabName), Is.EqualTo((true, "Temporary_Object_1x1")));
        var again = Save(after).m_drawnObjectsData!.Single();
        Assert.That((again.m_prefabName, again.m_guid, again.m_harvestChargesLeft), Is.EqualTo(("Gone_1", gone.m_guid, 7)));

        foreach (var width in new[] { 0, 9 }) // older files don't know the size, and for some there is no placeholder
        {
            gone.m_widthInTiles = width;
            var orb = DrawnObject.LoadFromSave_Entity(gone, droppedFromInstanceLoot: false);
            // With a width of 0 or 9 the record isn't dropped either: it comes back as loot inside
            // another object.
            Assert.That(orb!.CustomLootBundle.InstanceLoot, Is.EqualTo(new[] { gone }));
        }
    }

    [Test]
    [Expects("dupe GUID", "New GUID")]
    public void AThingOfAKindThatHasLearntToSpawnHasAllItsCharges()
    {
        using var stage = new BoardStage("g . .");
        // The bytes are taken before the definition learns to spawn, so they can't hold spawn
        // charges; the 3 must come from the new definition.
        var saved = SaveBytes.Of(stage[0, 0]!.GetSaveDataObject().Write);
        stage[0, 0]!.Definition.SpawnDefinition =
            new SpawnBehaviorDefinition(SheetRow.Of("Loot Spawn Nearby=Magic_Coin_1_Root; Loot Spawn Cycle Charges=3"));

        // The thing that was saved is still on the board, so loading its record meets the same
        // GUID again, hence the expected messages.
        var loaded = DrawnObject.LoadFromSave_Entity(new SaveData_DrawnObject(SaveBytes.Reader(saved)), droppedFromInstanceLoot: false)!;
        Assert.That(loaded.m_spawnChargesLeft, Is.EqualTo(3));
    }

    /// <summary>
    /// The same old name is translated only in the home level; elsewhere it is an unknown kind and
    /// becomes a placeholder of the record's size, 1x1.
    /// </summary>
    [TestCase(Globals.k_homeLevelID, "Magic_Coin_3_Root")]
    [TestCase("Level_Test", "Temporary_Object_1x1")]
    [Expects("Event_Pumpkin_2")]
    public void ThingsOfOldEventsGetNewNamesInTheCamp(string levelID, string loadedAs)
    {
        using var stage = new BoardStage(". . .", levelID: levelID);
        var saved = new SaveData_DrawnObject { m_prefabName = "Event_Pumpkin_2", m_widthInTiles = 1, m_heightInTiles = 1 };
        Assert.That(DrawnObject.LoadFromSave_Entity(saved, droppedFromInstanceLoot: false)!.Definition.PrefabName, Is.EqualTo(loadedAs));
    }

    /// <summary>By way of the file's bytes.</summary>
    private static SaveData_Level Save(BoardStage stage)
    {
        // The level is set to save and made ready before its data is asked for. The result is
        // built anew from bytes, so stepping the stage further can't change a save taken earlier.
        stage.Level.Data.Saves = true;
        stage.Level.GetReadyToBeSaved();
        return HWSaveLoad.Deserialize<SaveData_Level>(HWSaveLoad.Serialize(stage.Level.GetSaveDataObject())!);
    }
}
