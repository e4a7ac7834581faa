namespace Quillmere.Services;

/// <summary>Runs a service through its life and keeps its status, if it has one.</summary>
public sealed class ServiceDecorator(IService serviceToDecorate) : IService
{
    private readonly AbstractService? _serviceAsAbstractService = serviceToDecorate as AbstractService;

    /// <summary>None for a service that doesn't derive from <see cref="AbstractService"/>.</summary>
    public EnumServiceStatus? Status => _serviceAsAbstractService?.Status;

    public IService getOriginalService() => serviceToDecorate;

    public void Awake()
    {
        _serviceAsAbstractService?.PrepareToWake();
        serviceToDecorate.Awake();
        _serviceAsAbstractService?.Status = EnumServiceStatus.AWAKE;
    }

    public void Start()
    {
        _serviceAsAbstractService?.Status = EnumServiceStatus.STARTING;
        serviceToDecorate.Start();
        _serviceAsAbstractService?.Status = EnumServiceStatus.STARTED;
    }

    public void Destroy()
    {
        _serviceAsAbstractService?.Status = EnumServiceStatus.DESTROYING;
        serviceToDecorate.Destroy();
        _serviceAsAbstractService?.Status = EnumServiceStatus.DESTROYED;
    }
}
