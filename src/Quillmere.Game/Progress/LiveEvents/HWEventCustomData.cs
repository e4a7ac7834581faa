namespace Quillmere.Progress;

/// <summary>What a live event changes in its level.</summary>
public sealed partial class HWEventCustomData
{
    /// <summary>What a completed goal drops.</summary>
    public string event_Star_Reward = "";

    /// <summary>What a camp needs to take part.</summary>
    public int dragon_power_threshold = 25;
}
