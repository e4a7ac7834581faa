namespace Quillmere.Progress;

/// <summary>The quest that is being played, with all that was drawn for it.</summary>
public sealed class DailyQuestActiveInfo
{
    public string questId = "";
    public string questTextKey = "";
    public string requestedItemId = "";
    public int requestedItemCount;

    /// <summary>What has arrived at the ship.</summary>
    public int collectedItemCount;

    public string rewardedItemId = "";
    public int rewardItemCount;

    /// <summary>In percent.</summary>
    public float bonusChance;

    public string bonusItemId = "";
    public int bonusItemCount;
}
