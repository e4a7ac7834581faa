/*
 * Keeps the difference between the server's clock and the device's, which UtcNow adds to the local
 * time. UpdateRemoteTime asks the server; an answer sets the difference and clears isDirty, while
 * an error sets isDirty and starts a delayed retry.
 */
using System.Globalization;
using Quillmere.Engine;
using Quillmere.Services;
using Quillmere.Services.Utilities;

namespace Quillmere.Devices;

// How far the clock of the device is off the server's. Without a server to ask, not at all.
public sealed partial class TimerService
{
    /// <summary>
    /// Errors in a row wait 1, 1, 2, 3, 5, 10, 15 and then 30 seconds each time.
    /// </summary>
    private static readonly float[] _secondsUntilRetry = [1, 1, 2, 3, 5, 10, 15, 30];

    private int _retries;
    private Routine? _retry;

    public bool isDirty { get; private set; } = true;

    public double RemoteLastUpdatedTime { get; private set; }

    public DateTime RemoteLastUpdatedLocalTime { get; private set; }

    public double RemoteLocalTimeDelta { get; set; }

    public void UpdateRemoteTime()
    {
        // A waiting retry is stopped first, or it would ask a second time beside this request.
        if (_retry is { IsRunning: true })
        {
            _retry.Stop();
            _retries = 0;
        }

        AskServer();
    }

    public bool IsRemoteTimeDirty() => isDirty;

    public void MarkRemoteTimeDirty() => isDirty = true;

    public void MarkRemoteTimeClear() => isDirty = false;

    public DateTime UtcNow() => Clock.Current.UtcNow.AddSeconds(RemoteLocalTimeDelta);

    private void AskServer()
    {
        try
        {
            // Without a server clock nothing is called back, and isDirty stays as it was.
            serverClock?.GetUtc(OnServerTime, OnServerError);
        }
        catch (Exception exception)
        {
            Reports.Error("The server can't be asked for its time.", exception);
            RetryLater();
        }
    }

    private void OnServerTime(double seconds)
    {
        Logger.Info(string.Create(CultureInfo.InvariantCulture, $"--------------------->>> UpdateRemoteTime.Success ({seconds})"));
        _retries = 0;
        RemoteLastUpdatedTime = seconds;
        RemoteLastUpdatedLocalTime = Clock.Current.UtcNow;
        // Positive when the server is ahead: 1000 there and 990 here give 10.
        RemoteLocalTimeDelta = seconds - TimeUtils.ToEpochSeconds(RemoteLastUpdatedLocalTime);
        isDirty = false;
    }

    private void OnServerError(Exception exception)
    {
        Logger.Info($"--------------------->>> UpdateRemoteTime.Error {exception}");
        isDirty = true;
        RetryLater();
    }

    private void RetryLater() => _retry = SceneAttachment.AttachCoroutine(Retry());

    private IEnumerator<Wait> Retry()
    {
        yield return Wait.UnscaledSeconds(_secondsUntilRetry[_retries]);
        // Stops at the last index, 7, so the array is never overrun.
        _retries = Math.Min(_retries + 1, _secondsUntilRetry.Length - 1);
        AskServer();
    }
}
