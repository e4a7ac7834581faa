using Quillmere.Languages;

namespace Quillmere.Social;

/// <summary>The reasons for which moderation acts, and their words.</summary>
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

    public static Dictionary<string, string> reasonLocalisationMap => new()
    {
        ["inappropriate_name"] = "Dialogs/Report_Option2",
        ["offensive_camp"] = "Dialogs/Report_Option5",
        ["other"] = "Dialogs/Report_Option_Others",
    };

    /// <summary>In seconds.</summary>
    public static long GetReportCooldown() => PulsegateServiceConsts.DEFAULT_USER_REPORT_TIME_LIMIT_SECONDS;

    public static string GetReasonLocalizationKey(string id) => reasonLocalisationMap.GetValueOrDefault(id, id);

    public static string GetReasonLocalizationKey(ReportReason reason) => reasonLocalisationMap.GetValueOrDefault(reason.id, reason.text);

    /// <summary>For the player to read; a reason that the game doesn't know stays as the server named it.</summary>
    public static string GetReportReason(UserStateData userStateData) =>
        reasonLocalisationMap.TryGetValue(userStateData.reasonId ?? "", out var term)
            ? ScriptLocalization.Get(term)
            : userStateData.reasonId ?? "";

    internal static void Reset() => _instance = null;
}
