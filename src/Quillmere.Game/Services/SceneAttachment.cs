using Quillmere.Engine;

namespace Quillmere.Services;

/// <summary>Outlives all scenes, so that classes without a scene object of their own can run routines on it.</summary>
public sealed class SceneAttachment : Component
{
    private static SceneAttachment? _instance;

    private readonly List<Action> _updateListeners = [];
    private readonly List<Action<bool>> _pauseListeners = [];
    private readonly List<Action> _updating = []; // listeners may change the list while they are called

    public static SceneAttachment GetInstance()
    {
        if (_instance.IsAlive())
            return _instance;

        _instance?.SceneObject.Destroy();
        return _instance = new SceneObject("_SceneAttachment") { SurvivesScenes = true }.Add<SceneAttachment>();
    }

    public static Routine AttachCoroutine(IEnumerator<Wait> routine) => GetInstance().StartRoutine(routine);

    public static void KillCoroutine(Routine routine) => routine.Stop();

    /// <summary>Calls back once a frame, however often the same callback is added.</summary>
    public static void AddUpdateListener(Action callback) => AddOnce(GetInstance()._updateListeners, callback);

    public static void RemoveUpdateListener(Action callback) => GetInstance()._updateListeners.Remove(callback);

    /// <summary>Calls back with true when the game is paused and with false when it goes on.</summary>
    public static void AddPauseListener(Action<bool> callback) => AddOnce(GetInstance()._pauseListeners, callback);

    public static void RemovePauseListener(Action<bool> callback) => GetInstance()._pauseListeners.Remove(callback);

    internal static void Reset() => _instance = null;

    protected override void OnStep()
    {
        _updating.AddRange(_updateListeners);
        foreach (var listener in _updating)
        {
            try
            {
                listener();
            }
            catch (Exception exception)
            {
                Reports.Error("An update listener failed.", exception);
            }
        }

        _updating.Clear();
    }

    protected override void OnPause(bool paused)
    {
        foreach (var listener in _pauseListeners.ToArray())
        {
            try
            {
                listener(paused);
            }
            catch (Exception exception)
            {
                Reports.Error("A pause listener failed.", exception);
            }
        }
    }

    private static void AddOnce<T>(List<T> listeners, T callback)
    {
        if (!listeners.Contains(callback))
            listeners.Add(callback);
    }
}
