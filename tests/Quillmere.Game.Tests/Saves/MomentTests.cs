/*
 * Breaks the game off at awkward moments and checks that nothing is lost, doubled or half done
 * afterwards. Typically a test brings a ScreenStage to such a moment and goes on in one of three
 * ways: a DiskImage taken while the first stage still runs is opened as a second one, as after a
 * kill; Restart or ComeBackAfter opens the game again; or the player changes scenes.
 * HWFileHandler.Changing receives the path of a file about to change, which lets a test refuse,
 * delay or observe the write. Count and Belongings measure what the player has before and after.
 */
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Social;
using Quillmere.Tests.RandomPlay;
using Quillmere.Tests.Social;

namespace Quillmere.Tests.Saves;

/// <summary>What belongs together, and is apart for a moment in which the player leaves.</summary>
public class MomentTests
{
    private static Level Level => Game.Instance!.CurrentLevel!;

    private static Component_ObjectInfoBar Bar => InLevel_UIEventHandler.Instance.ObjectInfoBar;

    /// <summary>
    /// Pairs of actions for WhatEndsWhileTheCloudsCloseIsNeitherPaidNorCounted. The first runs
    /// before the belongings are noted, the second after it, and the second must leave the game
    /// changing scenes.
    /// </summary>
    private static IEnumerable<TestCaseData> LastMoments
    {
        get
        {
            // Here and for the dovecote the action is already under way when the player asks for
            // the map, so its end falls into the time of the closing clouds.
            yield return Case("a gift reaches Rivu", static stage =>
            {
                stage.CallRivu(wanted: 2, inCamp: 2);
                Collecting.Quests.CollectAvailableItemsFromCamp();
                stage.Run(seconds: 0.9f);
            }, static _ => Game.Instance!.Request_LoadWorldMap());
            yield return Case("a dovecote grows", static stage =>
            {
                stage.Put("Dovecote_1").Get<DirectUpgradeObject>()!.OnUpgradeClicked();
                stage.Settle();
                stage.Tap(stage.Widget("Confirm"));
                stage.Run(seconds: 0.1f);
            }, static _ => Game.Instance!.Request_LoadWorldMap());
            yield return Case("a ware is bought as the shop gets new ones", static stage =>
            {
                stage.CallRivu(wanted: 2, inCamp: 0);
                stage.Tap("UberShopButton");
                stage.Tap("RivuTab");
            }, static stage =>
            {
                // Nobody asks for the map in this case: reaching the refresh time makes the game
                // change scenes, and the purchase is tapped only once that has begun.
                stage.Clock.SetUtcNow(Collecting.Quests.GetNextRefreshTime());
                stage.WaitUntil(static () => Game.IsChangingScenes);
                stage.Tap(Component_View_TimedShopMenu.View_MenuItems[0].Buy);
            });
            // In this case and the next two the request to leave comes first and the click follows
            // at once, so the click reaches a game that is already changing scenes.
            yield return Case("a goal is skipped", static _ => InLevel_UIEventHandler.Instance.ShowGoalInfoPanel(0), static stage =>
            {
                Game.Instance!.Request_LoadWorldMap();
                stage.Tap(stage.Widget("SkipQuestPanel/Skip"));
            });
            yield return Case("a thing is sold", static stage => Bar.ShowFor(stage.Put("Dreamflower_2")), static _ =>
            {
                Game.Instance!.Request_LoadWorldMap();
                Bar.TrashSellButtonClicked();
            });
            yield return Case("gems are collected", static stage => Bar.ShowFor(stage.Put("Premium_2_Root")), static _ =>
            {
                Game.Instance!.Request_LoadWorldMap();
                Bar.TryTriggerObjectAction();
            });

            // Two delegates would give the cases no readable names, so each gets its own text for
            // the test report.
            static TestCaseData Case(string name, Action<ScreenStage> begin, Action<ScreenStage> leave) =>
                new TestCaseData(begin, leave).SetArgDisplayNames(name);
        }
    }

