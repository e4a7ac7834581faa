using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Levels;

/// <summary>What is known of one level or camp: its row in the sheet of levels, its goals, and how the player has fared in it.</summary>
public sealed partial class LevelData
{
    /// <summary>Screens of 4 to 3 begin further out.</summary>
    public const float StartZoomMultiplierIf4x3 = 1.267f;

    public const string k_NUMBER_SIGN = "{#}";
    public const string k_levelDataTagSuffix = "_stats";
    public const string k_homeStatsFileSuffix = "_homeStats";

    // How the player has fared; saved apart from the level.
    public int MaxStarsAchieved;
    public int HighScore;
    public int TimesWon;
    public int TimesLost;

    /// <summary>In seconds; 0 before the first win.</summary>
    public float BestTime;

    /// <summary>Whoever leaves a level before its end pays more to come back.</summary>
    public int TimesExitedWithoutEnd;

    /// <summary>The camp as it was last saved.</summary>
    public SaveData_HomeStats? HomeStats;

    public bool EverCompleted => TimesWon > 0;

    public bool IsALevel => !IsAHomeArea;

    public bool IsEventLevel => EventType != EventTypeID.NONE;

    public bool IsEventLevel_Type1_ResourceCollection => EventType == EventTypeID.Type1_ResourceCollection;

    public bool IsEventLevel_Type2_ScorePuzzle => EventType == EventTypeID.Type2_ScorePuzzle;

    public bool HasWinCondition => LevelCompletion_PrefabName.Length > 0;

    public bool HasEnemyScenario => EnemyScenario is not null;

    public bool HasTimedChests => TimedChests_BasicSize is not null && TimedChests_BigSize is not null;

    public bool HasTomeTip => TomeTipID.Length > 0;

    public bool HasRivedirTower => RivedirTowerID.Length > 0;

    /// <summary>The name of the level for the player.</summary>
    public string LevelBanner => DoLevelNameAndBannerSubstitutions(ScriptLocalization.Get(m_locKey_levelBanner));

    /// <summary>The term of its name on the world map.</summary>
    public string M_LocKey_OnMap => m_locKey_nameOnMapOverride.Length > 0 ? m_locKey_nameOnMapOverride : m_locKey_levelBanner;

    public SaveData_LevelStats GetSaveDataObject() => new()
    {
        m_timesWon = TimesWon,
        m_timesLost = TimesLost,
        m_maxStarsAchieved = MaxStarsAchieved,
        m_highScore = HighScore,
        m_bestTime = BestTime,
        m_timesWonSinceLastReward = TimesWonSinceLastReward,
        m_numProgressRewardsCollected = NumProgressRewardsCollected,
        m_timesExitedWithoutEnd = TimesExitedWithoutEnd,
    };

    public void InitWithSaveFileData(SaveData_LevelStats data)
    {
        TimesWon = data.m_timesWon;
        TimesLost = data.m_timesLost;
        MaxStarsAchieved = data.m_maxStarsAchieved;
        HighScore = data.m_highScore;
        BestTime = data.m_bestTime;
        TimesWonSinceLastReward = data.m_timesWonSinceLastReward;
        NumProgressRewardsCollected = data.m_numProgressRewardsCollected;
        TimesExitedWithoutEnd = data.m_timesExitedWithoutEnd;
    }

    /// <summary>How dead the level looks on the world map: 0 once it is won.</summary>
    public int GetMapLocationDeadLevel()
    {
        var deadest = Component_FilledWithDeath.LowToHighDeadLevels.Count;
        if (EverCompleted)
            return 0;

        return MaxStars == 0 ? deadest : (int)((1 - MaxStarsAchieved / (MaxStars + 1f)) * deadest);
    }

    public void PlayLevelCompleteSound()
    {
        var audio = AudioManager.Instance;
        var sound = LevelCompleteSoundIndex switch
        {
            1 => audio.SFX_LevelComplete_1,
            2 => audio.SFX_LevelComplete_2,
            3 => audio.SFX_LevelComplete_3,
            4 => audio.SFX_LevelComplete_4,
            _ => audio.SFX_LevelComplete_5,
        };
        audio.Play(sound);
    }

    private void LoadSaveFileData()
    {
        if (HWSaveLoad.localManager is null)
            return; // the content is being checked, and nobody plays

        InitWithSaveFileData(HWSaveLoad.LoadLevelStats(LevelID) ?? new SaveData_LevelStats());
        if (IsAHomeArea)
            HomeStats = HWSaveLoad.LoadHomeStats(LevelID);
    }

    private string DoLevelNameAndBannerSubstitutions(string text)
    {
        if (LevelChainNumber.Length > 0)
            text = text.Replace(k_NUMBER_SIGN, LevelChainNumber, StringComparison.Ordinal);
        if (!DEBUG.CheckErrors_ThisIsASlowOperation)
            return text;

        if (text.Contains(k_NUMBER_SIGN, StringComparison.Ordinal))
            ErrorSink.Report($"Level contains replacement string, but has no Level Chain Number set: {text} in level ID {LevelID}");
        else if (text.AsSpan().ContainsAny('{', '}'))
            ErrorSink.Report($"Level contains malformed string, with odd brace: {text} in level ID {LevelID}");
        return text;
    }
}
