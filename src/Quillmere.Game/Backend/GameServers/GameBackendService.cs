/*
 * An inert service that meets the interface without running any module, and the log through which
 * the backend code writes. Its lifecycle methods leave the module map alone, so lookups in an
 * untouched map give null.
 */
using Quillmere.Services;
using Quillmere.Services.Logging;

namespace Quillmere.Backend.GameServers;

/// <summary>Switched off in this build: it is never available and holds no module.</summary>
public sealed class GameBackendService : AbstractService, IService, IGameBackendService
{
    internal Dictionary<Type, IGameBackendServiceModule> gbsModuleMap = [];

    /// <summary>
    /// Asks GameBackend and not the map below, so the answer depends on the service given to
    /// GameBackend.Init.
    /// </summary>
    public bool IsAuthenticated => GameBackend.AuthenticationModule?.IsAuthenticated == true;

    public bool IsAvailable => false;

    private static LogWriter Writer => HWLogger.GetLogWriter("GameBackend");

    public static void Log(string text) => Writer.Log(LogLevel.Custom, text);

    public static void LogMock(string text) => Writer.Log(LogLevel.Custom, text, HWLogger.DEFAULT_MOCK_LOG_COLOR);

    public void AddModule<T>() where T : class, IGameBackendServiceModule { }

    /// <summary>
    /// The lookup is by exact type: asking for an interface or base class doesn't find a module
    /// stored under its own class.
    /// </summary>
    public T? GetModule<T>() where T : class, IGameBackendServiceModule => gbsModuleMap.GetValueOrDefault(typeof(T)) as T;

    public void RemoveModule<T>() where T : class, IGameBackendServiceModule { }

    public void Awake() { }

    public void Start() => Log("GameBackendService Engine SDK version: 3.0.2");

    public void Destroy() { }
}
