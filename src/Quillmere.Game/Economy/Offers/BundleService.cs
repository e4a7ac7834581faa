using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Economy;

[Pending]
public sealed class BundleService : AbstractService, IService, IBundleService
{
    public void AddBundle(BundleData bundle) { }

    public BundleData? GetBundle(string id) => null;

    public BundleStatus GetBundleStatus(string id) => BundleStatus.EXPIRED;

    public void RefreshBundleData() { }

    public void StartBundleTimer(string id, bool listen) { }

    public void StopBundleTimer(string id) { }

    public void CreateLootContentsFromBundle(BundleData bundle, DrawnObject chest) { }

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
