namespace Quillmere.Social;

/// <summary>What moderation decided about the player.</summary>
public struct UserStateData(string state)
{
    public string incidentTag = "";

    /// <summary>Whether the player has been told.</summary>
    public bool isInformed;

    /// <summary>Seconds since 1970; none when the state has no end.</summary>
    public long? expireTimestamp;
    public string reasonId = "";

    /// <summary>"CLEAR", "WARNED", "BANNED" or "BANNED_PERMANENTLY".</summary>
    public string state = state;
}
