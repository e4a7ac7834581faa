using System.Linq;
using System.Numerics;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Features.MagicMerchant;
using Quillmere.Features.SetOf3;
using Quillmere.Features.SpinDoubleReward;

namespace Quillmere.Levels;

// What the sheet of levels says. The columns are read in their order here.
public sealed partial class LevelData
{
    public string LevelID = "";

    /// <summary>A save whose map had another whole number is given up when the player enters the level.</summary>
    public int MapVersion = -1;

    /// <summary>Stands for "{#}" in the level's name.</summary>
    public string LevelChainNumber = "";

    /// <summary>The kind of object that wins the level as soon as enough of them stand on living land.</summary>
    public string LevelCompletion_PrefabName = "";

    public int LevelCompletion_PrefabAmount;
    public int MusicTrackIndex;
    public string m_locKey_levelBanner = "";
    public string m_locKey_nameOnMapOverride = "";
    public bool IsAHomeArea;
    public bool IsChallenge;
    public bool IsSecret;
    public bool IsTest;

    /// <summary>The level can be left and taken up again.</summary>
    public bool Saves;

    /// <summary>Open on the world map from the beginning.</summary>
    public bool StartsVisible;

    /// <summary>Begins the names of the level's own loot tables.</summary>
    public string LevelLootPrefix = "";

    public int EnergyCost;
    public string TomeTipID = "";
    public bool ShowArrowOnTomeTip;
    public string LevelStartTipID = "";
    public string[]? m_levelUnlockIDs;
    public EventTypeID EventType;

    /// <summary>The kind of tower on the world map that falls with the first win.</summary>
    public string RivedirTowerID = "";

    public int LevelCompleteSoundIndex;

    /// <summary>Choose what the shop offers here.</summary>
    public List<string>? ShopTags;

    // In seconds.
    public float TimeTarget_Good;
    public float TimeTarget_Great;
    public float TimeTarget_Epic;

    public int ScoreTarget_Good;
    public int ScoreTarget_Great;
    public int ScoreTarget_Epic;

    /// <summary>Where the camera starts, and its zoom.</summary>
    public Vector3 StartCameraVars;

    /// <summary>The template of what lies around the board.</summary>
    public string SceneryName = Scenery.Usual;

    public float StartZoom4x3Override;
    public bool HasStartCameraVars;
    public EnemyScenarioDefinition? EnemyScenario;
    public WindLoot? WindLootData;

    // Names of the small and the big chests, from the lowest tier on.
    public string[]? TimedChests_BasicSize;
    public string[]? TimedChests_BigSize;

    // Camps only.
    public MagicMerchantManager? merchantManager;
    public SetOf3Manager? setOf3Manager;
    public SpinDoubleRewardManager? spinDoubleRewardManager;

    /// <summary>The levels that a first win opens.</summary>
    public List<LevelData> Children = [];

    /// <summary>The levels of which any opens this one.</summary>
    public List<LevelData> Parents = [];

    private readonly string _goalRewardPrefab = "";

    /// <summary>A level that no sheet has.</summary>
    public LevelData() { }

