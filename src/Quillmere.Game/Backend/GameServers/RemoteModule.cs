namespace Quillmere.Backend.GameServers;

/// <summary>A module that hands its calls to an adapter, which it has from its waking to its end.</summary>
/// <param name="name">As log lines and errors call it.</param>
/// <param name="makeAdapter">Gets the configured name.</param>
public abstract class RemoteModule<TAdapter>(string name, Func<string?, TAdapter> makeAdapter) : AbstractGameBackendServiceModule
    where TAdapter : class
{
    protected internal TAdapter? Adapter { get; set; }

    public override void Awake()
    {
        Adapter = makeAdapter(AdapterName);
        Become(EnumModuleStatus.AWAKE, "awake");
    }

    public override void Start() => Become(EnumModuleStatus.STARTED, "started");

    public override void Destroy()
    {
        Adapter = null;
        Become(EnumModuleStatus.DESTROYED, "destroyed");
    }

    /// <summary>The adapter, if it may be called now; otherwise none, and the caller has been told why.</summary>
    protected TAdapter? Guarded(Action<GameBackendServiceException> onError)
    {
        if (Adapter is null)
            onError(new GameBackendServiceException($"{name} module adapter is not set."));
        else if (GameBackend.AuthenticationModule?.IsAuthenticated != true)
            onError(new GameBackendServiceException("You must authenticate to the backend service first"));
        else
            return Adapter;
        return null;
    }

    private void Become(EnumModuleStatus status, string word)
    {
        Status = status;
        Logger?.Info($"GameBackendService {name} module is {word}!");
    }
}
