using Quillmere.Engine;

namespace Quillmere.Services.Factories;

/// <summary>
/// Makes objects by a short name: with the suffix "Controller", the class ZarinpalController is made for "Zarinpal".
/// It knows every concrete class of T's assembly that can stand for T.
/// </summary>
public sealed class Factory<T> where T : class
{
    private readonly Dictionary<string, Type> _objects = [];

    public Factory(string suffixPhrase)
    {
        foreach (var type in typeof(T).Assembly.GetTypes())
            if (type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && type.IsAssignableTo(typeof(T)))
                _objects.Add(type.Name.Replace(suffixPhrase, "", StringComparison.Ordinal), type);
    }

    /// <summary>A new object, made with the constructor that takes these arguments; none when no class has the name.</summary>
    public T? CreateInstance(string objectName, params object[] args)
    {
        if (_objects.TryGetValue(objectName, out var type))
            return (T)Activator.CreateInstance(type, args)!;

        Reports.Error($"There is No Game Event Controller With Name : {objectName}");
        return null;
    }
}
