using System.Threading.Tasks;

namespace Quillmere.Social;

/// <summary>Moderation: reports about others, and what reports about the player led to.</summary>
public interface IPulsegateService
{
    ReportReason[] GetReportReasons();

    /// <summary>True when the server accepted the report.</summary>
    Task<bool> SubmitReport(string userId, ReportReason reason, string language);

    /// <summary>Each player can be reported once a day.</summary>
    bool CanReport(string userId);

    UserStateData GetUserState();

    /// <summary>The player has seen the present incident.</summary>
    void SetUserInformed();
}
