using Quillmere.Analytics;
using Quillmere.Backend.Identity;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Backend.Crm;

[Pending]
public sealed class CRMUserSegmentationService : AbstractService, IService, ICRMUserSegmentationService
{
    [ServiceDependency] internal IUserService userService = null!;
    [ServiceDependency] internal IAnalyticsService analyticsService = null!;

    public void FetchUserSegments(Action successCallback, Action errorCallback) { }

    public List<string> GetUserSegments() => [];

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
