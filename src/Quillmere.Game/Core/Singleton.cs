using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>The base of components of which a scene has one: whoever asks first finds it or makes it.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    private static T? _instance;

    /// <summary>Made on demand in the current scene, and gone with it.</summary>
    public static T Instance => Find() ?? (_instance = new SceneObject($"(Singleton){typeof(T).FullName}").Add<T>());

    /// <summary>Never makes one.</summary>
    public static bool Exists => Find() is not null;

    /// <summary>Or all of its scene would stay in memory until somebody asks for the next one.</summary>
    protected override void OnDestroy()
    {
        if (_instance == this)
            _instance = null;
    }

    private static T? Find() => _instance.IsAlive() ? _instance : _instance = Stage.Current.Find<T>();
}
