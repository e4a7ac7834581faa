using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Core;

namespace Quillmere.Levels;

// A challenge is played against the clock, first in one stage, in its second variant in three.
public sealed partial class LevelData
{
    /// <summary>The single stage of the first variant.</summary>
    public ChallengeLevelData? ChallengeData_Version1;

    public ChallengeLevelData[]? ChallengeData;

    /// <summary>What one purchase of time adds, in seconds.</summary>
    public float ChallengeTimeLimitSecondsPurchase = 60;

    private const float UsualTimeLimit = 600;

    /// <summary>Of the stage to play next, in seconds; after the last there is plenty.</summary>
    public float CurrentTimeLimit => GetChallengeV2Data()?.TimeLimit ?? UsualTimeLimit;

    public int ChallengeStars => Math.Min(TimesWon, ChallengeStarsPossible);

    /// <summary>One for each stage.</summary>
    public int ChallengeStarsPossible => EmberfoldAppConfig.CHALLENGE_LEVEL_VERSION_2_ACTIVE ? 3 : 0;

    /// <summary>The stage to play next; none after the third win.</summary>
    public ChallengeLevelData? GetChallengeV2Data()
    {
        if (!EmberfoldAppConfig.CHALLENGE_LEVEL_VERSION_2_ACTIVE)
            return ChallengeData_Version1;

        return HasChallengeData() && TimesWon < ChallengeData!.Length ? ChallengeData[TimesWon] : null;
    }

    public float GetChallengeTimeLimit(int i) => HasChallengeData() ? ChallengeData![i].TimeLimit : UsualTimeLimit;

    public MatchObjectDefinition? GetChallengeReward(int i) => HasChallengeData() ? ChallengeData![i].Reward : null;

    private bool HasChallengeData()
    {
        if (ChallengeData is null)
            ErrorSink.Report("Requesting data about a challenge, but ChallengeData is null.");
        return ChallengeData is not null;
    }

    private void ReadChallenge(ExcelRow row)
    {
        var firstVariant = Seconds(row, "v1");
        ChallengeData =
        [
            new ChallengeLevelData(row, "1", TimeTarget_Good, ChallengeLevelDifficultyID.Level1, firstVariant),
            new ChallengeLevelData(row, "2", TimeTarget_Great, ChallengeLevelDifficultyID.Level2, firstVariant),
            new ChallengeLevelData(row, "3", TimeTarget_Epic, ChallengeLevelDifficultyID.Level3, firstVariant),
        ];
        ChallengeData_Version1 = new ChallengeLevelData();
        ChallengeData_Version1.Init(firstVariant, row["v1 Reward"], row["v1 Dupe Cost"], ChallengeLevelDifficultyID.Level1, firstVariant);
    }
}
