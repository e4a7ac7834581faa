using System.Reflection;
using System.Threading;

namespace Quillmere.Engine.Content;

/// <summary>The component classes that templates may name: all that the engine and the assemblies above it hold.</summary>
internal static class ComponentTypes
{
    private static readonly Lock _lock = new();
    private static readonly HashSet<Assembly> _seen = [];
    private static readonly Dictionary<string, Type?> _types = [];

    /// <summary>Finds a class by its name, or by its full name where several share one.</summary>
    public static Type? Find(string name, out bool isAmbiguous)
    {
        lock (_lock)
        {
            if (!_types.TryGetValue(name, out var type))
            {
                Collect();
                _types.TryGetValue(name, out type);
            }

            isAmbiguous = type is null && _types.ContainsKey(name);
            return type;
        }
    }

    private static void Collect()
    {
        var engine = typeof(Component).Assembly;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (assembly != engine && !Array.Exists(assembly.GetReferencedAssemblies(), r => r.Name == engine.GetName().Name))
                continue;
            if (!_seen.Add(assembly))
                continue;

            foreach (var type in assembly.GetTypes())
            {
                if (type.IsAbstract || type.IsGenericTypeDefinition || !type.IsSubclassOf(typeof(Component))
                    || type.GetConstructor(Type.EmptyTypes) is null)
                    continue;

                if (!_types.TryAdd(type.Name, type))
                    _types[type.Name] = null;
                _types.TryAdd(type.FullName!.Replace('+', '.'), type);
            }
        }
    }
}
