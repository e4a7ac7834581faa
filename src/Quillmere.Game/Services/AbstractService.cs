using System.Reflection;
using Quillmere.Services.Contexts;
using Quillmere.Services.Errors;
using Quillmere.Services.Logging;

namespace Quillmere.Services;

/// <summary>
/// Base of the services: gives them a log and a status and fills their dependencies. The service itself also implements
/// <see cref="IService"/> and the interface under which it is registered.
/// </summary>
public abstract class AbstractService(ISubContextDef? contextDef = null)
{
    /// <summary>Moves forward only, while the registry wakes, starts and destroys the service.</summary>
    public EnumServiceStatus Status { get; internal set; }

    /// <summary>The log of the service's class; there from the moment it is woken.</summary>
    protected LogWriter Logger { get; private set; } = null!;

    internal void PrepareToWake()
    {
        Status = EnumServiceStatus.AWAKING;
        Logger = HWLogger.GetLogWriter(GetType());
        ResolveDependencies();
        InitSubContext();
    }

    private void ResolveDependencies()
    {
        foreach (var field in GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (!field.IsDefined(typeof(ServiceDependencyAttribute)))
                continue;

            var service = Find(field.FieldType);
            field.SetValue(this, service);
            Logger.Info($"Injecting service \"{service.GetType().FullName}\" as dependency to \"{GetType().FullName}\"");
        }
    }

    private IService Find(Type dependency)
    {
        try
        {
            return ServiceLocator.Instance.GetService(dependency);
        }
        catch (HWException exception) when (exception.ErrorCode == HWCoreErrors.SERVICE_NOT_INITIALIZED_OR_NOT_FOUND)
        {
            throw HWExceptionHelper.CreateException(
                HWCoreErrors.SERVICE_DEPENDENCY_NOT_INITIALIZED_OR_NOT_FOUND, GetType(), [dependency.FullName!]);
        }
    }

    private void InitSubContext()
    {
        if (contextDef is null)
            return;

        contextDef.Init();
        if (!contextDef.Validate(out var reason))
            throw HWExceptionHelper.CreateException(HWCoreErrors.SDK_SUB_CONTEXT_CANNOT_BE_VALIDATED, GetType(), [reason]);
    }
}
