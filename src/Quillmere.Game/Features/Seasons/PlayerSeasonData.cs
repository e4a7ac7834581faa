/*
 * Holds the season record that SeasonManager changes and saves. The setters keep numbers in range
 * and both reward arrays long enough for all steps, so callers can add to a boost or index a step
 * without checks of their own.
 */
namespace Quillmere.Features.Seasons;

/// <summary>How far the player is in the season. Boosts are percent.</summary>
public sealed class PlayerSeasonData
{
    public const int MostSteps = 30;

    public string? SeasonID { get; set; }

    /// <summary>The number of steps when all are done.</summary>
    public int ActiveSeasonStep { get; set => field = Math.Max(value, 0); }

    public int LastQuestAmount { get; set => field = Math.Max(value, 0); }

    public bool IsRoyalActive { get; set; }

    public int SpeedBoost { get; set => field = Math.Clamp(value, 0, 100); }

    public int ChaliceBoost { get; set => field = Math.Clamp(value, 0, 100); }

    public int ResourceCapBoost { get; set => field = Math.Max(value, 0); }

    public bool[] IsRewardCollected { get; set => field = ForAllSteps(value); } = new bool[MostSteps];

    public bool[] IsRoyalRewardCollected { get; set => field = ForAllSteps(value); } = new bool[MostSteps];

    /// <summary>
    /// The empty arrays pass through the setters and come out as fresh ones with nothing collected.
    /// </summary>
    public void Reset(string seasonID)
    {
        (SeasonID, IsRoyalActive, IsRewardCollected, IsRoyalRewardCollected) = (seasonID, false, [], []);
        ActiveSeasonStep = LastQuestAmount = SpeedBoost = ChaliceBoost = ResourceCapBoost = 0;
    }

    /// <summary>
    /// Makes a new array for null and lengthens a short one, keeping its entries: 10 flags become
    /// 30, the last 20 false. A longer one is not cut.
    /// </summary>
    private static bool[] ForAllSteps(bool[]? stored)
    {
        Array.Resize(ref stored, Math.Max(stored?.Length ?? 0, MostSteps));
        return stored;
    }
}