    [Test]
    public void WhatIsMadeInTheFrameOfASaveCountsInAllOfIt()
    {
        using var stage = new ScreenStage();
        stage.Enter("Level_Start_1");
        DrawnObject.CreateInFreeCell("Beacon_2", null, shakeCameraVerticalImpact: false, allowLootOrb: false); // wins it
        // No step lies between the win and the save, so the save itself has to take the win into
        // account. Both results must agree: the stats count one win, and no unfinished level
        // remains beside them.
        HWSaveLoad.SaveNow();

        Assert.That(HWSaveLoad.LoadLevelStats("Level_Start_1")!.m_timesWon, Is.EqualTo(1));
        Assert.That(HWSaveLoad.LoadLevelData("Level_Start_1"), Is.Null);
    }

    [Test]
    public void AWinIsThePlayersFromItsFirstSecondOn()
    {
        // Declared outside the block because the first stage is disposed before the second one
        // opens, and only these two values pass from one to the other.
        DiskImage disk;
        string level;
        using (var before = new ScreenStage())
        {
            Preferences.Current = HWSaveLoad.OpenPreferences();
            before.EnterLevelWithHamper();
            (level, Level.Data.MaxFreeLoot) = (Level.ID, -1);
            // With the active goals complete, the record can be compared with MaxStars after the
            // next start.
            foreach (var goal in Level.Data.ActiveStarGoals)
                goal.m_completed = true;
            Board.Instance.DeadCells[0].DeathComponent!.HitByInfiniteHeal(); // other saves would wait until it wakes
            Game.Instance!.LevelCompleted();
            before.Run(seconds: 0.2f);
            // Waits for the writer and takes the image while the stage is still open, so nothing
            // that disposing it may save gets in. The image shows the disk 0.2 seconds after the
            // win.
            HWSaveLoad.FinishWriting();
            disk = DiskImage.Take();
        }

        using var stage = disk.Open();
        Preferences.Current = HWSaveLoad.OpenPreferences();
        stage.Begin();

        // The win has to be whole: one win with every star, no level left to resume, the chest in
        // its slot and the loot waiting to be brought home. If only some of these were saved, the
        // player would lose a reward or could win twice.
        var record = LevelDataManager.LevelData[level]!;
        Assert.That((Game.InWorld, record.TimesWon, record.MaxStarsAchieved, HWSaveLoad.LoadLevelData(level)),
            Is.EqualTo((true, 1, record.MaxStars, (SaveData_Level?)null)));
        Assert.That(VictoryChestManager.NumberOfOccupiedSlots(), Is.EqualTo(1));
        Assert.That(HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData, Is.Not.Empty);
    }

    /// <summary>Killed as soon as the journal was whole, and on a disk that has no room for the preferences at the next start either.</summary>
    [Test]
    [Expects("preferences could not be written")]
    public void GemsAndTheNoteThatTheyWereGivenReachTheDiskTogether([Values] bool isDiskStillFull)
    {
        DiskImage? disk = null;
        int gems;
        using (new ScreenStage())
        {
            Preferences.Current = HWSaveLoad.OpenPreferences();
            HWSaveLoad.SaveNow();
            // C# evaluates the operands from left to right, so Premium is read after the credit
            // has been made.
            gems = Currencies.Credit(CurrencyID.Premium, 5) + Currencies.Premium;
            Preferences.Current.SetInt("given", 1);
            // Paths with "journal" in them leave disk null; the first other path takes the image,
            // and ??= keeps that one through later calls. The image therefore has the finished
            // journal but none of the files that the journal stands for.
            HWFileHandler.Changing = path => disk ??= path.Contains("journal", StringComparison.Ordinal) ? null : DiskImage.Take();
            HWSaveLoad.SaveNow();
        }

        using var stage = disk!.Open();
        var inTheWay = Path.Combine(DataFolder.Path, Preferences.FileName + ".new");
        if (isDiskStillFull)
        {
            // A folder with the name of the temporary file keeps the preferences from being
            // written. This adds a start in between that cannot finish the job, after which the
            // journal must still serve the next one.
            Directory.CreateDirectory(inTheWay);
            Preferences.Current = HWSaveLoad.OpenPreferences();
            stage.Begin();
            stage.Restart();
            Directory.Delete(inTheWay);
        }

        // The preferences are opened again after that start, so that the value comes from the disk
        // and not from an object still in memory.
        Preferences.Current = HWSaveLoad.OpenPreferences();
        stage.Begin();
        Assert.That((Currencies.Premium, Preferences.Current.GetInt("given")), Is.EqualTo((gems, 1)));
    }

