namespace Quillmere.Backend.GameServers;

/// <summary>The game's server in modules, each by its class.</summary>
public interface IGameBackendService
{
    bool IsAuthenticated { get; }

    bool IsAvailable { get; }

    void AddModule<T>() where T : class, IGameBackendServiceModule;

    /// <summary>None when the service has no such module.</summary>
    T? GetModule<T>() where T : class, IGameBackendServiceModule;

    void RemoveModule<T>() where T : class, IGameBackendServiceModule;
}
