/*
 * Keeps one static table from interface type to instance, shared by all callers. Both Register
 * forms end in the same null checks, and IsValidRegistration must pass before TryAdd touches the
 * table. Resolve only reads, so a controller has to be registered before it is asked for.
 */
using Quillmere.Engine;

namespace Quillmere.Core.Locators;

/// <summary>Finds controllers by their interface in one table, in which the first registration stays and every refusal is logged.</summary>
public static class CServiceLocator
{
    private static Dictionary<Type, object> _services = [];

    /// <summary>
    /// The key is the compile-time T, not the runtime class: a variable declared as a class is
    /// refused even if that class implements the interface.
    /// </summary>
    public static void Register<T>(T serviceInstance) => Register(typeof(T), serviceInstance);

    public static void Register(Type? serviceType, object? serviceInstance)
    {
        const string Failed = "in service locater is failed because";
        if (serviceInstance is null)
            Reports.Warning(serviceType is null
                ? $"Registering service {Failed} service type and service instance is null."
                : $"Registering {serviceType.Name} {Failed} service instance is null.");
        else if (serviceType is null)
            Reports.Warning($"Registering {serviceInstance.GetType().Name} {Failed} service type is null.");
        else if (IsValidRegistration(serviceType, serviceInstance) && !_services.TryAdd(serviceType, serviceInstance))
            Reports.Warning($"Type of '{serviceType.Name}' is already exist in Service Locator.");
    }

    /// <summary>
    /// Logs the reason for a refusal itself, so Register adds no message when this gives false.
    /// </summary>
    public static bool IsValidRegistration(Type serviceType, object serviceInstance)
    {
        if (!serviceType.IsInterface)
        {
            Reports.Error(
                "Service type is not an interface, you should register interface instead of concrete classes for service type argument.");
            return false;
        }

        if (serviceType.IsInstanceOfType(serviceInstance))
            return true;

        Reports.Error($"Service instance({serviceInstance.GetType().Name}) is not implementing right interface ({serviceType.Name}).");
        return false;
    }

    /// <summary>None when nobody has registered one.</summary>
    public static T? Resolve<T>() where T : class => (T?)Resolve(typeof(T));

    public static object? Resolve(Type? serviceType)
    {
        // Matches the exact key only: an instance registered under a derived interface is not
        // found under its base interface.
        if (serviceType is not null)
            return _services.GetValueOrDefault(serviceType);

        Reports.Warning("Null service type passed to Service Locator. This is not accepted behavior.");
        return null;
    }

    internal static void Reset() => _services = [];
}
