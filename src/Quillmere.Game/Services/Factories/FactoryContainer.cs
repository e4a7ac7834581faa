using System.Diagnostics.CodeAnalysis;

namespace Quillmere.Services.Factories;

/// <summary>Factories by name.</summary>
public static class FactoryContainer
{
    private static Dictionary<string, IFactory> _factories = [];

    /// <summary>False when the name or the factory is missing, or the name is taken and may not be replaced.</summary>
    public static bool Register([NotNullWhen(true)] string? key, [NotNullWhen(true)] IFactory? factory, bool replace = true)
    {
        if (string.IsNullOrEmpty(key) || factory is null || (!replace && _factories.ContainsKey(key)))
            return false;

        _factories[key] = factory;
        return true;
    }

    public static IFactory? Get(string? key) => key is null ? null : _factories.GetValueOrDefault(key);

    /// <summary>Returns what was removed, or none.</summary>
    public static IFactory? Remove(string? key, bool destroyFactory = false)
    {
        if (Get(key) is not { } factory)
            return null;

        if (destroyFactory)
            factory.Destroy();
        _factories.Remove(key!);
        return factory;
    }

    /// <summary>Forgets all factories without destroying them.</summary>
    public static void Clear() => _factories.Clear();

    public static int Size() => _factories.Count;

    internal static void Reset() => _factories = [];
}
