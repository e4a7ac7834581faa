/*
 * Runs the whole start of HWServices and checks its order, what it keeps between runs and how it
 * explains a failure. Init registers the core services at once; the others follow only when the
 * data policy has reported, which takes game time. So the tests call Start, look at the state, run
 * the stage and look again. WhyNotReady gives the reason for as long as the start is incomplete.
 */
using System.IO;
using System.Linq;
using NUnit.Framework;
using Quillmere.Backend.Identity;
using Quillmere.Engine.Storage;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Errors;
using Quillmere.Services.Events;

namespace Quillmere.Tests.Services;

public class ServiceStartTests
{
    /// <summary>
    /// The services present as soon as Init returns, in the order of registration.
    /// </summary>
    private const string Core = "IPersistencyService IUserService IAnalyticsService IIDService IGDPRClientService";

    /// <summary>
    /// The ones that follow after the data policy, with IABTestService between the two groups.
    /// </summary>
    private const string Games =
        "IAdvertising IGameBackendService IPushNotification ICRMService IGameStatsService IBundleService ITimerService "
        + "IStartupLogging ITIDService ICRMServiceForOffer ICRMOfferManagementService ICRMAttributeManagementService "
        + "IAssetBundleService IPingService ICRMUserSegmentationService IPulsegateService";

    private readonly List<string> _log = [];

    /// <summary>
    /// Registration order as one line of text, to compare with the constants above.
    /// </summary>
    private static string Registered => string.Join(' ', ServiceLocator.Instance.Registered.Select(type => type.Name));

    [SetUp]
    public void Clear() => _log.Clear();

    [Test]
    public void AllServicesStartInOrderAfterTheDataPolicyHasReported()
    {
        using var stage = new GameStage();
        Start(stage);
        Assert.That(Registered, Is.EqualTo(Core));
        Assert.That(HWServices.WhyNotReady, Does.Contain("data-policy"));

        stage.Run(seconds: 1);

        // All three come in the same frame. The test's listener for gdpr-boot-complete was added
        // before Init, so it is called last, when the start has already been completed.
        Assert.That(_log, Is.EqualTo(new[] { "0.200 ready", "0.200 hwapp-init-complete", "0.200 gdpr-boot-complete 0 0.3.14" }),
            "who listens last hears first");
        Assert.That(Registered, Is.EqualTo($"{Core} IABTestService {Games}"));
        Assert.That(HWServices.WhyNotReady, Is.Null);
        Assert.That(stage.Errors, Is.Empty);
    }

    [Test]
    public void TheSecondRunFindsWhatTheFirstLeft()
    {
        var folder = Directory.CreateTempSubdirectory("quillmere-").FullName;
        try
        {
            // Both runs share one preferences folder, as two launches on one device do.
            var first = Run(folder);
            var second = Run(folder);

            Assert.That(first.IsFirstInstall, Is.True);
            // User and device ids must be the same in both runs; only the flag for the first
            // installation may differ.
            Assert.That(second, Is.EqualTo(first with { IsFirstInstall = false }));
            Assert.That((second.User.Length, second.Device?.Length), Is.EqualTo((32, 32)));
        }
        finally
        {
            // In a finally block, so the folder goes away even when an assertion fails.
            Directory.Delete(folder, recursive: true);
        }

        (string User, string? Device, bool IsFirstInstall) Run(string preferences)
        {
            using var stage = new GameStage();
            // Must be set before Start, since the services read and write their ids while
            // starting.
            Preferences.Current = new Preferences(preferences);
            Start(stage);
            stage.Run(seconds: 1);
            Assert.That(HWServices.isReady, Is.True);
            Assert.That(stage.Errors, Is.Empty);

            var ids = ServiceLocator.Instance.GetService<IIDService>();
            // The values are fetched before the stage is disposed at the end of the method.
            return (HWServices.GetUserService().GetUserID(), ids.GetHWDeviceID(), HWServices.GetUserService().IsFirstInstall());
        }
    }

