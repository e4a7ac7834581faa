namespace Quillmere.Devices;

/// <param name="timerId">The timer.</param>
/// <param name="duration">Its whole length in seconds.</param>
/// <param name="remaining">The seconds left.</param>
/// <param name="status">Expired at the last call.</param>
public delegate void TimerCallback(string timerId, double duration, double remaining, EnumTimerStatus status);

public sealed class TimerListener(string timerID, TimerCallback callback)
{
    public string TimerID { get; } = timerID;

    public TimerCallback Callback { get; } = callback;
}