    public LevelData(ExcelRow row)
    {
        LevelID = row["Level ID"];
        MapVersion = row["Ver"];
        LevelChainNumber = row["Chain #"];
        LevelCompletion_PrefabName = row["Level Completion: Prefab Needed"];
        LevelCompletion_PrefabAmount = row["Level Completion: Prefab Count"];
        MusicTrackIndex = row["Music"];
        m_locKey_levelBanner = row["Key - Banner"];
        m_locKey_nameOnMapOverride = row["Key - Map Name Override"];
        IsAHomeArea = row["Is a Home Area"];
        IsChallenge = row["Challenge?"];
        IsSecret = row["Secret?"];
        IsTest = row["Test?"];
        Saves = !row["Don't Save?"].Bool();
        StartsVisible = row["Starts Visible"];
        LevelLootPrefix = row["Level Loot Prefix"];
        EnergyCost = ChaliceTestManager.GetChaliceCostForLevel(LevelID, row["Energy Cost"]);
        TomeTipID = row["Tome Tip"];
        ShowArrowOnTomeTip = row["Show Arrow on Tome Tip"];
        LevelStartTipID = row["Level Start Tip"];
        m_levelUnlockIDs = EmberfoldAppConfig.CHALLENGE_LEVELS_OPTIONAL && row["Level Unlocks Challenge AB"].HasValue
            ? row["Level Unlocks Challenge AB"]
            : row["Level Unlocks"];
        if (row["Event Type"] is { HasValue: true } eventType)
            EventType = (EventTypeID)eventType.Int32();
        RivedirTowerID = row["Rivedir Tower ID"];
        ReadCompleteSound(row["Level Complete Sound Index"]);
        _goalRewardPrefab = row["Goal Reward Prefab"];
        ShopTags = row["Shop Tags"].StringArray()?.ToList();

        if (!IsAHomeArea)
            ReadTargets(row);
        if (IsChallenge)
            ReadChallenge(row);
        if (row["Challenge Secs Inc"] is { HasValue: true } moreTime)
            ChallengeTimeLimitSecondsPurchase = moreTime;
        ReadCamera(row);
        if (row.HasColumn("Scenery") && row["Scenery"] is { HasValue: true } scenery)
            SceneryName = scenery;
        if (row["Enemy Scenario ID"] is { HasValue: true } scenario)
            EnemyScenario = EnemyScenarioDefinition.Scenarios[scenario];
        if (row["Wind Loot"].HasValue)
            WindLootData = new WindLoot(row);
        if (row["Timed Chest Prefix"] is { HasValue: true } chest)
            (TimedChests_BasicSize, TimedChests_BigSize) =
                ([chest + "T1", chest + "T2", chest + "T3"], [chest + "T1_Big", chest + "T2_Big", chest + "T3_Big"]);
        ReadRewards(row);

        if (IsAHomeArea)
            (merchantManager, setOf3Manager, spinDoubleRewardManager) =
                (new MagicMerchantManager(), new SetOf3Manager(), new SpinDoubleRewardManager());
        LoadSaveFileData();
    }

    /// <summary>Finds the levels that this one opens, once all are read.</summary>
    public void PostLoadProcess()
    {
        foreach (var id in m_levelUnlockIDs ?? [])
        {
            if (LevelDataManager.LevelData.TryGetValue(id, out var level))
            {
                Children.Add(level);
                level.Parents.Add(this);
            }
            else
            {
                ErrorSink.Report($"Level Data for level {LevelID} specifies a Level Unlock that is not a valid ID: {id}");
            }
        }
    }

    private static MatchObjectDefinition? Kind(ExcelCell name) => name.HasValue ? MatchObjectDefinition.Definitions[name] : null;

    private static float Seconds(ExcelRow row, string target) => row[target + " Mins"].Float() * 60 + row[target + " Secs"].Float();

    private void ReadCompleteSound(int index)
    {
        LevelCompleteSoundIndex = index is >= 1 and <= 5 ? index : 1;
        if (LevelCompleteSoundIndex != index && !IsAHomeArea)
            ErrorSink.Report($"Unsupported Level Complete Music Index: {index}, in level titled: {LevelBanner}");
    }

    private void ReadTargets(ExcelRow row)
    {
        TimeTarget_Good = Seconds(row, "Good");
        TimeTarget_Great = Seconds(row, "Great");
        TimeTarget_Epic = Seconds(row, "Epic");
        ScoreTarget_Good = row["Good Score"];
        ScoreTarget_Great = row["Great Score"];
        ScoreTarget_Epic = row["Epic Score"];
    }

    private void ReadCamera(ExcelRow row)
    {
        HasStartCameraVars = row["Start X"].HasValue && row["Start Y"].HasValue && row["Zoom 16x9"].HasValue;
        if (!HasStartCameraVars)
            return;

        StartCameraVars = new Vector3(row["Start X"], row["Start Y"], row["Zoom 16x9"]);
        StartZoom4x3Override = row["Zoom 4x3"];
    }
}