    [Test]
    public void NothingGoesOnWhileTheGameStandsStill()
    {
        using var stage = new GameStage();
        // Frames still run, but game time does not move, so the data policy does not report.
        stage.Clock.Scale = 0;
        Start(stage);

        stage.Run(seconds: 1);
        Assert.That(HWServices.isReady, Is.False);

        stage.Clock.Scale = 1;
        // Enough, as the start is complete after 0.2 seconds of game time.
        stage.Run(seconds: 0.3f);
        Assert.That(HWServices.isReady, Is.True);
    }

    [Test]
    public void TheConfigurationLeavesWhatIsThereButForTheOldSwitches()
    {
        using var stage = new GameStage();
        // Entries made before the start: the application id must survive it, while the 7 is
        // overwritten with 2.
        ContextBuilder.Create()
            .BeginContext("AnalyticsService").PutData("ApplicationId", "other", false).EndContext()
            .BeginContext("efsettingsctx").PutData("sttg/iapvpolicy", 7, false);

        Start(stage);

        object? Entry(string context, string key) => Context.GetInstance().GetData(context, key);
        Assert.That(Entry("AnalyticsService", "ApplicationId"), Is.EqualTo("other"));
        Assert.That(Entry("efsettingsctx", "sttg/iapvpolicy"), Is.EqualTo(2));
        // Only the length is compared, so a failed test does not print the value.
        Assert.That(Entry("ctx/common", "shared_s"), Has.Length.EqualTo(61));
        Assert.That(Entry("AnalyticsService", "AdjustCustomEventTokenMap"), Has.Count.EqualTo(12));
        Assert.That((HWApp.AppID, HWApp.PlatformStr, HWApp.Environment), Is.EqualTo(("emberfolda", "android", HWEnvironment.PRODUCTION)));
        // The user id is also copied into the context, where it must agree with the user service.
        Assert.That(Entry("ctx/coreapp", "userid"), Is.EqualTo(HWServices.GetUserService().GetUserID()));
    }

    [Test]
    public void NobodyIsToldWhoTheApplicationIsBeforeItStarts()
    {
        using var stage = new GameStage();

        // The id comes from the configuration, which is only there after Init, so reading it
        // earlier throws. The version can be read without it.
        var error = Assert.Throws<HWException>(() => _ = HWApp.AppID)!;

        Assert.That(error.Message,
            Does.StartWith("[10001] Context parameters are not configured properly for service \"CoreAppConsts.Context.KEY__HW_APP_ID\"."));
        Assert.That(HWApp.AppVersion, Is.EqualTo("100"));
        // A configuration with nothing filled in is refused with a code of its own.
        Assert.That(Assert.Throws<HWException>(() => HWApp.Init(new HWAppConfig()))!.ErrorCode, Is.EqualTo(10004));
    }

    [Test]
    public void AServiceThatFailsIsNamed()
    {
        using var stage = new GameStage();
        // Takes the key of the store without implementing its interface. The registry keeps the
        // first service of a key, so the real store stays out and the user service is the one that
        // fails and is named.
        ServiceLocator.Instance.BootService(typeof(IPersistencyService), new Broken());

        Assert.That(() => Start(stage), Throws.Exception);

        Assert.That(HWServices.WhyNotReady, Is.EqualTo("The service IUserService did not start."));
    }

    /// <summary>
    /// The listeners must be in place before Init is called, or early events would be missed.
    /// </summary>
    private void Start(GameStage stage)
    {
        // Invariant formatting keeps the decimal point in "0.200" whatever the culture of the
        // machine.
        void Log(string text) => _log.Add(FormattableString.Invariant($"{stage.Clock.Time:0.000} {text}"));
        EventDispatcher.AddEventListener("gdpr-boot-complete", (type, payload) =>
            Log($"{type} {payload!["gdpr-boot-complete-payload-concent-status"]} {payload["sdk_version"]}"), false);
        EventDispatcher.AddEventListener("hwapp-init-complete", (type, _) => Log(type), false);
        HWServices.Init(() =>
        {
            // Tells whether the services already count as ready at the moment the callback runs.
            Log(HWServices.isReady ? "ready" : "early");
            return true;
        });
    }

    private sealed class Broken : IService
    {
        public void Awake() { }

        public void Start() { }

        public void Destroy() { }
    }
}
