/*
 * Keeps text attributes by key and writes the whole dictionary to one record at each change. Awake
 * must run before SetAttribute, which would otherwise replace the stored attributes with only the
 * new one.
 */
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Backend.Crm;

public sealed class CRMAttributeManagementService : AbstractService, IService, ICRMAttributeManagementService
{
    private const string AttributesKey = "crm_attributes";

    [ServiceDependency] internal IPersistencyService persistencyService = null!;

    private Dictionary<string, string> _attributes = [];

    public void Awake() => _attributes = persistencyService.GetRecord<Dictionary<string, string>>(AttributesKey) ?? [];

    public void Start() { }

    public void Destroy() { }

    public void SetAttribute(string key, string value)
    {
        _attributes[key] = value;
        persistencyService.SetRecord(AttributesKey, _attributes);
    }
}
