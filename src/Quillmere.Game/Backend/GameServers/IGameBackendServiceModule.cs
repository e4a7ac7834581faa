using Quillmere.Services;
using Quillmere.Services.Logging;

namespace Quillmere.Backend.GameServers;

/// <summary>One field of the game's server, such as its live events.</summary>
public interface IGameBackendServiceModule : IService
{
    void SetLogger(LogWriter logger);
}
