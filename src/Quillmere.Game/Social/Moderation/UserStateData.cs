namespace Quillmere.Social;

/// <summary>What moderation decided about the player.</summary>
public struct UserStateData(string? state)
{
    public string? incidentTag = "";

    /// <summary>Whether the player has been told.</summary>
    public bool isInformed;

    /// <summary>Seconds since 1970; none when the state has no end.</summary>
    public long? expireTimestamp;

    public string? reasonId = "";

    /// <summary>One of <see cref="PulsegateServiceConsts.State"/>.</summary>
    public string? state = state;

    public UserStateData(string? incidentTag, bool isInformed, long? expireTimestamp, string? reasonId, string? state)
        : this(state) =>
        (this.incidentTag, this.isInformed, this.expireTimestamp, this.reasonId) = (incidentTag, isInformed, expireTimestamp, reasonId);

    public readonly bool IsClear() => state == PulsegateServiceConsts.State.CLEAR;

    public readonly bool IsWarned() => state == PulsegateServiceConsts.State.WARNED;

    /// <summary>For a time only.</summary>
    public readonly bool IsBanned() => state == PulsegateServiceConsts.State.BANNED;

    public readonly bool IsBannedPermanently() => state == PulsegateServiceConsts.State.BANNED_PERMANENTLY;

    public readonly bool IsInformed() => isInformed;
}
