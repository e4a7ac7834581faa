namespace Quillmere.Backend.AbTests;

/// <summary>The test that the player is in, and those that lie behind; each is stored as JSON.</summary>
public sealed class ABTestUserData
{
    public ABTestInstanceData? currentInstance;

    /// <summary>Read only when a test is left.</summary>
    public List<ABTestInstanceHistoryData>? historyData;
}

public sealed record ABTestInstanceHistoryData(
    string? TestKey,
    string? VariantKey,
    string? RegisterTimestamp,
    string? RegisterAppVersion,
    string? RegisterBuildNumber,
    string? LeaveTimestamp,
    string? LeaveAppVersion,
    string? LeaveBuildNumber,
    string? TestSlug);

public sealed class ABTestConfigData
{
    public const long Never = -1;

    /// <summary>In seconds since 1970.</summary>
    public long LastRegisterCalledTimestamp = Never;

    /// <summary>Tests that the player has left without the server knowing it yet.</summary>
    public List<string>? ForcedExitButNotNotifiedTestKeyList;
}
