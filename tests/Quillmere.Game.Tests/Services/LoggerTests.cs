/*
 * Checks the text of a log line and the filter rules of HWLogger. A TestPlugin added to the
 * logger's container catches the lines that pass the filter, and the tests read them back from it.
 * Rules belong to the static HWLogger, so they also reach writers made later.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Services.Logging;

namespace Quillmere.Tests.Services;

public class LoggerTests
{
    private GameStage _stage = null!;
    private TestPlugin _sink = null!;

    [SetUp]
    public void Listen()
    {
        _stage = new GameStage();
        // A fixed time makes the stamp in the expected line exact.
        _stage.Clock.SetUtcNow(new DateTime(2024, 5, 1, 9, 30, 0, DateTimeKind.Utc));
        HWLogger.GetPluginContainer().AddPlugin(_sink = new TestPlugin());
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void ALineCarriesTimeLevelAndCategory()
    {
        var log = HWLogger.GetLogWriter("ServiceLocator");

        log.Info("ready");
        Assert.That(_sink.Pop()!.BuildMessage(), Is.EqualTo("[HW] [2024-05-01 09:30:00] [Info] [ServiceLocator] ready"));

        // The colour tags enclose the whole line, and level Custom is printed as Debug.
        log.Log(LogLevel.Custom, "done", HWLogger.COLOR__YELLOW);
        Assert.That(
            _sink.Pop()!.BuildMessage(), Is.EqualTo("<color=#ffff00ff>[HW] [2024-05-01 09:30:00] [Debug] [ServiceLocator] done</color>"));
    }

    /// <summary>
    /// A rule reads category, dot, levels joined by "|", then "=" and 1, 0, true or false; outer
    /// spaces and the case of levels do not matter. Verbose is off unless switched on. With no
    /// level named, "*.=false" silences them all, while "ServiceLocator=true", which has no dot,
    /// changes nothing.
    /// </summary>
    [TestCase(" ServiceLocator.verbose=1 ", "Verbose Debug Info Warning Critical Fatal Custom")]
    [TestCase("*.=false", "")]
    [TestCase("Service*.debug|info=0", "Warning Critical Fatal Custom")]
    [TestCase("ServiceLocator*.=0", "Debug Info Warning Critical Fatal Custom", Description = "the prefix must be shorter than the name")]
    [TestCase("ServiceLocator=true", "Debug Info Warning Critical Fatal Custom")]
    [TestCase("Other.debug=0", "Debug Info Warning Critical Fatal Custom")]
    public void ARuleSwitchesLevelsAlsoOfCategoriesStillToCome(string rule, string levels)
    {
        // Set before the writer exists, so the rule has to be remembered and applied when the
        // writer is made.
        HWLogger.SetFilterRule(rule);
        var log = HWLogger.GetLogWriter("ServiceLocator");

        foreach (var level in Enum.GetValues<LogLevel>())
            log.Log(level, "line");

        Assert.That(string.Join(' ', _sink.stack.Select(line => line.logLevel)), Is.EqualTo(levels));
    }

    /// <summary>
    /// Switching off without naming a level is allowed, but switching on is not.
    /// </summary>
    [TestCase("ServiceLocator.debug=yes")]
    [TestCase("ServiceLocator.=1", Description = "names no level")]
    public void ABrokenRuleIsAnError(string rule)
    {
        HWLogger.GetLogWriter("ServiceLocator");
        Assert.Throws<FormatException>(() => HWLogger.SetFilterRule(rule));
        // A rejected rule must not be kept, or making the next writer would fail on it.
        Assert.DoesNotThrow(() => HWLogger.GetLogWriter("Shop"));
    }
}
