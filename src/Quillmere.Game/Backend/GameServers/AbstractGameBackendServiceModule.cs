using Quillmere.Services.Contexts;
using Quillmere.Services.Logging;

namespace Quillmere.Backend.GameServers;

public enum EnumModuleStatus { NOT_STARTED, AWAKE, STARTED, DESTROYED }

/// <summary>Base of the modules: their status and their log.</summary>
public abstract class AbstractGameBackendServiceModule : IGameBackendServiceModule
{
    public EnumModuleStatus Status { get; protected set; }

    /// <summary>The kind of adapter that the configuration wants.</summary>
    protected static string? AdapterName => Context.GetInstance().GetData("ctx/gamebackend", "gameBackendAdapter") as string;

    protected LogWriter? Logger { get; private set; }

    public abstract void Awake();

    public abstract void Start();

    public abstract void Destroy();

    public void SetLogger(LogWriter logger) => Logger = logger;
}
