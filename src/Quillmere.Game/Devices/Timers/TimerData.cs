using Quillmere.Engine;

namespace Quillmere.Devices;

/// <summary>A named countdown; the fields are the members of its JSON.</summary>
public sealed class TimerData(string id, DateTime activationTime, double duration, bool remoteSyncFlag)
{
    public string ID = id;

    /// <summary>In UTC.</summary>
    public DateTime ActivationTime = activationTime;

    /// <summary>Seconds, as they were last counted.</summary>
    public double RemainingTime;

    /// <summary>Seconds.</summary>
    public double Duration = duration;
    public EnumTimerStatus Status;

    /// <summary>Keeps <see cref="RemainingTime"/> as it was counted: the clock of the device has no say in it.</summary>
    public bool RemoteSyncFlag = remoteSyncFlag;

    public TimeSpan TimeSinceUnlockStarted() => Clock.Current.UtcNow - ActivationTime;

    /// <summary>The part that has passed, despite the name: 0 at the start, 1 at the end, more after it.</summary>
    public double GetRemainingTimePercentage() => TimeSinceUnlockStarted().TotalSeconds / Duration;
}
