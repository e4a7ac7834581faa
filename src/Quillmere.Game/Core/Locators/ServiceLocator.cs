using System.Linq;
using Quillmere.Engine;

namespace Quillmere.Core.Locators;

/// <summary>
/// Finds long-lived controllers by their interface. A scope that was created earlier answers first; a later registration replaces.
/// </summary>
/// <remarks>Not to be confused with the registry in <see cref="Quillmere.Services"/>, which also starts its services.</remarks>
public static class ServiceLocator
{
    private const string Global = "global";

    private static OrderedDictionary<string, Dictionary<Type, object>> _scopes = NewScopes();

    public static void CreateScope(string scope) => _scopes.TryAdd(scope, []);

    public static void RemoveScope(string scope) => _scopes.Remove(scope);

    public static bool IsValidRegistration(Type serviceType, object? serviceInstance) =>
        serviceInstance is not null && serviceType.IsInterface && serviceType.IsInstanceOfType(serviceInstance);

    /// <summary>Does nothing unless the type is an interface that the instance has.</summary>
    public static void Register<TService>(TService serviceInstance, string scope = Global)
    {
        if (IsValidRegistration(typeof(TService), serviceInstance))
            Store(typeof(TService), serviceInstance!, scope);
    }

    /// <summary>Makes an object with the component that serves, and destroys the component that served before.</summary>
    public static TService Register<TService, TComponent>(string objectName, string scope = Global)
        where TService : class
        where TComponent : Component, TService, new()
    {
        var service = new SceneObject(objectName).Add<TComponent>();
        if (Store(typeof(TService), service, scope) is Component replaced)
            replaced.Destroy();
        return service;
    }

    public static void RegisterSingleton<TSingleton>(TSingleton? instance, string scope = Global)
    {
        if (instance is not null)
            Store(typeof(TSingleton), instance, scope);
    }

    public static TService? Resolve<TService>() where TService : class => (TService?)Find(typeof(TService));

    /// <exception cref="ArgumentException">Nobody has registered one.</exception>
    public static TSingleton ResolveSingleton<TSingleton>() => (TSingleton)(Find(typeof(TSingleton))
        ?? throw new ArgumentException($"Singleton of type '{typeof(TSingleton).Name}' not found in Service Locator."));

    internal static void Reset() => _scopes = NewScopes();

    private static OrderedDictionary<string, Dictionary<Type, object>> NewScopes() => new() { [Global] = [] };

    private static object? Find(Type type) => _scopes.Values.Select(s => s.GetValueOrDefault(type)).FirstOrDefault(i => i is not null);

    /// <summary>Answers what stood there before.</summary>
    private static object? Store(Type type, object instance, string scope)
    {
        CreateScope(scope);
        var instances = _scopes[scope];
        var replaced = instances.GetValueOrDefault(type);
        instances[type] = instance;
        return replaced;
    }
}
