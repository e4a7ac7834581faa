namespace Quillmere.Devices;

/// <summary>Named countdowns that survive a restart, and the server's time as far as it is known.</summary>
public interface ITimerService
{
    /// <summary>Whether the difference to the server's time has to be asked for again.</summary>
    bool isDirty { get; }

    /// <summary>The server's time at its last answer, in seconds since 1970.</summary>
    double RemoteLastUpdatedTime { get; }

    /// <summary>When that answer came, by the clock of the device.</summary>
    DateTime RemoteLastUpdatedLocalTime { get; }

    /// <summary>Seconds by which the server's clock is ahead.</summary>
    double RemoteLocalTimeDelta { get; set; }

    /// <summary>Reads them as they are stored. Nobody listens to them yet.</summary>
    void LoadTimers();

    /// <summary>A timer whose id is taken is ignored: the first one stays.</summary>
    void AddTimer(TimerData? timerData, bool start);

    /// <summary>The timer with its remaining time by the clock; none for an unknown id.</summary>
    TimerData? GetTimer(string id);

    void RemoveTimer(string id);

    /// <summary>None when there is no timer.</summary>
    List<string>? GetTimerIDList();

    /// <summary>Calls back once a second until the timer expires. False when the timer doesn't run.</summary>
    bool AddListener(string id, TimerCallback? callback);

    void RemoveListener(string id);

    void RemoveAllListeners();

    bool HasListener(string id);

    /// <summary>Starts from the full duration, also when the timer runs or has expired.</summary>
    void StartTimer(string id);

    /// <summary>Removes the timer and its listeners.</summary>
    void StopTimer(string id);

    void UpdateRemoteTime();

    bool IsRemoteTimeDirty();

    void MarkRemoteTimeDirty();

    void MarkRemoteTimeClear();

    /// <summary>The server's time as far as it is known.</summary>
    DateTime UtcNow();
}
