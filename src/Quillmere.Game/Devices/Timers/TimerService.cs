using System.Text.Json;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Devices;

/// <summary>
/// Ticks once a second while somebody listens. The map is stored when it changes, never by the countdown: what is left
/// after a restart follows from the time of activation.
/// </summary>
public sealed partial class TimerService(IServerClock? serverClock = null) : AbstractService, IService, ITimerService
{
    /// <summary>Seconds. Timers that have begun since the pause pay for it, too.</summary>
    private const double MostToMakeUpFor = 60;

    private static readonly double _longestTime = TimeSpan.FromDays(100_000).TotalSeconds;

    private readonly OrderedDictionary<string, TimerData> _timers = [];
    private readonly List<TimerListener> _listeners = [];
    private readonly List<TimerListener> _visiting = []; // kept, so that a second costs no memory
    private Routine? _loop;

    [ServiceDependency] internal IPersistencyService persistencyService = null!;

    public void Awake() { }

    public void Start() => LoadTimers();

    public void LoadTimers()
    {
        _timers.Clear();
        _listeners.Clear();
        if (persistencyService.GetString(EFConsts.PERSISTENCY_KEY__TIMER_MANAGER_DATA, "") is not { Length: > 0 } stored)
            return;

        Logger.Info("Persisted timer management data restored from disk.");
        try
        {
            foreach (var timer in Json.Read<TimerData?[]>(stored) ?? [])
            {
                if (string.IsNullOrEmpty(timer?.ID) || !CanBeCounted(timer))
                    continue;

                _timers.TryAdd(timer.ID, timer);
            }
        }
        catch (JsonException exception)
        {
            Reports.Error("The stored timers can't be read.", exception);
        }
    }

    public void Destroy() => _loop?.Stop();

    public void AddTimer(TimerData? timerData, bool start)
    {
        if (string.IsNullOrEmpty(timerData?.ID) || !_timers.TryAdd(timerData.ID, timerData))
            return;

        if (start)
            StartTimer(timerData.ID);
        else
            Store();
    }

    public TimerData? GetTimer(string id)
    {
        var timer = Find(id);
        if (timer is null or { RemoteSyncFlag: true })
            return timer;

        var end = timer.ActivationTime.AddSeconds(Math.Truncate(timer.Duration));
        timer.RemainingTime = Math.Truncate((end - Clock.Current.UtcNow).TotalSeconds);
        if (timer.RemainingTime <= 0)
            Expire(timer);
        return timer;
    }

    public void RemoveTimer(string id)
    {
        if (Find(id) is null)
            return;

        Reports.Info($"Timer removed: {id}");
        _timers.Remove(id);
        Store();
    }

    public List<string>? GetTimerIDList() => _timers.Count > 0 ? [.. _timers.Keys] : null;

    public void StartTimer(string id)
    {
        if (Find(id) is not { } timer)
            return;

        timer.ActivationTime = Clock.Current.UtcNow;
        timer.Status = EnumTimerStatus.STARTED;
        Store();
    }

    public void StopTimer(string id)
    {
        RemoveListener(id);
        RemoveTimer(id);
    }

    public bool AddListener(string id, TimerCallback? callback)
    {
        if (callback is null || Find(id) is not { Status: EnumTimerStatus.STARTED } timer)
            return false;

        _listeners.Add(new TimerListener(id, callback));
        timer.RemainingTime = (timer.ActivationTime - Clock.Current.UtcNow).TotalSeconds + timer.Duration;
        if (_loop is not { IsRunning: true })
            _loop = SceneAttachment.AttachCoroutine(Loop());
        return true;
    }

    public void RemoveListener(string id) => _listeners.RemoveAll(listener => listener.TimerID == id);

    /// <summary>The countdown ends at its next second.</summary>
    public void RemoveAllListeners() => _listeners.Clear();

    public bool HasListener(string id) => _listeners.Exists(listener => listener.TimerID == id);

    /// <summary>They also come with the cloud save, and no date lies as far ahead as a number can say.</summary>
    private static bool CanBeCounted(TimerData timer) =>
        timer.Duration >= 0 && timer.Duration <= _longestTime && Math.Abs(timer.RemainingTime) <= _longestTime;

    private static void Expire(TimerData timer)
    {
        timer.RemainingTime = 0;
        timer.Status = EnumTimerStatus.EXPIRED;
    }

    private static void Call(TimerListener listener, TimerData timer)
    {
        try
        {
            listener.Callback(timer.ID, timer.Duration, timer.RemainingTime, timer.Status);
        }
        catch (Exception exception)
        {
            Reports.Error($"A listener of the timer \"{timer.ID}\" failed.", exception);
        }
    }

    /// <summary>
    /// Counts by the clock of the device, since no frame counts the time for which the window was minimised. One second a
    /// frame at most: after a pause the rest follows in the next ones. After a long one each timer looks at the clock instead.
    /// </summary>
    private IEnumerator<Wait> Loop()
    {
        var passed = 0d;
        var last = Clock.Current.UtcNow;
        while (true)
        {
            if (passed > 1)
            {
                Tick();
                if (_listeners.Count == 0)
                    yield break;

                Tell();
                passed--;
            }

            var now = Clock.Current.UtcNow;
            passed += Math.Max(0, (now - last).TotalSeconds); // the player may set the clock back
            last = now;
            if (passed > MostToMakeUpFor)
            {
                foreach (var listener in _listeners)
                    GetTimer(listener.TimerID);
                passed = 0;
            }

            yield return Wait.NextFrame;
        }
    }

    /// <summary>Takes a second off for each listener, so that a timer with two of them runs twice as fast.</summary>
    private void Tick()
    {
        foreach (var listener in Visit())
        {
            if (!_listeners.Contains(listener)) // a callback has removed it meanwhile
                continue;

            if (Find(listener.TimerID) is not { } timer)
            {
                RemoveListener(listener.TimerID);
            }
            else if (timer.RemainingTime >= 1)
            {
                timer.RemainingTime--;
            }
            else
            {
                Expire(timer);
                Store();
                RemoveListener(timer.ID); // first: the callback may start the timer again and listen anew
                Call(listener, timer);
            }
        }
    }

    private void Tell()
    {
        foreach (var listener in Visit())
            if (_listeners.Contains(listener) && Find(listener.TimerID) is { } timer)
                Call(listener, timer);
    }

    /// <summary>The listeners of now: callbacks may change the list while it is walked.</summary>
    private List<TimerListener> Visit()
    {
        _visiting.Clear();
        _visiting.AddRange(_listeners);
        return _visiting;
    }

    private TimerData? Find(string? id)
    {
        if (string.IsNullOrEmpty(id) || !_timers.TryGetValue(id, out var timer))
            return null;

        var began = StoredTime.Past(timer.ActivationTime, Clock.Current.UtcNow);
        if (began != timer.ActivationTime)
        {
            timer.ActivationTime = began;
            Store(); // or it would begin anew with each start of the game
        }

        return timer;
    }

    private void Store() =>
        persistencyService.SetString(EFConsts.PERSISTENCY_KEY__TIMER_MANAGER_DATA, _timers.Count > 0 ? Json.Write(_timers.Values) : "",
            flush: true);
}
