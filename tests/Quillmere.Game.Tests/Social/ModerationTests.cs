/*
 * Checks that a report and a fetched standing outlive a restart. Both tests set a mock adapter,
 * let the stage run, restart it and start the services again without the mock, so what they then
 * find comes from what was kept.
 */
using NUnit.Framework;
using Quillmere.Services;
using Quillmere.Social;
using Quillmere.Tests.Backend;

namespace Quillmere.Tests.Social;

public class ModerationTests
{
    /// <summary>
    /// Looked up at each use, because a restart would leave a stored service out of date.
    /// </summary>
    private static PulsegateService Service => (PulsegateService)HWServices.GetPulsegateService();

    [Test]
    public void APlayerCanBeReportedOnceADayAlsoAfterARestart()
    {
        using var stage = new GameStage();
        stage.StartServices();
        Service.Adapter = new MockPulsegateAdapter();
        var report = Service.SubmitReport("inkblot", new ReportReason("other", "Other", "Too many coins"), language: "");
        stage.Run(seconds: 0.5f);
        Assert.That(report.IsCompletedSuccessfully);

        var reported = stage.Clock.UtcNow;
        stage.Restart();
        stage.StartServices();
        // This is six minutes short of the full day that must pass, and the limit holds only for
        // the player who was reported.
        stage.Clock.SetUtcNow(reported.AddHours(23.9));
        Assert.That((Service.CanReport("inkblot"), Service.CanReport("oddsock")), Is.EqualTo((false, true)));
        stage.Clock.SetUtcNow(reported.AddHours(24));
        Assert.That(Service.CanReport("inkblot"));
    }

    [Test]
    public void AStandingThatCouldNotBeFetchedIsAskedForAgainAndThenKept()
    {
        using var stage = new GameStage();
        stage.StartServices();
        Service.Adapter = new MockPulsegateAdapter();
        stage.Run(seconds: 59);
        Assert.That(Service.GetUserState().IsClear());

        // After 59 seconds the standing is still clear; the request that succeeds falls within the
        // next two.
        stage.Run(seconds: 2);
        stage.Restart();
        stage.StartServices();

        Assert.That(Service.GetUserState().IsBanned());
    }
}