    /// <summary>On Windows, where a virus scanner opens each file that was just written, and nobody else may change it meanwhile.</summary>
    [TestCase("It is being used by another process.", 0x80070020)]
    [TestCase("The deleted file still has this name.", 0x800700B7)]
    [TestCase("The file is in the process of being deleted.", 0x8007012F)]
    public void WhatAnotherProgramHasOpenForAMomentIsSavedAllTheSame(string reason, uint code)
    {
        // Holds the paths refused so far. Add returns true only for a new path, so the first try
        // on each file throws and the second goes through.
        var refused = new HashSet<string>();
        using var stage = new ScreenStage();
        HWFileHandler.Changing = path =>
        {
            if (refused.Add(path))
                throw new IOException(reason, unchecked((int)code));
        };
        Possessions.BuyReward(gems: 10); // saved beside the frames
        stage.Settle();
        HWSaveLoad.FinishWriting();
        // Forgetting the paths makes each file fail once more, this time in the save made on
        // closing. The count checked below therefore covers only this second round.
        refused.Clear();
        Possessions.BuyReward(gems: 10); // saved as the game is closed
        stage.Restart();

        Assert.That(refused, Has.Count.GreaterThan(4));
        // Two purchases at 10 gems each leave 180 and two rewards; a purchase lost on either way
        // of saving would show here as 190 and one.
        Assert.That(Possessions.Find(stage), Is.EqualTo(new Possessions(Gems: 180, Rewards: 2)));
    }

    [Test]
    public void NoFrameWaitsForASaveThatIsStillBeingWritten()
    {
        // Both events are declared before the stage and so disposed after it, because the hook may
        // still use them while the stage closes.
        using var isWriting = new ManualResetEventSlim();
        using var isPlayedOn = new ManualResetEventSlim();
        var hasWaited = false;
        using var stage = new ScreenStage();
        HWFileHandler.Changing = _ =>
        {
            isWriting.Set();
            // Holds the writer until the frames below have been played. If one of them waited for
            // the writer, isPlayedOn could not be set, the ten seconds would run out and hasWaited
            // would become true; after that the writer is held no more.
            hasWaited = hasWaited || !isPlayedOn.Wait(TimeSpan.FromSeconds(10));
        };
        Possessions.BuyReward(gems: 10);
        stage.Step();
        // Makes sure that the writer is really inside the hook, as otherwise the calls below might
        // run before any writing had begun.
        isWriting.Wait();
        // While the first save is stuck, another purchase, a single file, a deletion and a reading
        // of all files are asked for. None of them may block the game.
        Possessions.BuyReward(gems: 10);
        HWSaveLoad.SaveDragonBook(new SaveData_DragonBook());
        HWSaveLoad.ClearLevelData(ScreenStage.SomeLevel);
        var upload = HWSaveLoad.ReadAllFiles(saveEssentials: true);
        stage.Settle();
        isPlayedOn.Set();
        HWSaveLoad.FinishWriting();
        stage.Restart();

        Assert.That((hasWaited, upload.IsCompletedSuccessfully), Is.EqualTo((false, true)));
        Assert.That(Possessions.Find(stage), Is.EqualTo(new Possessions(Gems: 180, Rewards: 2)));
    }

