/*
 * Checks the byte layout of the save records from both sides: what a record writes, and what a
 * reader makes of bytes in the current and in older formats. Expected files are spelled out as hex
 * strings with Join, and the helpers further down build a record and its bytes in pairs, so a
 * change to one of a pair needs the same change to the other. Records and OlderFormats feed the
 * two table-driven tests, while LevelBytes cuts a level file to the parts that a given format had.
 * Each test runs on a new GameStage, whose Reported list shows what the loading code complained
 * about.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Levels;
using Quillmere.Saves;
using static Quillmere.Tests.Saves.SaveBytes;

namespace Quillmere.Tests.Saves;

/// <summary>Files of players depend on these bytes: what is written here must be readable for ever.</summary>
public class RecordTests
{
    /// <summary>
    /// The bytes of Thing(): format 6, guid, name, a true flag with the three floats of the
    /// position, then eleven flags for parts it lacks, the hit points 5f, five more flags, width 1,
    /// height 2, and two closing flags. An absent part costs just its one false byte.
    /// </summary>
    private static readonly string _object = Join(6, 7ul, "Rock", true, 1f, 2f, 3f, false, false, false, false, false, false, false, false,
        false, false, false, 5f, false, false, false, false, false, 1, 2, true, true);

    /// <summary>
    /// The bytes of Range(): format 1, then minimum and maximum.
    /// </summary>
    private static readonly string _rangeOf2To5 = Join(1, 2f, 5f);
    /// <summary>
    /// The bytes of Ten(): format 1, time left, original time, and a false flag because no range
    /// follows.
    /// </summary>
    private static readonly string _timerOf10 = Join(1, 10f, 10f, false);

    /// <summary>
    /// Made anew for each test by Begin, so messages reported in one test can't be counted in
    /// another.
    /// </summary>
    private GameStage _stage = null!;

    /// <summary>
    /// Pairs a filled record with the pieces of its expected file. NUnit runs this while it lists
    /// the tests, before Begin, so a case may use static data only and never _stage. Neighbouring
    /// fields mostly get different numbers, so that two fields written in the wrong order change
    /// the bytes.
    /// </summary>
    private static IEnumerable<TestCaseData> Records()
    {
        // With the flag set, the range follows as a record of its own, with its own format number.
        yield return Case(new SaveData_Timer { m_timeLeft = -1, m_originalTime = 4, m_exists_timeRange = true, m_timeRange = Range() },
            Join(1, -1f, 4f, true), _rangeOf2To5);
        yield return Case(new SaveData_TimeStamp { m_timestamp = 300 }, Join(1, 300ul));
        yield return Case(new SaveData_Camera { m_position = new Vector3(1, 2, -10), m_orthographicSize = 6 }, Join(1, 1f, 2f, -10f, 6f));
        // Written as plain hex, so that this case doesn't lean on Join: format 2, length 1 and the
        // letter A, the count 3 with its lowest byte first, then completed (00) and viewed (01).
        yield return Case(new SaveData_Goal { m_localID = "A", m_timesDoneSoFar = 3, m_everViewed = true },
            "02000000" + "0141" + "03000000" + "00" + "01");
        // Also plain hex: format 2, x = 2, y = 3, and two false flags. Without death data and
        // without a keyhole a cell ends there, after 14 bytes.
        yield return Case(new SaveData_Cell { m_xIndex = 2, m_yIndex = 3 }, "0200000002000000030000000000");
        // The death data stands between its flag and the keyhole flag. The two names at the end
        // are written only for a keyhole, as the case before shows.
        yield return Case(DeadKeyhole(), Join(2, 4, 5, true), Join(1, 2, 30, 40, 50, 1.5f), Join(true, false, "Key_B", "Lamp"));
        // Two rows of three give the numbers 2, 3 and 6 ahead of the groups, which go row by row.
        // Groups are written by name and not by number, so renaming a FogGroupID would make old
        // files unreadable.
        yield return Case(Fog(), Join(1, 2, 3, 6, "NONE", "A", "Z3", "Key_O", "NONE", "NONE"));
        // Format 1, the number of cells, the cells, then the fog map. Each nested record starts
        // with its own format number.
        yield return Case(new SaveData_Board { m_cellsData = [DeadKeyhole()], m_fogMapData = Fog() }, Join(1, 1), Of(DeadKeyhole().Write),
            Of(Fog().Write));
        yield return Case(Thing(), _object);
        yield return Case(new SaveData_Constructible { m_targetPrefabName = "Hut", m_timeLeft = Ten(), m_speedUpCost = 9 }, Join(1, "Hut"),
            _timerOf10, Join(9));
        yield return Case(new SaveData_LootBundle { m_lootPrefabNames = ["A", "B"], m_instanceLoot = [Thing()] },
            Join(2, 0, 2, "A", "B", 1), _object);
        yield return Case(new SaveData_ObjectLabelComponent { m_labelText = "x5" }, Join(1, "x5"));
        // The carried object is a complete object record, format number included, between its flag
        // and the work capacity.
        yield return Case(new SaveData_Monster
        {
            m_homeLevelID = "H",
            m_currentLevelID = "L",
            m_exists_carryObject = true,
            m_carryObject = Thing(),
            m_workCapacityLeft = 3,
            m_name = "Ari",
        },
            Join(2, "H", "L", true), _object, Join(3, "Ari"));
        yield return Case(new SaveData_MonsterHome(), Join(1, 0, 0, false));
        // The sleepers are a count of 2 and two eight-byte guids. The appointment's record comes
        // only after a true flag; the empty home above ends at a false one.
        yield return Case(new SaveData_MonsterHome
        {
            m_sleeperGuids = [8, 9],
            m_existsSleepAppt = true,
            m_sleepTimeAppointment = new SaveData_TimeStamp { m_timestamp = 300 },
        },
            Join(1, 2, 8ul, 9ul, 0, true), Join(1, 300ul));
        yield return Case(new SaveData_EnemyNexus { m_enemyPrefabName = "Imp", m_spawned = true }, Join(1, "Imp", true));
        // Both states are written by name. The time range stands before the three timers, and the
        // level total 7 comes last, behind them.
        yield return Case(Director(), Join(1, "InSpawnZone", "Wave", 1.5f, 1, 2, 3, 4, 5, 6), _rangeOf2To5, _timerOf10, _timerOf10,
            _timerOf10, Join(7));
        yield return Case(FullThing(), FullThingBytes());
        yield return Case(Level(), LevelBytes(8));
        yield return Case(new SaveData_LevelStats
        {
            m_timesWon = 1,
            m_timesLost = 2,
            m_maxStarsAchieved = 3,
            m_highScore = 4,
            m_bestTime = 5,
            m_timesWonSinceLastReward = 6,
            m_numProgressRewardsCollected = 7,
            m_timesExitedWithoutEnd = 8,
        },
            Join(4, 1, 2, 3, 4, 5f, 6, 7, 8));
        // The record above names no monster house, yet its bytes end with a list of one,
        // "MonsterHouse_1": the record's default is written like a value that was set.
        yield return Case(new SaveData_HomeStats
        {
            m_dragonPower = 1,
            m_unhealedLand = 2,
            m_healedLand = 3,
            m_fogTilesLeft = 4,
            m_runningScore = 5,
            m_bestDragon1 = "D",
            m_starsEarned = 6,
        },
            Join(2, 1, 2, 3, 4, 5, "D", "", "", 6, 1, "MonsterHouse_1"));
        yield return Case(new SaveData_Map_World { m_cameraData = new SaveData_Camera(), m_mostRecentLevelID = "L" },
            Join(1, 1, 0f, 0f, 0f, 0f, "L"));
        yield return Case(new SaveData_ObjectDefState { m_discoveredItems = ["A"], m_everTappedForTapArrows = ["B", "C"] },
            Join(2, 0, 1, "A", 0, 0, 0, 2, "B", "C"));
        // The dictionary's key is not written beside the object. On reading it comes from the
        // object's guid, so the two must agree here: both are ulong.MaxValue.
        yield return Case(new SaveData_OwnedMonsters { OwnedMonsters = { [ulong.MaxValue] = FullThing() } }, Join(1, 1), FullThingBytes());
        yield return Case(new SaveData_Tutorial { m_tipsShownBefore = ["A", "B"] }, Join(1, 2, "A", "B"));

        // Joins the pieces to one hex string and shows the record's type as the test's name, where
        // NUnit would otherwise print the long string.
        static TestCaseData Case(object record, params string[] bytes) =>
            new TestCaseData(record, string.Concat(bytes)).SetArgDisplayNames(record.GetType().Name);
    }

    [SetUp]
    public void Begin() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// Takes a record along three ways: written directly, read from its bytes, and passed through
    /// Export and Import. The copies are judged by the bytes they write again, which covers each
    /// written field without naming it here. The parameter is dynamic so that Write, Read, Import
    /// and Export are bound by the record's own type at run time.
    /// </summary>
    [TestCaseSource(nameof(Records))]
    public void ARecordHasFixedBytesAndSurvivesFilesAndTrees(dynamic record, string bytes)
    {
        Assert.That(Of(w => record.Write(w)), Is.EqualTo(bytes));

        // Needs a constructor without parameters. Read must then fill the empty record, and a
        // field that it forgets shows up as a default in the bytes.
        dynamic loaded = Activator.CreateInstance(record.GetType());
        loaded.Read(Reader(bytes));
        Assert.That(Of(w => loaded.Write(w)), Is.EqualTo(bytes), "from a file");

        // The tree holds fields by other means than the file does, so a field can survive the one
        // and be lost in the other.
        dynamic planted = Activator.CreateInstance(record.GetType());
        planted.Import(new HWSyncObject((HWSyncObject)record.Export()));
        Assert.That(Of(w => planted.Write(w)), Is.EqualTo(bytes), "from a tree");
    }

    /// <summary>
    /// Each row expects one step more than the row before. Format 4, for example, has the goal and
    /// the saved rewards, but its map version is -1, because only format 5 puts 2f behind the
    /// format number.
    /// </summary>
    [TestCase(1, -1f, 0, false, false, false, -1f)]
    [TestCase(2, -1f, 0, true, false, false, -1f)]
    [TestCase(3, -1f, 1, true, false, false, -1f)]
    [TestCase(4, -1f, 1, true, true, false, -1f)]
    [TestCase(5, 2f, 1, true, true, false, -1f)]
    [TestCase(6, 2f, 1, true, true, true, -1f)]
    [TestCase(7, 2f, 1, true, true, true, 60f)]
    public void OlderLevelFilesGiveDefaultsForWhatTheyLack(int format, float mapVersion, int goals, bool hasCamera, bool rewardsSaved,
        bool complete, float timeRemaining)
    {
        var level = new SaveData_Level(Reader(LevelBytes(format)));

        // A level without goals in its file still gets an empty list and not null, as the count of
        // 0 for formats 1 and 2 shows.
        Assert.That((level.m_mapVersion, level.m_goals!.Count, level.m_cameraData is not null), Is.EqualTo((mapVersion, goals, hasCamera)));
        Assert.That((level.m_rewardsSavedToFile, level.m_levelComplete, level.m_timeRemaining),
            Is.EqualTo((rewardsSaved, complete, timeRemaining)));
        // The object is in the file in each format, so it must be found behind whatever the format
        // lacks. Up to format 3 there is no play timer, and the default has 1 second left in place
        // of the 10 from the file.
        Assert.That((level.m_drawnObjectsData!.Single().m_prefabName, level.m_playTimeData!.m_timeLeft),
            Is.EqualTo(("Rock", format < 4 ? 1 : 10)));
        // An old format is no error: what it lacks is filled in without a message.
        Assert.That(_stage.Reported, Is.Empty);
    }

    /// <summary>
    /// The file promises three goals and holds one. It ends either right behind that goal or in the
    /// middle of the second goal's name.
    /// </summary>
    [TestCase("")]
    [TestCase("0200000009486F6D65")] // four of the nine letters of a name
    [Expects("EndOfStreamException")]
    public void ALevelFileCutShortInItsGoalsKeepsWhatCameBefore(string rest)
    {
        var goal = Of(Goal().Write);
        var file = LevelBytes(6);
        // Keeps the format 6 file up to the count of its goals, puts 3 where the count 1 was, and
        // adds one whole goal and the rest. The search needs the exact bytes of the count and the
        // goal together, so it depends on LevelBytes writing them side by side.
        var level = new SaveData_Level(Reader(file[..file.IndexOf(Join(1) + goal, StringComparison.Ordinal)] + Join(3) + goal + rest));

        // The first goal stays. Timer and completion stand behind the goals in the file, so they
        // are at their defaults, 1 and false, though the whole file would have given 10 and true.
        Assert.That((level.m_goals!.Count, level.m_playTimeData!.m_originalTime, level.m_levelComplete), Is.EqualTo((1, 1f, false)));
        Assert.That(_stage.Reported.First(), Does.StartWith("Error loading goals for this level. Expected 3 goals, but only found 1"));
    }

    [Test]
    public void WhatIsNoDragonIsLeftOutOfTheRoster()
    {
        // Three entries: the rock, which has no monster data, and the same dragon twice.
        var roster = new SaveData_OwnedMonsters(Reader(Join(1, 3) + _object + FullThingBytes() + FullThingBytes()));

        Assert.That(roster.OwnedMonsters.Keys, Is.EqualTo(new[] { ulong.MaxValue }), "and nobody is there twice");
        // The total is 1, so only the rock counts as an error. The second dragon has the guid of
        // the first and takes the same place in the dictionary without being counted.
        Assert.That(_stage.Reported, Has.Count.EqualTo(2).And.Some.EqualTo("Total errors when loading saved monster data: 1"));
    }

    /// <summary>
    /// Pairs the bytes of an earlier format with the record that they must give. The strings "gone"
    /// and "too" stand in parts that later formats no longer have: the reader must step over them
    /// to reach what comes next.
    /// </summary>
    private static IEnumerable<TestCaseData> OlderFormats()
    {
        // Guid, name and eleven false flags, for the position and the parts up to the monster
        // data. These formats agree so far and differ behind it.
        var upToDragon = new object[] { 7ul, "Rock", false, false, false, false, false, false, false, false, false, false, false };
        yield return Case("object 1", Join([1, .. upToDragon, false, false, 5f, false, false, false]),
            new SaveData_DrawnObject { m_guid = 7, m_prefabName = "Rock", m_hp = 5 });
        // The true flag opens a part of two names that the current format doesn't have. If the
        // reader skipped one value too few, the 5f behind it would not end up as the hit points.
        yield return Case("object 2", Join([2, .. upToDragon, true, 0, 2, "gone", "too", false, 5f, false, false, false, true]),
            new SaveData_DrawnObject { m_guid = 7, m_prefabName = "Rock", m_hp = 5, m_wasDeadWhenSaved = true });
        // Format 5 has width, height and cell placement but lacks the last flag of format 6, so
        // m_isOriginalObjectInitialized must stay at its default.
        yield return Case("object 5", Join([5, .. upToDragon, false, 5f, false, false, false, false, false, 3, 2, true]),
            new SaveData_DrawnObject
            {
                m_guid = 7,
                m_prefabName = "Rock",
                m_hp = 5,
                m_widthInTiles = 3,
                m_heightInTiles = 2,
                m_requiresCellPlacement = true,
            });
        yield return Case("cell 1", Join(1, 2, 3, false), new SaveData_Cell { m_xIndex = 2, m_yIndex = 3 });
        yield return Case("goal 1", Join(1, "A", 3, true), new SaveData_Goal { m_localID = "A", m_timesDoneSoFar = 3, m_completed = true });
        yield return Case("loot 1", Join(1, 2, "A", "B"), new SaveData_LootBundle { m_lootPrefabNames = ["A", "B"] });
        yield return Case("dragon 1", Join(1, "H", "L", false, 3),
            new SaveData_Monster { m_homeLevelID = "H", m_currentLevelID = "L", m_workCapacityLeft = 3 });
        // Seven numbers of format 4 are not all here: nothing is expected for the two reward
        // counts, and the exits must come out as 1.
        yield return Case("level stats 1", Join(1, 1, 2, 3, 4, 5f, 0, 1, "gone", 0),
            new SaveData_LevelStats
            {
                m_timesWon = 1,
                m_timesLost = 2,
                m_maxStarsAchieved = 3,
                m_highScore = 4,
                m_bestTime = 5,
                m_timesExitedWithoutEnd = 1,
            });
        // Format 3 ends before the number of exits. The reader must give 1 all the same, which is
        // why the expected record names it.
        yield return Case("level stats 3", Join(3, 1, 2, 3, 4, 5f, 6, 7),
            new SaveData_LevelStats
            {
                m_timesWon = 1,
                m_timesLost = 2,
                m_maxStarsAchieved = 3,
                m_highScore = 4,
                m_bestTime = 5,
                m_timesWonSinceLastReward = 6,
                m_numProgressRewardsCollected = 7,
                m_timesExitedWithoutEnd = 1,
            });
        // Format 1 ends with the stars. The list with "MonsterHouse_1" has to come from the
        // defaults, on both sides of the comparison.
        yield return Case("camp stats 1", Join(1, 1, 2, 3, 4, 5, "D", "", "", 6), new SaveData_HomeStats
        {
            m_dragonPower = 1,
            m_unhealedLand = 2,
            m_healedLand = 3,
            m_fogTilesLeft = 4,
            m_runningScore = 5,
            m_bestDragon1 = "D",
            m_starsEarned = 6,
        });
        yield return Case("kinds 1", Join(1, 0, 1, "A", 0, 0), new SaveData_ObjectDefState { m_discoveredItems = ["A"] });

        static TestCaseData Case(string name, string bytes, object expected) => new TestCaseData(bytes, expected).SetArgDisplayNames(name);
    }

    /// <summary>The expected record has the defaults for what the format lacks.</summary>
    [TestCaseSource(nameof(OlderFormats))]
    public void OlderFormatsAreRead(string bytes, dynamic expected)
    {
        dynamic loaded = Activator.CreateInstance(expected.GetType());
        using HWBinaryReader reader = Reader(bytes + "FF");
        // The FF that was added behind the record is a marker. A Read that goes one byte too far
        // swallows it and leaves nothing for the last check, and one that stops before a false
        // flag gets false there.
        loaded.Read(reader);

        Assert.That(Of(w => loaded.Write(w)), Is.EqualTo(Of(w => expected.Write(w))));
        Assert.That(reader.Read<bool>(), "and nothing beyond its end");
    }

    /// <summary>
    /// NaN and infinity are caught one coordinate at a time, on writing as on reading, and the
    /// others keep their values.
    /// </summary>
    [Test]
    public void APlaceThatIsNoNumberBecomesZero()
    {
        var thing = Thing();
        thing.m_position.X = float.NaN;
        Assert.That(Of(thing.Write), Is.EqualTo(_object.Replace(Join(1f, 2f, 3f), Join(0f, 2f, 3f), StringComparison.Ordinal)));

        // An infinite y is planted in the file itself, since writing would have turned it into 0.
        var loaded = new SaveData_DrawnObject(
            Reader(_object.Replace(Join(1f, 2f, 3f), Join(1f, float.PositiveInfinity, 3f), StringComparison.Ordinal)));
        Assert.That(loaded.m_position, Is.EqualTo(new Vector3(1, 0, 3)));
        // One message from writing and one from reading.
        Assert.That(_stage.Reported, Has.Count.EqualTo(2));
    }

    /// <summary>
    /// Sixteen hex digits are eight bytes: the format number and the map version 2f. Nothing else
    /// is there, so a reader that went on into the level would run out of bytes.
    /// </summary>
    [Test]
    public void TheMapVersionIsFoundWithoutReadingTheLevel() =>
        Assert.That(new SaveData_LevelVersion(Reader(LevelBytes(8)[..16])).version, Is.EqualTo(2));

    private static SaveData_RangeF Range() => new() { m_min = 2, m_max = 5 };

    private static SaveData_Timer Ten() => new() { m_timeLeft = 10, m_originalTime = 10 };

    private static SaveData_Goal Goal() => new() { m_localID = "A", m_timesDoneSoFar = 3 };

    /// <summary>
    /// A cell with both optional parts, the death data and the keyhole names.
    /// </summary>
    private static SaveData_Cell DeadKeyhole() => new()
    {
        m_xIndex = 4,
        m_yIndex = 5,
        m_exists_deathComponent = true,
        m_deathSaveData = new SaveData_DeathComponent
        {
            m_deadLevel = 2,
            m_HP_Target = 30,
            m_maxHP = 40,
            m_revivalPoints = 50,
            m_revivalPointsMultiplier = 1.5f,
        },
        m_isKeyhole = true,
        m_keyedFogGroupIdName = "Key_B",
        m_keyObjectPrefabName = "Lamp",
    };

    /// <summary>
    /// Two rows of three groups. The uneven shape tells rows from columns in the written sizes.
    /// </summary>
    private static SaveData_FogMap Fog() => new()
    {
        m_fogGroupIDMap = [[FogGroupID.NONE, FogGroupID.A, FogGroupID.Z3], [FogGroupID.Key_O, FogGroupID.NONE, FogGroupID.NONE]],
    };

    private static SaveData_EnemyDirector Director() => new()
    {
        m_spawnState = EnemyDirectorSpawnStateID.InSpawnZone,
        m_onslaughtState = OnslaughtStateID.Wave,
        m_normalSpawnIntervalSeconds = 1.5f,
        m_numToSpawnThisInterval = 1,
        m_totalSpawned_Normal = 2,
        m_numSpawned_thisOnslaught = 3,
        m_numSpawnedThisInterval = 4,
        m_onslaughtWave = 5,
        m_numToSpawnThisOnslaught = 6,
        m_onslaughtTimeRange = Range(),
        m_spawnTimer = Ten(),
        m_onslaughtTimer = Ten(),
        m_onslaughtRapidSpawnTimer = Ten(),
        m_initialSpawnPointItemLevelTotal = 7,
    };

    /// <summary>An object with nothing but what each has.</summary>
    private static SaveData_DrawnObject Thing() => new()
    {
        m_guid = 7,
        m_prefabName = "Rock",
        m_exists_position = true,
        m_position = new Vector3(1, 2, 3),
        m_hp = 5,
        m_widthInTiles = 1,
        m_heightInTiles = 2,
        m_requiresCellPlacement = true,
        m_isOriginalObjectInitialized = true,
    };

    /// <summary>An object with every part that there is.</summary>
    private static SaveData_DrawnObject FullThing() => new()
    {
        m_guid = ulong.MaxValue,
        m_prefabName = "All",
        m_exists_position = true,
        m_exists_tapsLeft = true,
        m_tapsLeft = 1,
        m_startingTaps = 2,
        m_exists_tapRechargeTimer = true,
        m_tapRechargeTimer = Ten(),
        m_onTapCostPaid = true,
        m_exists_harvestCharges = true,
        m_harvestChargesLeft = 3,
        m_startingHarvestCharges = 4,
        m_exists_deathTimer = true,
        m_deathTimerData = Ten(),
        m_exists_constructible = true,
        m_constructibleData = new SaveData_Constructible { m_targetPrefabName = "Hut" },
        m_exists_customLootBundle = true,
        m_customLootData = new SaveData_LootBundle { m_lootPrefabNames = ["A"], m_instanceLoot = [] },
        m_exists_spawnChargesLeft = true,
        m_spawnChargesLeft = 5,
        m_exists_objectLabelComponent = true,
        m_objectLabelComponent = new SaveData_ObjectLabelComponent { m_labelText = "x5" },
        m_exists_monsterData = true,
        m_monsterData = new SaveData_Monster { m_name = "Ari" },
        m_exists_enemyNexus = true,
        m_enemyNexus = new SaveData_EnemyNexus { m_enemyPrefabName = "Imp" },
        m_hp = 6,
        m_exists_dynamicStrength = true,
        m_dynamicStrength = 7,
        m_exists_monsterHome = true,
        m_monsterHomeComponent = new SaveData_MonsterHome(),
        m_isBeingCarried = true,
        m_wasDeadWhenSaved = true,
        m_exists_alarmBonus = true,
        m_alarmBonusId = "Clock",
        m_alarmBonusStartingTime = 8,
    };

    /// <summary>
    /// Each true flag is followed at once by its part. The second line, for example, is the taps (1
    /// left of 2), the recharge timer behind its own flag, and the paid tap cost. FullThing sets no
    /// coordinates, so the position is present but zero, and the four values at the end are
    /// defaults too.
    /// </summary>
    private static string FullThingBytes() => string.Concat(
        Join(6, ulong.MaxValue, "All", true, 0f, 0f, 0f),
        Join(true, 1, 2, true), _timerOf10, Join(true),
        Join(true, 3, 4, true), _timerOf10,
        Join(true, 1, "Hut", 1, 0f, 0f, false, 0),
        Join(true, 2, 0, 1, "A", 0),
        Join(true, 5),
        Join(true, 1, "x5"),
        Join(true, 2, "", "", false, 0, "Ari"),
        Join(true, 1, "Imp", false),
        Join(6f, true, 7f),
        Join(true, 1, 0, 0, false),
        Join(true, true),
        Join(true, "Clock", 8ul),
        Join(0, 0, false, false));

    /// <summary>
    /// The level behind LevelBytes(8). A value changed here has to be changed there as well, and in
    /// the rows that expect it from older formats.
    /// </summary>
    private static SaveData_Level Level() => new()
    {
        m_mapVersion = 2,
        m_currentPoints = 99,
        m_boardData = new SaveData_Board { m_fogMapData = Fog() },
        m_drawnObjectsData = [Thing()],
        m_cameraData = new SaveData_Camera(),
        m_goals = [Goal()],
        m_playTimeData = Ten(),
        m_rewardsSavedToFile = true,
        m_levelComplete = true,
        m_timeRemaining = 60,
        m_numTimePurchases = 3,
        m_assetMapVersion = "12",
    };

    /// <summary>A file as that version of the game wrote it.</summary>
    private static string LevelBytes(int format) => string.Concat(
        Join(format),
        format >= 5 ? Join(2f) : "",
        Join(99, 1, 0), Of(Fog().Write), Join(1), _object,
        format >= 2 ? Join(1, 0f, 0f, 0f, 0f) : "",
        format >= 3 ? Join(1) + Of(Goal().Write) : "",
        format >= 4 ? _timerOf10 + Join(false, true) : "",
        format >= 6 ? Join(true) : "",
        format >= 7 ? Join(60f, 3) : "",
        format >= 8 ? Join("12") : "");
}
