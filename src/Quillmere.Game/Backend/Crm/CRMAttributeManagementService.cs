using Quillmere.Engine;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Backend.Crm;

[Pending]
public sealed class CRMAttributeManagementService : AbstractService, IService, ICRMAttributeManagementService
{
    [ServiceDependency] internal IPersistencyService persistencyService = null!;

    public void SetAttribute(string key, string value) { }

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
