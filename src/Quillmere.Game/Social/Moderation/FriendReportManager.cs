namespace Quillmere.Social;

public sealed class FriendReportManager
{
    private static FriendReportManager? _instance;

    private FriendReportManager() { }

    public static FriendReportManager Instance => _instance ??= new FriendReportManager();

    /// <summary>A new list each time.</summary>
    public static ReportReason[] REPORT_REASONS =>
    [
        new("inappropriate_name", "Inappropriate or rude name", ""),
        new("offensive_camp", "Offensive Camp", ""),
        new("other", "Other", ""),
    ];

    internal static void Reset() => _instance = null;
}