    /// <summary>The next start takes it from there, so nobody has to hear of a full disk.</summary>
    [Test]
    [Expects("could not be", "operation failed")]
    public void WhatOnlyTheJournalHoldsIsSaved()
    {
        DiskImage disk;
        using (var before = new ScreenStage())
        {
            // Every file except the journal refuses to be written, yet SaveNow reports success,
            // because the journal alone is enough for the next start to restore the purchase.
            HWFileHandler.Changing = static path =>
            {
                if (!path.Contains("journal", StringComparison.Ordinal))
                    throw new IOException("Somebody keeps it.");
            };
            Possessions.BuyReward(gems: 10);
            Assert.That(HWSaveLoad.SaveNow());
            disk = DiskImage.Take();
        }

        using var stage = disk.Open();
        Assert.That(Possessions.Find(stage), Is.EqualTo(new Possessions(Gems: 190, Rewards: 1)));
    }

    [Test]
    [Expects("may not be saved as it is")]
    public void ADragonThatCannotBeSavedStopsNothingElse()
    {
        using var stage = new ScreenStage(Place.Camp);
        Currencies.Credit(CurrencyID.Premium, 7);
        // A null in the list makes the saving of the dragons fail. It is taken out right after the
        // save, so that closing the stage does not meet it again.
        Monster.Monsters.Add(null!);
        HWSaveLoad.SaveNow();
        Monster.Monsters.Remove(null!);

        // The player's gems are kept in another record, which has to be written although the
        // dragons could not be.
        Assert.That(HWSaveLoad.LoadPlayerData()!.m_premium, Is.EqualTo(Currencies.Premium));
    }

    [TestCase(0.5f)]
    [TestCase(4)]
    public void AGuestIsAtHomeHoweverSoonAfterTheWinThePlayerLeaves(float seconds)
    {
        using var stage = new ScreenStage(Place.Camp);
        var dragon = stage.Put(Camping.Dragon).GUID;
        stage.Enter("Level_Start_1");
        CallGuest(stage);
        // Confirms that the guest has arrived; otherwise the check at the end would pass for a
        // dragon that had never left the camp.
        Assert.That(Monster.Monsters.ConvertAll(static guest => guest.GUID), Is.EqualTo([dragon]));

        Game.Instance!.LevelCompleted();
        stage.Run(seconds);
        stage.ComeBackAfter(TimeSpan.Zero);

        // One GUID exactly: an empty list would mean that the dragon was lost with the level, and
        // two entries that it was kept both as a guest and at home.
        Assert.That(Monster.Monsters.ConvertAll(static guest => guest.GUID), Is.EqualTo([dragon]));
    }

    [Test]
    public void AGuestWhoComesWhileTheOthersGoHomeIsNotLostWithTheLevel()
    {
        using var stage = new ScreenStage(Place.Camp);
        ulong[] dragons = [stage.Put(Camping.Dragon).GUID, stage.Put(Camping.Dragon).GUID];
        stage.Enter("Level_Start_1");
        CallGuest(stage);

        // Starts the way home for the first guest. The second is called one step later, after the
        // level has begun to reset, and must not be forgotten.
        Level.SetState(LevelStateID.Resetting);
        stage.Step();
        CallGuest(stage);
        Assert.That(Monster.Monsters.ConvertAll(static guest => guest.GUID), Is.EquivalentTo(dragons));
        stage.WaitUntil(static () => Game.InWorld && !Game.IsChangingScenes);
        stage.Go(Place.Camp);

        Assert.That(Monster.Monsters.ConvertAll(static dragon => dragon.GUID), Is.EquivalentTo(dragons));
    }

    /// <summary>The camp is saved as the player leaves, and goes on until the clouds have closed.</summary>
    [TestCaseSource(nameof(LastMoments))]
    public void WhatEndsWhileTheCloudsCloseIsNeitherPaidNorCounted(Action<ScreenStage> begin, Action<ScreenStage> leave)
    {
        // Starts without a place, so that the preferences can be opened from the disk before the
        // game begins to use them.
        using var stage = new ScreenStage(place: null);
        Preferences.Current = HWSaveLoad.OpenPreferences();
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Camp);
        (Currencies.Emblems, Currencies.Premium) = (500, 500);
        begin(stage);
        // Taken after the preparations, so that only what happens from the moment of leaving can
        // make a difference.
        var before = new Belongings();

