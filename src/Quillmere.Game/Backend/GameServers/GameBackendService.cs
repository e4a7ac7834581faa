using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Backend.GameServers;

/// <summary>Switched off in this build: it is never available and holds no module.</summary>
public sealed class GameBackendService : AbstractService, IService, IGameBackendService
{
    internal Dictionary<Type, IGameBackendServiceModule> gbsModuleMap = [];

    [Pending]
    public bool IsAuthenticated => false;

    public bool IsAvailable => false;

    public void AddModule<T>() where T : class, IGameBackendServiceModule { }

    public T? GetModule<T>() where T : class, IGameBackendServiceModule => gbsModuleMap.GetValueOrDefault(typeof(T)) as T;

    public void RemoveModule<T>() where T : class, IGameBackendServiceModule { }

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
