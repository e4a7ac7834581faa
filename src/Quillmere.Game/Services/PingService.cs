/*
 * Sends an analytics event at a fixed interval while the installation is young. Start stores the
 * time of a first install, compares its age with the lifetime and, if it is lower, has SetInterval
 * attach the Ping routine. Destroy stops that routine.
 */
using Quillmere.Analytics;
using Quillmere.Backend.Identity;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Services;

/// <summary>Pings once a minute during the first week after the installation.</summary>
public sealed class PingService : AbstractService, IService, IPingService
{
    private const string INSTALL_TIMESTAMP = "ping_install_timestamp";
    private const string EVENT_TYPE_VALUE = "ping";
    private const string EVENT_TYPE_KEY = "type";
    private const double MINUTE = 60_000;
    /// <summary>
    /// In milliseconds: 7 * 24 * 60 * 60,000 = 604,800,000.
    /// </summary>
    private const double SERVICE_LIFETIME = 7 * 24 * 60 * MINUTE;

    [ServiceDependency] internal IAnalyticsService _analytics = null!;
    [ServiceDependency] internal IUserService _user = null!;
    [ServiceDependency] internal IPersistencyService _persistency = null!;

    private Routine? _timer;

    public void Awake() { }

    public void Start()
    {
        var now = Clock.Current.LocalNow.Ticks;
        var installed = _persistency.GetLong(INSTALL_TIMESTAMP, 0);
        if (_user.IsFirstInstall() && EmberfoldAppConfig.MINUTE_TRACKING_ENABLED)
        {
            installed = now;
            _persistency.SetLong(INSTALL_TIMESTAMP, installed, flush: false);
        }

        // Without a stored time, installed is 0 and the age counts from year 1, far above the
        // limit, so no pings start.
        if (TimeSpan.FromTicks(now - installed).TotalMilliseconds < SERVICE_LIFETIME)
            SetInterval(MINUTE);
    }

    public void SetInterval(double value)
    {
        // Stops the former routine, so that two never ping side by side.
        Destroy();
        _timer = SceneAttachment.AttachCoroutine(Ping((float)(value / 1000)));
    }

    public void Destroy() => _timer?.Stop();

    private IEnumerator<Wait> Ping(float seconds)
    {
        while (true)
        {
            // The wait comes first: with 60,000 ms the first ping follows after 60 seconds.
            yield return Wait.UnscaledSeconds(seconds);
            if (!EmberfoldAppConfig.MINUTE_TRACKING_ENABLED)
                yield break;

            _analytics.TrackEvent(EVENT_TYPE_VALUE, new Dictionary<string, string> { [EVENT_TYPE_KEY] = EVENT_TYPE_VALUE });
        }
    }
}
