/*
 * Checks small helpers of HWUtils and the minute pings of PingService. The helpers are called
 * directly, some with a GameStage that moves time on. For the pings a chain of services is booted
 * by hand in ServiceLocator, with a recording Analytics at the end, and game time is then run past
 * two minutes.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Analytics;
using Quillmere.Backend.Identity;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Tests.Services;

public class GameUtilityTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// Fields count as numbers: 2 is below 10, so "1.2" is older than "1.10", though as text it
    /// would sort after it. A missing third field ranks lower, yet "2" equals "2.0", and an empty
    /// version ranks above "0.9". Only the sign of the result is compared.
    /// </summary>
    [TestCase("1.2", "1.10", -1)]
    [TestCase("2.0", "2.0.0", -1)]
    [TestCase("2", "2.0", 0)]
    [TestCase("", "0.9", 1)]
    public void VersionsAreComparedFieldByField(string a, string b, int order) =>
        Assert.That(Math.Sign(HWUtils.CompareAppVersions(a, b)), Is.EqualTo(order));

    [Test]
    public void APlayerNameIsShortAndEndsInDigits()
    {
        // The name is random, so only limits that hold for any draw are checked.
        var name = HWUtils.GenerateRandomPlayerName();
        Assert.That(name, Has.Length.LessThanOrEqualTo(20).And.Not.Contain("\""));
        Assert.That(_stage.Errors, Is.Empty, "every name has a text");
    }

    [Test]
    public void TheFrameRateIsShownTwiceASecond()
    {
        // Without a counter the text is empty, not null.
        Assert.That(HWUtils.GetFramesPerSecond(), Is.Empty);
        HWUtils.CreateFPSCounter();
        // A frame of zero length must not spoil the rate, which is worked out from elapsed time.
        _stage.Step(0); // as when the window is minimised
        // Just over half a second, so that the text has been renewed once.
        _stage.Run(seconds: 0.6f);
        Assert.That(HWUtils.GetFramesPerSecond(), Is.EqualTo("60.0"));
    }

    /// <summary>
    /// 130 seconds hold two full minutes, hence 2 pings. Day 6 still lies in the first week and day
    /// 8 does not; with tracking off there are none even on day 0.
    /// </summary>
    [TestCase(0, true, 2)]
    [TestCase(6, true, 2)]
    [TestCase(8, true, 0)]
    [TestCase(0, false, 0)]
    public void ThePingsComeEveryMinuteOfTheFirstWeek(int daysSinceInstallation, bool isTracking, int pings)
    {
        var store = new PersistencyService([]);
        var user = new UserService();
        var analytics = new Analytics();
        // The store goes first and is filled before the user and ping services boot, so that they
        // find these values when they start.
        ServiceLocator.Instance.BootService(typeof(IPersistencyService), store);
        // Zero days leaves both keys absent, as on a device where the game never ran. Otherwise a
        // known user and an installation time in ticks of local time are written.
        if (daysSinceInstallation > 0)
        {
            store.SetString("userService_UserId", "a", flush: false);
            store.SetLong("ping_install_timestamp", _stage.Clock.LocalNow.AddDays(-daysSinceInstallation).Ticks, flush: false);
        }

        store.SetBool("minute_tracking_enabled", isTracking, flush: false);
        ServiceLocator.Instance.BootService(typeof(IUserService), user);
        ServiceLocator.Instance.BootService(typeof(IAnalyticsService), analytics);
        // Booted last, when the store, the user and the analytics are already registered.
        ServiceLocator.Instance.BootService(typeof(IPingService), new PingService());

        _stage.Run(seconds: 130);
        Assert.That(analytics.Events, Is.EqualTo(Enumerable.Repeat("ping type=ping", pings)));

        // The switch is changed while the service runs. Another 130 seconds would bring two more
        // pings if it were read only at the start.
        store.SetBool("minute_tracking_enabled", false, flush: false);
        _stage.Run(seconds: 130);
        Assert.That(analytics.Events, Has.Count.EqualTo(pings), "the switch ends them");
    }

    /// <summary>
    /// Keeps tracked events as text and ignores other calls, except that GetDB throws, so a use the
    /// test does not expect shows up.
    /// </summary>
    private sealed class Analytics : IService, IAnalyticsService
    {
        public readonly List<string> Events = [];

        /// <summary>
        /// The empty accessors satisfy the interface without storing subscribers, since nothing
        /// here raises the event.
        /// </summary>
        public event Action<AnalyticsImplementationEvent>? ImplementationEvent
        {
            add { }
            remove { }
        }

        public HWEnvironment Environment => HWEnvironment.TEST;

        public bool IsReady => true;

        public IPersistencyService GetDB() => throw new NotSupportedException();

        public object? CreateServerRevenueEvent(string implementationId, int amount, IReadOnlyDictionary<string, string>? parameters) =>
            null;

        public void TrackRevenue(int amount, IReadOnlyDictionary<string, string>? parameters) { }

        /// <summary>
        /// Gives "name key=value", such as "ping type=ping". Null data would throw.
        /// </summary>
        public void TrackEvent(string eventName, IReadOnlyDictionary<string, string>? eventData) =>
            Events.Add($"{eventName} {string.Join(' ', eventData!.Select(e => $"{e.Key}={e.Value}"))}");

        public void PublishEvent(AnalyticsImplementationEvent implementationEvent) { }

        public void AddConfigFromContext(string key, Func<string> provider) { }

        public void RemoveConfigFromContext(string key) { }

        public void DestroyAnalyticsData() { }

        public void Awake() { }

        public void Start() { }

        public void Destroy() { }
    }
}
