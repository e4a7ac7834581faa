using System.Linq;
using Quillmere.Services.Errors;
using Quillmere.Services.Logging;

namespace Quillmere.Services;

/// <summary>
/// The long-lived services by the interface under which callers ask for them. Each is woken and started as it is
/// registered, so it can depend on those before it and on none after.
/// </summary>
public sealed class ServiceLocator
{
    private const string Red = "#ff0000";

    private static ServiceLocator? _instance;

    private readonly LogWriter _logger = HWLogger.GetLogWriter("ServiceLocator");
    private readonly OrderedDictionary<Type, ServiceDecorator> _services = [];
    private bool _firstRun = true;

    private ServiceLocator() { }

    public static ServiceLocator Instance => _instance ??= new ServiceLocator();

    /// <summary>From the end of the first batch until <see cref="Destroy"/>.</summary>
    public bool isBooted { get; private set; }

    /// <summary>The interface of the service that wakes or starts now, or that failed to.</summary>
    public Type? Booting { get; private set; }

    /// <summary>The interfaces of all registered services, in the order in which they started.</summary>
    public IReadOnlyList<Type> Registered => _services.Keys;

    /// <summary>
    /// Registers a batch in its order. What a service throws while it wakes or starts ends the batch and reaches the caller.
    /// </summary>
    /// <returns>What the callback returns; true without one.</returns>
    public bool LoadServices(OrderedDictionary<Type, IService> services, ConfigurationFunction? loadPostCallback = null)
    {
        foreach (var (serviceKey, service) in services.ToArray())
            BootService(serviceKey, service);

        if (_firstRun)
        {
            _firstRun = false;
            isBooted = true;
        }

        var result = loadPostCallback?.Invoke() ?? true;
        _logger.Info($"Loading services {(result ? "completed successfully!" : "failed!")}");
        return result;
    }

    /// <summary>False when the service was skipped: it or its key is missing, or the key is taken.</summary>
    public bool BootService(Type? serviceKey, IService? service)
    {
        if (service is null)
            return Skip($"Service object is null with service key \"{serviceKey?.FullName}\".");
        if (serviceKey is null)
            return Skip("Service key is null!");
        if (_services.ContainsKey(serviceKey))
            return Skip($"Service already loaded with service key \"{serviceKey.FullName}\".");

        Booting = serviceKey;
        var decorator = new ServiceDecorator(service);
        decorator.Awake();
        _logger.Info($"Service \"{serviceKey.FullName}\" is awake!");
        decorator.Start();
        _logger.Info($"Service \"{serviceKey.FullName}\" is started!");
        _services.Add(serviceKey, decorator);
        Booting = null;
        return true;
    }

    /// <summary>An absent service is an <see cref="HWException"/>, never null.</summary>
    public IService GetService(Type? serviceType)
    {
        if (Find(serviceType) is { } decorator)
            return decorator.getOriginalService();

        const int Code = HWCoreErrors.SERVICE_NOT_INITIALIZED_OR_NOT_FOUND;
        string[] args = [serviceType?.FullName ?? "UNKNOWN"];
        _logger.Critical(HWExceptionHelper.CreateErrorMessage(Code, serviceType, args));
        throw HWExceptionHelper.CreateException(Code, serviceType, args);
    }

    public T GetService<T>() where T : class => (T)GetService(typeof(T));

    public bool HasService(Type? serviceType) => Find(serviceType) is not null;

    public bool HasService<T>() where T : class => HasService(typeof(T));

    /// <summary>Services without a status count as started once they are registered.</summary>
    public bool IsServiceStarted(Type? serviceType) =>
        Find(serviceType) is { } decorator && decorator.Status is null or EnumServiceStatus.STARTED;

    public EnumServiceStatus GetServiceStatus(Type? serviceType)
    {
        if (Find(serviceType) is not { } decorator)
            return EnumServiceStatus.NOT_STARTED;
        if (decorator.Status is { } status)
            return status;

        _logger.Critical(
            "Trying to check status of a service which is implemented with Service API V1 from a V2 API method. "
            + "\"ServiceLocator.Instance.GetServiceStatus(Type)\" method only works with services implemnented V2. "
            + "Please update your service implementation.");
        return EnumServiceStatus.NOT_STARTED;
    }

    /// <summary>Ends every service; they can still be looked up.</summary>
    public void Destroy()
    {
        foreach (var service in _services.Values)
            service.Destroy();
        isBooted = false;
    }

    internal static void Reset() => _instance = null;

    private ServiceDecorator? Find(Type? serviceType) => serviceType is null ? null : _services.GetValueOrDefault(serviceType);

    private bool Skip(string reason)
    {
        _logger.Log(LogLevel.Custom, $"{reason} Skipping in this load operation.", Red);
        return false;
    }
}
