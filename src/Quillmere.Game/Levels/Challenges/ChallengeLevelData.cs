/*
 * Holds the time limit and the reward of one challenge stage, and turns the limit from the sheet
 * into the one in force. The row constructor hands its cells to Init, which looks up the reward.
 * TimeLimit is worked out at each reading from Variant and Difficulty, through Scaled or
 * HarderLimit, while m_timeLimit stays unscaled. Variant is shared by all stages and is kept until
 * it is set or Reset is called.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Core;

namespace Quillmere.Levels;

public enum ChallengeLevelDifficultyID { Level1, Level2, Level3 }

/// <summary>
/// The remote setting is a number cast to this enum, so the order counts: 0 is Variant1_Easier and
/// 4 is Variant5_V1TimesPlus2Levels. A new member belongs at the end.
/// </summary>
public enum ChallengeLevelV2VariantID
{
    Variant1_Easier,
    Variant2_Normal,
    Variant3_Harder,
    Variant4_EasierFirstPartOnly,
    Variant5_V1TimesPlus2Levels,
}

/// <summary>One stage of a challenge: its time and its reward.</summary>
public sealed class ChallengeLevelData
{
    public MatchObjectDefinition? Reward;

    /// <summary>Asked of a player who owns the reward already.</summary>
    public int RewardDupeCostGems;

    public ChallengeLevelDifficultyID Difficulty;
    public float m_timeLimit;

    /// <summary>The limit of the first variant, which has a single stage.</summary>
    public float m_v1TimeLimit;

    private static ChallengeLevelV2VariantID? _variant;

    public ChallengeLevelData() { }

    /// <summary>
    /// The stage text completes the column names, so it must match the sheet's headings letter for
    /// letter.
    /// </summary>
    public ChallengeLevelData(ExcelRow row, string stage, float timeLimit, ChallengeLevelDifficultyID difficulty, float v1TimeLimit) =>
        Init(timeLimit, row["Challenge Reward " + stage], row["Reward Dupe Cost Gems " + stage], difficulty, v1TimeLimit);

    /// <summary>The remote setting, as it was when it was first asked for.</summary>
    public static ChallengeLevelV2VariantID Variant
    {
        // The cast checks nothing: a number outside the enum matches no named arm of TimeLimit and
        // gives the plain m_timeLimit.
        get => _variant ??= (ChallengeLevelV2VariantID)EmberfoldAppConfig.CHALLENGE_LEVEL_VARIANT;
        set => _variant = value;
    }

    /// <summary>In seconds, as the variant in force makes it.</summary>
    public float TimeLimit => (Variant, Difficulty) switch
    {
        (ChallengeLevelV2VariantID.Variant1_Easier, _) => Scaled(1.25f),
        (ChallengeLevelV2VariantID.Variant3_Harder, _) => HarderLimit(),
        (ChallengeLevelV2VariantID.Variant4_EasierFirstPartOnly, ChallengeLevelDifficultyID.Level1) => Scaled(1.25f),
        (ChallengeLevelV2VariantID.Variant5_V1TimesPlus2Levels, ChallengeLevelDifficultyID.Level1) => m_v1TimeLimit,
        _ => m_timeLimit,
    };

    public void Init(float timeLimit, string rewardID, int rewardDupeCostGems, ChallengeLevelDifficultyID difficulty, float v1TimeLimit)
    {
        (m_timeLimit, RewardDupeCostGems, Difficulty, m_v1TimeLimit) = (timeLimit, rewardDupeCostGems, difficulty, v1TimeLimit);
        // An unknown ID leaves Reward null and is reported, but the stage keeps its times, so
        // readers must allow for a missing reward.
        Reward = MatchObjectDefinition.Definitions[rewardID];
        if (Reward is null)
            ErrorSink.Report("Challenge Level Data cannot find reward by ID: " + rewardID);
    }

    internal static void Reset() => _variant = null;

    /// <summary>
    /// Whole seconds, with halves going to the even number: 90 * 1.25 is 112.5 and gives 112.
    /// </summary>
    private float Scaled(float factor) => MathF.Round(m_timeLimit * factor);

    private float HarderLimit()
    {
        // Indexed by Difficulty, so it needs one factor for each member, in the same order. A
        // limit of 120 becomes 90, 102 and 108.
        ReadOnlySpan<float> factorsByStage = [0.75f, 0.85f, 0.9f];
        if (Enum.IsDefined(Difficulty))
            return Scaled(factorsByStage[(int)Difficulty]);

        ErrorSink.Report($"Unknown Challenge Time Difficulty ID: {Difficulty}");
        return m_timeLimit;
    }
}
