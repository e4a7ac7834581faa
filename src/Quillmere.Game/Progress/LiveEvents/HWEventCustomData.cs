namespace Quillmere.Progress;

/// <summary>What a live event changes in its level.</summary>
public sealed partial class HWEventCustomData
{
    /// <summary>What a completed goal drops.</summary>
    public string event_Star_Reward = "";
}