        // The clouds must take time here, because an instant curtain would leave no moment in
        // which an action could still end.
        SceneCurtain.IsInstant = false;
        leave(stage);
        // Guards the case itself: without a change of scenes under way, the comparison below would
        // prove nothing.
        Assert.That(Game.IsChangingScenes);
        stage.WaitUntil(static () => ScreenStage.HasArrived);
        stage.Go(Place.Camp);

        Assert.That(before.Compare(new Belongings()), Is.Empty);
    }

    [TestCase("LivingStone_1", DeathReasonID.HarvestedAway, "Stone_1_Root")]
    [TestCase("Cocoon", DeathReasonID.LifeTimedOut, "Beacon_3")]
    public void WhatIsUsedUpLeavesItsLootAlsoToWhoLeavesMeanwhile(string kind, DeathReasonID reason, string loot)
    {
        using var stage = new ScreenStage(Place.Camp);
        // Both numbers are taken before the thing is put down, so the same number of things at the
        // end means that the used one is gone.
        var (things, before) = (Count(kind), Count(loot));
        var used = stage.Put(kind);
        used.m_harvestChargesLeft = 0;
        used.TrySetToSetToDying(reason);
        stage.Step();
        // The thing is dying but its loot has not dropped yet, which is the gap in which the
        // player leaves. The loot must then come once, neither never nor twice.
        Assert.That(Count(loot), Is.EqualTo(before));
        stage.ComeBackAfter(TimeSpan.Zero);
        stage.Run(seconds: 2);

        Assert.That((Count(kind), Count(loot)), Is.EqualTo((things, before + 1)));
    }

    [Test]
    public void TheStarOfAGoalComesAlsoToWhoLeavesBeforeItDrops()
    {
        using var stage = new ScreenStage(Place.Camp);
        var goal = Level.Data.ActiveStarGoals[0];
        var star = goal.GetNormalRewardPrefab();
        var before = Count(star);
        goal.SetSatisfactionCount(goal.TimesToComplete);
        stage.Step();
        // Shows that the goal is met while its star is still to come; if the star were there
        // already, coming back would test nothing.
        Assert.That(Count(star), Is.EqualTo(before));
        stage.ComeBackAfter(TimeSpan.Zero);

        Assert.That(Count(star), Is.EqualTo(before + 1));
    }

    [Test]
    public void WhatIsOnItsWayCountsForNoGoalUntilItArrives()
    {
        using var stage = new ScreenStage(Place.Camp);
        var goal = Level.Data.ActiveStarGoals[0];
        SaveLoad.Send([MatchObjectDefinition.Definitions[goal.PrefabName]!]);

        // The goal type is checked along with the count, because 0 says something only for a goal
        // that counts created things.
        Assert.That((goal.GoalType, goal.TimesDoneSoFar), Is.EqualTo((GameActionTypeID.Create, 0)));
    }

    [Test]
    public void WhatFallsIntoTheCampLiesWhereItWasToLandAlsoForWhoLeavesMeanwhile()
    {
        using var stage = new ScreenStage(Place.Camp);
        Level.BringHomeItems_Drop([DrawnObject.Create_SaveData(MatchObjectDefinition.Definitions["LifeTree_2"]!)!]);
        // After a tenth of a second the present is still falling, so a place taken from its
        // momentary height would be wrong.
        stage.Run(seconds: 0.1f);
        stage.ComeBackAfter(TimeSpan.Zero);

        var orb = DrawnObject.GetAllDrawnObjects().Find(static thing => thing.HasCustomLoot)!;
        // The distance to the nearest cell centre has to be below 1, which rules out an orb that
        // was left in the air or outside the land.
        Assert.That(Board.Instance.AllCells.Min(cell => Vector2.Distance(cell.Center, orb.Position2D)), Is.LessThan(1));
    }

    [Test]
    public void NewPresentsDontHideThoseThatStillWait()
    {
        using var stage = new ScreenStage(Place.Camp);
        for (var visit = 0; visit < 3; visit++)
        {
            Level.BringHomeItems_Drop([DrawnObject.Create_SaveData(MatchObjectDefinition.Definitions["LifeTree_2"]!)!]);
            // The pauses are 0.1, 1.1 and 2.1 seconds, so presents meet others that are still
            // flying as well as others that already lie there.
            stage.Run(seconds: 0.1f + visit); // the second comes while the first still flies
        }

        stage.Run(seconds: 5);
        var places = DrawnObject.GetAllDrawnObjects().Where(static thing => thing.HasCustomLoot).Select(static orb => orb.X).Order().ToList();
        Assert.That(places, Has.Count.EqualTo(3));
        // Sorted by X, each place is paired with the next. Three orbs give two gaps, and both must
        // be greater than 2.
        Assert.That(places.Zip(places.Skip(1), static (one, next) => next - one), Has.All.GreaterThan(2));
    }

    [Test]
    public void AFriendsGiftOutlivesTheGameThatIsBusy([Values("changing scenes", "waking land")] string with)
    {
        DiskImage disk;
        var deadCells = 0;
        using (var before = new ScreenStage(place: null))
        {
            before.RepeatExactly(); // no save waits for the disk
            before.Begin();
            Game.TutorialOn = false;
            before.Go(Place.Camp);
            // Two ways of being busy that could hold back a normal save: a cell that is waking, or
            // a change to the world map.
            if (with == "waking land")
                Board.Instance.DeadCells[0].DeathComponent!.HitByInfiniteHeal();
            else
                Game.Instance!.Request_LoadWorldMap();
            // Counted after the healing but before the cell has woken, so the healed cell is still
            // included. That is why one less is expected at the end in that case.
            deadCells = Board.Instance.DeadCells.Count;
            FriendManager.DropGiftsInCamp([HWGiftManager.FriendDragon]);
            // During a change of scenes the image is taken at once, without a single step, so the
            // gift must be on the disk as soon as the call returns.
            if (!Game.IsChangingScenes)
                before.Run(seconds: 0.1f);
            disk = DiskImage.Take();
        }

        using var stage = disk.Open();
        Preferences.Current = HWSaveLoad.OpenPreferences();
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Camp);
        stage.Run(seconds: 5);

        Assert.That(stage.GiftsInOrbs(), Is.EqualTo(new[] { HWGiftManager.FriendDragon }));
        Assert.That(Board.Instance.DeadCells, Has.Count.EqualTo(with == "waking land" ? deadCells - 1 : deadCells));
    }

    /// <summary>
    /// Counts things of a kind on the board and also inside orbs, where loot is held either as
    /// saved things or as bare names. One on the board and two in an orb give 3, so it does not
    /// matter whether a reward has been unpacked yet.
    /// </summary>
    private static int Count(string kind)
    {
        var things = DrawnObject.GetAllDrawnObjects();
        return things.Select(static thing => thing.Definition.PrefabName)
            .Concat(things.Where(static thing => thing.HasCustomLoot)
                .SelectMany(static orb => orb.CustomLootBundle.InstanceLoot.Select(static saved => saved.m_prefabName)
                    .Concat(orb.CustomLootBundle.PrefabLoot)))
            .Count(name => name == kind);
    }

    /// <summary>
    /// Brings a dragon from the camp into the current level, from the same record that a summons
    /// uses. The camp must hold one that is free, and the second that follows lets it arrive.
    /// </summary>
    private static void CallGuest(ScreenStage stage)
    {
        var dragon = OwnedMonsterManager.GetMonsterOfTypeFromHomeArea(MonsterTypeID.RANDOM, allowCarrying: false);
        DrawnObject.LoadFromSave_Entity(dragon, droppedFromInstanceLoot: false);
        stage.Run(seconds: 1);
    }
}
