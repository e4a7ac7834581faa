/*
 * Sets stamps a number of seconds from the stage's present and checks the edges of their cycles,
 * their end and their age.
 */
using NUnit.Framework;
using Quillmere.Core;

namespace Quillmere.Tests.Core;

public class TimeStampTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Start() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// The appointment itself counts as the first cycle: 150 seconds late with cycles of 60 makes
    /// 3, and moving on by 180 leaves 30. At exactly -60 the second cycle is also over, so a full
    /// 60 remain.
    /// </summary>
    [TestCase(10, 0, 10)]
    [TestCase(0, 1, 60)]
    [TestCase(-59, 1, 1)]
    [TestCase(-60, 2, 60)]
    [TestCase(-150, 3, 30)]
    public void APastAppointmentMovesToItsNextCycle(int secondsFromNow, int cycles, int secondsUntilNext)
    {
        var stamp = new TimeStamp(secondsFromNow);
        Assert.That(stamp.Appointment_GetElapsedCycles(60, makeTimerCurrent: true), Is.EqualTo(cycles));
        Assert.That(stamp.SecondsLeft, Is.EqualTo(secondsUntilNext));
    }

    [Test]
    public void AnAppointmentIsDoneInItsOwnSecond()
    {
        var stamp = new TimeStamp(1);
        Assert.That((stamp.Going, stamp.Done), Is.EqualTo((true, false)));
        _stage.Run(seconds: 1.1f);
        Assert.That((stamp.Going, stamp.Done), Is.EqualTo((false, true)));
    }

    /// <summary>
    /// Both ends belong to the two hours: 0 and 7200 seconds ago count, 7201 doesn't.
    /// </summary>
    [TestCase(1, false)]
    [TestCase(0, true)]
    [TestCase(-7200, true)]
    [TestCase(-7201, false)]
    public void OnlyThePastCountsAsWithinTheLastHours(int secondsFromNow, bool within) =>
        Assert.That(new TimeStamp(secondsFromNow).HappenedWithin_Hours(2), Is.EqualTo(within));
}
