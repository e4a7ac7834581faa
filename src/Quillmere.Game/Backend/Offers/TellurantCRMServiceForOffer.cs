using Quillmere.Backend.Crm;
using Quillmere.Backend.Identity;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Backend.Offers;

[Pending]
public sealed class TellurantCRMServiceForOffer : AbstractService, IService, ICRMServiceForOffer
{
    [ServiceDependency] internal ITIDService tidService = null!;
    [ServiceDependency] internal ICRMService crmService = null!;

    public void RequestOffer(string reqId, Dictionary<string, object> attributes, List<Dictionary<string, object>> assignments) { }

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
