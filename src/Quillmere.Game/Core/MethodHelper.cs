using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>Runs callbacks later for code that has no scene object of its own. What has been asked for ends with the scene.</summary>
public sealed partial class MethodHelper : Component
{
    private static MethodHelper? _instance;
    private static DateTime _lastSecond;

    private readonly List<(Action Callback, Routine Routine)> _intervals = [];
    private Action? _perFrame;
    private Action? _afterFrame;
    private Action? _perFixedFrame;
    private Action? _perSecond;
    private Action<bool>? _onPause;
    private Action<bool>? _onFocus;
    private Action? _onQuit;

    private static MethodHelper Instance => Existing ?? (_instance = new SceneObject("Method Helper").Add<MethodHelper>());

    /// <summary>For those who only take back: they may do so while their scene is torn down.</summary>
    private static MethodHelper? Existing => _instance.IsAlive() ? _instance : _instance = Stage.Current.Find<MethodHelper>();

    /// <summary>Waits in scaled game time.</summary>
    public static Routine Call(Action callback, float delay) => Instance.StartRoutine(CallDelayed(callback, delay));

    /// <summary>Calls at the end of every frame, this one included, for as long as the answer is true.</summary>
    public static Routine RepeatCall(Func<bool> func) => Instance.StartRoutine(CallRepeated(func));

    public static void Stop(Routine routine) => routine.Stop();

    public static void StopCallRepead(Routine routine) => routine.Stop();

    public static void CallInterval(Action callback, float interval, float firstDelay)
    {
        var host = Instance;
        host._intervals.Add((callback, host.StartRoutine(host.CallAgainAndAgain(callback, interval, firstDelay))));
    }

    /// <summary>Ends every interval of that callback.</summary>
    public static void StopInterval(Action callback)
    {
        if (Existing is not { } host)
            return;

        foreach (var (known, routine) in host._intervals)
            if (known == callback)
                routine.Stop();
        host._intervals.RemoveAll(static i => !i.Routine.IsRunning);
    }

    // A callback that was added twice runs twice, and has to be removed twice.

    public static void CallPerFrame(Action callback) => Instance._perFrame += callback;

    public static void StopPerFrame(Action callback) => Existing?._perFrame -= callback;

    public static void CallAfterFrame(Action callback) => Instance._afterFrame += callback;

    public static void StopAfterFrame(Action callback) => Existing?._afterFrame -= callback;

    public static void CallPerFixedFrame(Action callback) => Instance._perFixedFrame += callback;

    public static void StopPerFixedFrame(Action callback) => Existing?._perFixedFrame -= callback;

    /// <summary>About once a second on the wall clock; a second that was slept through is not made up for.</summary>
    public static void CallPerSecond(Action callback) => Instance._perSecond += callback;

    public static void StopPerSecond(Action callback) => Existing?._perSecond -= callback;

    /// <summary>The argument is true on pause and false on resume.</summary>
    public static void CallOnPause(Action<bool> callback) => Instance._onPause += callback;

    public static void StopOnPause(Action<bool> callback) => Existing?._onPause -= callback;

    public static void CallOnFocus(Action<bool> callback) => Instance._onFocus += callback;

    public static void StopOnFocus(Action<bool> callback) => Existing?._onFocus -= callback;

    public static void CallOnQuite(Action callback) => Instance._onQuit += callback;

    public static void StopOnQuite(Action callback) => Existing?._onQuit -= callback;

    internal static void Reset() => (_instance, _lastSecond) = (null, default);

    protected override void OnStep()
    {
        if (Clock.Current.UtcNow - _lastSecond >= TimeSpan.FromSeconds(1))
        {
            Handlers.Run(_perSecond, this);
            _lastSecond = Clock.Current.UtcNow;
        }

        Handlers.Run(_perFrame, this);
    }

    protected override void OnLateStep() => Handlers.Run(_afterFrame, this);

    protected override void OnFixedStep() => Handlers.Run(_perFixedFrame, this);

    protected override void OnPause(bool paused) => Handlers.Run(_onPause, paused, this);

    protected override void OnFocus(bool focused) => Handlers.Run(_onFocus, focused, this);

    protected override void OnQuit() => Handlers.Run(_onQuit, this);

    private static IEnumerator<Wait> CallDelayed(Action callback, float delay)
    {
        yield return Wait.Seconds(delay);
        callback();
    }

    private static IEnumerator<Wait> CallRepeated(Func<bool> func)
    {
        do
            yield return Wait.EndOfFrame;
        while (func());
    }

    private IEnumerator<Wait> CallAgainAndAgain(Action callback, float interval, float firstDelay)
    {
        yield return Wait.Seconds(firstDelay);
        while (true)
        {
            Handlers.Run(callback, this);
            yield return Wait.Seconds(interval);
        }
    }
}
