using System.Threading.Tasks;
using Quillmere.Analytics;
using Quillmere.Backend.Identity;
using Quillmere.Engine;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Social;

[Pending]
public sealed class PulsegateService : AbstractService, IService, IPulsegateService
{
    [ServiceDependency] internal IPersistencyService persistenceService = null!;
    [ServiceDependency] internal IUserService userService = null!;
    [ServiceDependency] internal IAnalyticsService analyticsService = null!;

    public ReportReason[] GetReportReasons() => [];

    public Task<bool> SubmitReport(string userId, ReportReason reason, string language) => Task.FromResult(false);

    public bool CanReport(string userId) => false;

    public UserStateData GetUserState() => new("CLEAR");

    public void SetUserInformed() { }

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
