/*
 * Tests the timer service against a stage whose clock can be moved at will. Begin gives each test
 * a new stage, store and service; Add starts a timer at the clock's present time, and Hear writes
 * down what a listener is told. Listeners are called in steps of a second as the stage runs, while
 * the remaining time of a timer follows the clock. NextRun builds a second service over the same
 * store, as a restart of the game would.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Devices;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Tests.Devices;

public class TimerServiceTests
{
    private const string Key = "ef__timermanager";

    private readonly List<string> _heard = [];
    private GameStage _stage = null!;
    private PersistencyService _store = null!;
    private TimerService _timers = null!;

    [SetUp]
    public void Begin()
    {
        // NUnit shares one instance of the class among its tests by default, so the list would
        // keep the calls of the test before.
        _heard.Clear();
        _stage = new GameStage();
        _store = new PersistencyService([]);
        // The store is booted before the timer service is created, so it is in place for the
        // timers to be saved in.
        ServiceLocator.Instance.BootService(typeof(IPersistencyService), _store);
        _timers = new TimerService();
        ServiceLocator.Instance.BootService(typeof(ITimerService), _timers);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// A duration of 4 reaches exactly 0, which is told as a running second, and the end follows
    /// one second later. With 3.5 the step after 0.5 is already the end.
    /// </summary>
    [TestCase(4, "3 2 1 0 EXPIRED")]
    [TestCase(3.5, "2.5 1.5 0.5 EXPIRED")]
    public void AListenerHearsEverySecondAndTheEndOnce(double duration, string heard)
    {
        Add("egg", duration);
        _timers.AddListener("egg", Hear);

        _stage.Clock.Scale = 0; // real seconds count
        _stage.Run(seconds: 8);

        Assert.That(string.Join(' ', _heard), Is.EqualTo(heard));
        Assert.That(_timers.HasListener("egg"), Is.False);
        Assert.That(_timers.GetTimer("egg")!.Status, Is.EqualTo(EnumTimerStatus.EXPIRED), "it stays until somebody removes it");
    }

    [Test]
    public void TwoListenersCountATimerDownTwiceAsFastAndTheFirstHearsTheEnd()
    {
        Add("egg", 4);
        _timers.AddListener("egg", Hear);
        _timers.AddListener("egg", (_, _, _, status) => _heard.Add($"second {status}"));

        _stage.Run(seconds: 4);

        // Each listener takes its own second off the shared timer. Four seconds are therefore gone
        // after two, and the third second brings the end, which the first listener hears alone.
        Assert.That(_heard, Is.EqualTo(new[] { "2", "second STARTED", "0", "second STARTED", "EXPIRED" }));
    }

    [Test]
    public void CallbacksMayStopTimersAndStartThemAgain()
    {
        var rounds = 0;
        void Again(string id, double duration, double remaining, EnumTimerStatus status)
        {
            if (status != EnumTimerStatus.EXPIRED)
                return;

            rounds++;
            _timers.StopTimer("other");
            _timers.StartTimer(id);
            // The end removes the listener, so it has to be added again for the next round.
            _timers.AddListener(id, Again);
        }

        Add("egg", 0.5);
        Add("other", 100);
        _timers.AddListener("egg", Again);
        _timers.AddListener("other", Hear);

        _stage.Run(seconds: 3.5f);

        // Half a second is over at the first whole second, so 3.5 seconds hold three rounds. The
        // first of them stops the other timer before its listener is called.
        Assert.That(rounds, Is.EqualTo(3));
        Assert.That(_heard, Is.Empty);
        Assert.That(_stage.Errors, Is.Empty);
    }

    [Test]
    public void ALongFrameIsCountedOneSecondAFrame()
    {
        Add("egg", 100);
        _timers.AddListener("egg", Hear);

        // One frame of ten seconds calls nobody by itself. Its seconds are told one by one in the
        // next frames, so the listener is at 96 when the clock has passed ten seconds.
        _stage.Step(10);
        Assert.That(_heard, Is.Empty);
        for (var i = 0; i < 4; i++)
            _stage.Step();

        Assert.That(_heard, Is.EqualTo(new[] { "99", "98", "97", "96" }));
        Assert.That(_timers.GetTimer("egg")!.RemainingTime, Is.EqualTo(89), "the clock knows better");
    }

    [Test]
    public void TimeThatPassesWhileTheGameIsMinimisedIsMadeUpFor()
    {
        Add("egg", 100);
        _timers.AddListener("egg", Hear);
        _stage.Clock.SetUtcNow(_stage.Clock.UtcNow.AddSeconds(30.5));

        _stage.Run(seconds: 0.6f);

        // The 30.5 seconds away and the 0.6 played make 31 whole seconds, and 100 less 31 is 69.
        Assert.That(_heard[^1], Is.EqualTo("69"));
    }

    [Test]
    public void AfterANightTimersAskTheClockAndNewOnesPayNothingForIt()
    {
        Add("day", 24 * 3600);
        Add("hour", 3600);
        _timers.AddListener("day", Hear);
        _timers.AddListener("hour", Hear);
        _stage.Clock.SetUtcNow(_stage.Clock.UtcNow.AddHours(8));
        _stage.Step();
        Add("new", 3600);
        _timers.AddListener("new", Hear);

        _stage.Run(seconds: 1.1f);

        // Eight hours leave 57,600 seconds of the day; a little over one more, in whole seconds,
        // gives 57598. The timer added afterwards has lost just its own second.
        Assert.That(_heard, Is.EqualTo(["EXPIRED", "57598", "3599"]));
    }

    [Test]
    public void ATakenIdKeepsItsTimerAndAStartBeginsAnew()
    {
        Add("egg", 60);
        // The id is in use, so these 5 seconds are ignored. The restart at the end shows it by
        // giving the full 60 again.
        _timers.AddTimer(new TimerData("egg", _stage.Clock.UtcNow, 5, false), start: true);
        _stage.Run(seconds: 70);
        Assert.That(_timers.GetTimer("egg")!.Status, Is.EqualTo(EnumTimerStatus.EXPIRED));
        Assert.That(_timers.AddListener("egg", Hear), Is.False);

        _timers.StartTimer("egg");

        var timer = _timers.GetTimer("egg")!;
        Assert.That((timer.Status, timer.RemainingTime), Is.EqualTo((EnumTimerStatus.STARTED, 60)));
    }

    [Test]
    public void TheStoredFormIsPlainJsonAndTheNextRunReadsIt()
    {
        // The quarter of a second shows that the stored time keeps its fraction.
        _stage.Clock.SetUtcNow(new DateTime(2024, 5, 1, 9, 30, 0, 250, DateTimeKind.Utc));
        Add("egg", 60.5);
        const string Stored =
            """[{"ID":"egg","ActivationTime":"2024-05-01T09:30:00.25Z","RemainingTime":0"""
            + ""","Duration":60.5,"Status":1,"RemoteSyncFlag":false}]""";
        Assert.That(_store.GetString(Key, null), Is.EqualTo(Stored));

        _stage.Run(seconds: 10);
        // Of 60.5 seconds 50.5 are left, reported as 50.
        Assert.That(NextRun().GetTimer("egg")!.RemainingTime, Is.EqualTo(50));

        _timers.RemoveTimer("egg");
        Assert.That(_store.GetString(Key, null), Is.Empty);
        Assert.That(NextRun().GetTimerIDList(), Is.Null);
    }

    /// <summary>
    /// Left out are a null entry, one without an id, a repeated id, and durations no date can hold:
    /// 1e15 seconds are more than 31 million years.
    /// </summary>
    [TestCase("no json")]
    [TestCase("""[null,{"Duration":5},{"ID":"egg","Duration":5},{"ID":"egg","Duration":7}]""", "egg")]
    [TestCase("""[{"ID":"for ever","Duration":1e300},{"ID":"backwards","Duration":-1e15},{"ID":"egg","Duration":5}]""", "egg")]
    [Expects("can't be read")]
    public void BrokenStoredTimersAreLeftOut(string stored, params string[] ids)
    {
        _store.SetString(Key, stored, flush: false);
        Assert.That(NextRun().GetTimerIDList() ?? [], Is.EqualTo(ids));
    }

    [Test]
    public void TheServerIsAskedAgainInEverLongerSteps()
    {
        var server = new Server(_stage);
        var timers = NextRun(server);
        timers.UpdateRemoteTime();
        _stage.Run(seconds: 70);
        // The waits between the attempts are 1, 1, 2, 3, 5, 10, 15 and 30 seconds. The service
        // stays dirty until an answer comes.
        Assert.That(server.AskedAt.Select(t => (int)Math.Round(t)), Is.EqualTo(new[] { 0, 1, 2, 4, 7, 12, 22, 37, 67 }));
        Assert.That(timers.isDirty, Is.True);

        server.IsDown = false;
        timers.UpdateRemoteTime();
        Assert.That(timers.UtcNow(), Is.EqualTo(_stage.Clock.UtcNow.AddSeconds(timers.RemoteLocalTimeDelta)));
        // The server is 90 seconds ahead, and UtcNow adds that difference to the local clock.
        Assert.That((timers.RemoteLocalTimeDelta, timers.isDirty), Is.EqualTo((90, false)));
    }

    private void Add(string id, double seconds) =>
        _timers.AddTimer(new TimerData(id, _stage.Clock.UtcNow, seconds, remoteSyncFlag: false), start: true);

    /// <summary>
    /// The invariant culture keeps the decimal point, so 2.5 reads the same on every machine.
    /// </summary>
    private void Hear(string id, double duration, double remaining, EnumTimerStatus status) =>
        _heard.Add(status == EnumTimerStatus.EXPIRED ? "EXPIRED" : FormattableString.Invariant($"{remaining:0.###}"));

    private static TimerService NextRun(IServerClock? server = null)
    {
        var timers = new TimerService(server);
        new ServiceDecorator(timers).Awake();
        timers.Start();
        return timers;
    }

    private sealed class Server(GameStage stage) : IServerClock
    {
        public readonly List<double> AskedAt = [];
        public bool IsDown = true;

        public void GetUtc(Action<double> onSuccess, Action<Exception> onError)
        {
            // The attempt is noted before it fails, in real seconds, and the answer comes within
            // the call itself.
            AskedAt.Add(stage.Clock.UnscaledTime);
            if (IsDown)
                onError(new InvalidOperationException("down"));
            else
                onSuccess(Math.Floor((stage.Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds) + 90);
        }
    }
}
