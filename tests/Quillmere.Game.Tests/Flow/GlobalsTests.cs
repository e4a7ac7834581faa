/*
 * Checks the helpers in Globals for chance, text, numbers and dates, and the HWClock that measures
 * intervals. Each test gets a new GameStage from Start, which supplies the clock and the random
 * numbers, and End disposes of it. Tests about time set the stage's clock by hand, so their
 * results don't depend on when they run.
 */
using NUnit.Framework;
using Quillmere.Devices;
using Quillmere.Flow;

namespace Quillmere.Tests.Flow;

public class GlobalsTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Start() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void OneSeedGivesOneGame()
    {
        var first = (Globals.RandomInt(0, 1000), Globals.RandomFloat(), Globals.CoinFlip());
        // The stage is replaced by hand to begin the random numbers afresh. The draws must come in
        // the same order both times, and the teardown then disposes of the second stage.
        End();
        Start();
        Assert.That((Globals.RandomInt(0, 1000), Globals.RandomFloat(), Globals.CoinFlip()), Is.EqualTo(first));
    }

    [Test]
    public void AShuffledCopyHoldsTheSameAndLeavesTheListAlone()
    {
        var list = new List<int> { 1, 2, 3, 4, 5 };
        // Only the content is compared, as a shuffle may by chance give the old order.
        Assert.That(Globals.RandomizedListCopy(list), Is.EquivalentTo(list));
        Assert.That(list, Is.EqualTo(new[] { 1, 2, 3, 4, 5 }));
    }

    [Test]
    public void AKeyWithoutWeightIsNotDrawn()
    {
        var weights = new Dictionary<string, float> { ["a"] = 0, ["b"] = 1 };
        // One draw could hit "b" by luck, so it is repeated.
        for (var i = 0; i < 100; i++)
            Assert.That(Globals.RandomElementWeighted(weights), Is.EqualTo("b"));
    }

    /// <summary>
    /// A number in the text counts as a member, so "5" is Friday, but upper and lower case must
    /// match. What can't be read gives the first member, Sunday, and one report instead of an
    /// exception.
    /// </summary>
    [TestCase("Friday", DayOfWeek.Friday, 0)]
    [TestCase("5", DayOfWeek.Friday, 0)]
    [TestCase("friday", DayOfWeek.Sunday, 1)]
    [TestCase("", DayOfWeek.Sunday, 1)]
    [Expects("ArgumentException")]
    public void AnUnknownMemberIsReportedAndReadAsTheFirst(string text, DayOfWeek expected, int reports)
    {
        Assert.That(Globals.GetEnumValue<DayOfWeek>(text), Is.EqualTo(expected));
        Assert.That(_stage.Reported, Has.Count.EqualTo(reports));
    }

    /// <summary>
    /// Missing decimals are filled with zeros and a missing point is added. With 0 decimals the
    /// point stays, so "12.345" becomes "12.".
    /// </summary>
    [TestCase("3.14159", 2, "3.14")]
    [TestCase("7", 2, "7.00")]
    [TestCase("2.5", 3, "2.500")]
    [TestCase("12.345", 0, "12.")]
    public void ANumberTextIsCutOrFilledToItsDecimals(string text, int decimals, string expected) =>
        Assert.That(Globals.TruncateFloatString(text, decimals), Is.EqualTo(expected));

    /// <summary>
    /// Only the last extension goes, so "a.b.c" keeps its first point.
    /// </summary>
    [TestCase("Tiles/land/grass.png", "grass")]
    [TestCase("a.b.c", "a.b")]
    [TestCase("plain", "plain")]
    public void APathIsStrippedToItsName(string path, string name) =>
        Assert.That(Globals.StripPathAndFileExtension(path), Is.EqualTo(name));

    /// <summary>
    /// The culture is fixed because the sign between groups of digits depends on it.
    /// </summary>
    [Test]
    [SetCulture("en-US")]
    public void NumbersAreCutAndGrouped()
    {
        Assert.That(Globals.FormatWithCommas(-1234567), Is.EqualTo("-1,234,567"));
        // Cutting goes towards zero, so -3.149 becomes -3.1. The value 3e9 is beyond the range of
        // an int and must come back as it is.
        Assert.That((Globals.Truncate(3.14159f, 2), Globals.Truncate(-3.149f, 1), Globals.Truncate(3e9f, 1)),
            Is.EqualTo((3.14f, -3.1f, 3e9f)));
        Assert.That(Globals.IntegerNoise(0), Is.EqualTo(-0.28179097f).Within(1e-6));
        // At whole numbers the smooth noise has to meet the integer noise.
        Assert.That(Globals.CoherentNoise(2), Is.EqualTo(Globals.IntegerNoise(2)));
    }

    [Test]
    public void ADateIsTodayByUtcWhateverTheLocalTime()
    {
        _stage.Clock.SetUtcNow(new DateTime(2026, 6, 1, 23, 30, 0, DateTimeKind.Utc));
        // Local time is already 03:00 on 2 June, while by UTC it is still the first.
        _stage.Clock.LocalOffset = TimeSpan.FromHours(3.5);
        Assert.That(Globals.IsToday(new DateTime(2026, 6, 1)), Is.True);
        // 36 hours before 23:30 is 11:30 on the day before, which counts as one day.
        Assert.That(Globals.DaysAgo(_stage.Clock.UtcNow.AddHours(-36)), Is.EqualTo(1));
    }

    [Test]
    public void AComplaintOpensAMailWithItsFirstWords()
    {
        var device = new MailingDevice();
        Device.Current = device;
        Globals.SendFeedbackEmail_Negative();
        // Only the end of the address is compared, so the receiver is left open. Spaces must
        // arrive as %20, even the four at the end.
        Assert.That(device.Opened, Does.EndWith("?subject=Feedback%20for%20Emberfold"
            + "&body=Emberfold%20could%20be%20better.%20I%20wish%20that...%20%20%20%20"));
    }

    [Test]
    public void AnIntervalKeepsItsBeat()
    {
        var clock = new HWClock(10f);
        _stage.Clock.SetUtcNow(_stage.Clock.UtcNow.AddSeconds(25));
        // After 25 seconds of a 10 second interval two cycles are full, and the rest is 10 minus
        // 25, thus -15.
        Assert.That((clock.IsDue(), clock.GetCyclesElapsed(), clock.GetRemaining()), Is.EqualTo((true, 2, -15)));

        // Takes off only the full cycles and keeps the 5 seconds already begun, so the next beat
        // comes after 5 seconds and not after 10.
        clock.ResetCycleSensitive();
        Assert.That((clock.GetElapsed(), clock.GetRemaining()), Is.EqualTo((5, 5)));
    }

    /// <summary>
    /// Keeps the address it is asked to open, so the test can read it and no mail program starts.
    /// </summary>
    private sealed class MailingDevice : Device
    {
        public string? Opened { get; private set; }

        public override void Open(string address) => Opened = address;
    }
}
