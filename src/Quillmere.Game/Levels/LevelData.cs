using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Levels;

/// <summary>What is known of one level or camp: its row in the sheet of levels, its goals, and how the player fared in it.</summary>
public sealed partial class LevelData
{
    /// <summary>Screens of 4 to 3 begin further out.</summary>
    public const float StartZoomMultiplierIf4x3 = 1.267f;

    public const string k_NUMBER_SIGN = "{#}";
    public const string k_levelDataTagSuffix = "_stats";
    public const string k_homeStatsFileSuffix = "_homeStats";

    // How the player fared; saved.
    public int MaxStarsAchieved;
    public int HighScore;
    public int TimesWon;
    public int TimesWonSinceLastReward;
    public int NumProgressRewardsCollected;
    public int TimesLost;

    /// <summary>In seconds; 0 before the first win.</summary>
    public float BestTime;

    public int TimesExitedWithoutEnd;

    /// <summary>The camp as it was last saved.</summary>
    public SaveData_HomeStats? HomeStats;

    // Goals.
    public UberDictionary<string, Goal>? AllGoalsIDMap;
    public List<Goal> ActiveStarGoals = [];
    public UberDictionary<GoalChainID, List<Goal>>? ChainGoals;
    public UberDictionary<FogGroupID, Goal> FogGoals = new("FogGoals", nameof(LevelData));

    // The sheet.
    public string LevelID = "";
    public int MapVersion = -1;
    public string LevelChainNumber = "";

    /// <summary>The kind of object that wins the level as soon as enough of them stand on living land.</summary>
    public string LevelCompletion_PrefabName = "";

    public int LevelCompletion_PrefabAmount;
    public string LevelLootPrefix = "";
    public bool IsAHomeArea;
    public EventTypeID EventType;
    public bool Saves;
    public bool IsSecret;
    public bool IsTest;
    public bool IsChallenge;
    public bool StartsVisible;
    public float TimeTarget_Good;
    public float TimeTarget_Great;
    public float TimeTarget_Epic;
    public int EnergyCost;
    public string TomeTipID = "";
    public bool ShowArrowOnTomeTip;
    public string LevelStartTipID = "";

    /// <summary>Where the camera starts, and its zoom.</summary>
    public Vector3 StartCameraVars;

    public float StartZoom4x3Override;
    public bool HasStartCameraVars;

    public bool EverCompleted => TimesWon > 0;

    public bool IsALevel => !IsAHomeArea;

    public bool IsEventLevel => EventType != EventTypeID.NONE;

    public bool IsEventLevel_Type1_ResourceCollection => EventType == EventTypeID.Type1_ResourceCollection;

    public bool IsEventLevel_Type2_ScorePuzzle => EventType == EventTypeID.Type2_ScorePuzzle;

    public bool HasTomeTip => TomeTipID.Length > 0;

    /// <summary>The name of the level for the player.</summary>
    [Pending]
    public string LevelBanner => "";

    /// <summary>In a camp this is the count of its stars.</summary>
    [Pending]
    public int GoalsCompleteInAllChains => 0;
}
