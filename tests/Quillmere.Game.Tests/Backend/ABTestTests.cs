/*
 * Follows an A/B test from the platform's offer through acceptance or refusal to its end, and
 * checks how its variant and the remote settings change EmberfoldAppConfig. The setup connects a
 * TestPlatform to a new stage but starts no services, so each test can first change the offered
 * test or the stored data. Restarting the services on the same stage stands for the next start of
 * the game, with the stored data kept. What the platform was told is read from its Heard list.
 */
using System.Text.Json.Nodes;
using NUnit.Framework;
using Quillmere.Analytics.OwnSdk;
using Quillmere.Backend.AbTests;
using Quillmere.Backend.GameServers;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Events;
using Quillmere.StandIns;

namespace Quillmere.Tests.Backend;

public class ABTestTests
{
    /// <summary>
    /// The three are made anew for each test and belong together: the platform answers through the
    /// world, and the world is connected to the stage.
    /// </summary>
    private GameStage _stage = null!;
    private OutsideWorld _world = null!;
    private TestPlatform _platform = null!;

    private static IABTestService Service => HWServices.GetABTestService();

    [SetUp]
    public void Open()
    {
        _stage = new GameStage();
        _world = new OutsideWorld(null, _platform = new TestPlatform());
        _world.Connect(_stage);
    }

    [TearDown]
    public void Close()
    {
        // The stage goes first, as it is the one using the world.
        _stage.Dispose();
        _world.Dispose();
    }

    [Test]
    public void ATestChangesTheSettingsUntilThePlatformEndsIt()
    {
        _stage.StartServices();
        Assert.That(_platform.Heard, Is.EqualTo(new[] { "ACCEPTED" }));
        Assert.That((Service.IsInABTest(), Service.IsABTestLoaded(), EmberfoldAppConfig.IN_BUNDLE_TEST), Is.EqualTo((true, true, true)));
        Assert.That(GA.CreateServerRevenueEvent(1, null)!.p, Does.ContainKey("variant_key").WithValue("on"));

        _stage.RestartServices(_world);
        Assert.That(EmberfoldAppConfig.IN_BUNDLE_TEST, Is.True);
        // The running test is taken up again after the restart without a second ACCEPTED.
        Assert.That(_platform.Heard, Has.Count.EqualTo(1));

        // The platform now calls the test aborted, which the game learns at the next start. It
        // then leaves the test, and the setting and the extra analytics field go with it.
        _platform.Test.TestStatus = ABTestConsts.Aborted;
        _stage.RestartServices(_world);
        Assert.That((Service.IsInABTest(), EmberfoldAppConfig.IN_BUNDLE_TEST), Is.EqualTo((false, false)));
        Assert.That(GA.CreateServerRevenueEvent(1, null)!.p, Does.Not.ContainKey("variant_key"));
        // The current test is stored as the JSON text "null" instead of being removed, while its
        // variant lives on in the history.
        Assert.That(HWServices.GetDB().GetString("sttg/abservice/abconfig", ""), Is.EqualTo("null"));
        Assert.That(HWServices.GetDB().GetString("sttg/abservice/abtest_history", ""), Does.Contain("\"VariantKey\":\"on\""));
    }

    /// <summary>
    /// The limit lies at 12 hours. At 11.9 the service counts as loaded but stays without a test,
    /// and at 12.1 it takes the offered one again.
    /// </summary>
    [TestCase(11.9, false)]
    [TestCase(12.1, true)]
    public void ANewTestIsAskedForTwiceADayAtMost(double hours, bool isInTest)
    {
        _stage.StartServices();
        Service.ForceToExitCurrentTest();
        // Leaves a moment for the refusal to reach the platform before it is looked up.
        _stage.Run(seconds: 0.1f);
        Assert.That(_platform.Heard[^1], Is.EqualTo("REJECTED CLIENT_FORCED_TO_REJECT"));

        _stage.RestartServices(_world, hours);

        Assert.That((Service.IsInABTest(), Service.IsABTestLoaded()), Is.EqualTo((isInTest, true)));
    }

    /// <summary>
    /// Both the refusal sent to the platform and the error code told inside the game are checked. A
    /// test without a key gives a code but sends no refusal.
    /// </summary>
    [TestCase("strict", "REJECTED NO_CLIENT_TEST_INSTANCE_IMPL", 906)]
    [TestCase("no variant", "REJECTED INVALID_VARIANT", 905)]
    [TestCase("no key", "", 904)]
    [TestCase("forced out", "REJECTED CLIENT_FORCED_TO_REJECT", 906)]
    public void AnUnfitTestIsRefused(string fault, string said, int code)
    {
        switch (fault)
        {
            case "strict":
                ContextBuilder.Create().BeginContext(ABTestConsts.Context).PutData(ABTestConsts.PolicyKey, EnumTestImplPolicy.STRICT, true);
                break;
            case "no variant": _platform.Test.VariantData = null; break;
            case "no key": _platform.Test.TestKey = ""; break;
            default:
                // The stored list names a test that was left without the platform being told. When
                // the same key is offered again, it is refused and the platform hears of it.
                var config = new ABTestConfigData { ForcedExitButNotNotifiedTestKeyList = [_platform.Test.TestKey!] };
                Serving.Store.SetString("sttg/abservice/config", Json.Write(config), flush: false);
                break;
        }

        object? told = null;
        // The listener must be there before the services start, because the error is raised during
        // the start.
        EventDispatcher.AddEventListener("ab-register-test-error", (_, payload) => told = payload!["errorCode"], dispatchOnce: true);
        _stage.StartServices();

        Assert.That((string.Join(',', _platform.Heard), told, Service.IsInABTest()), Is.EqualTo((said, (object)code, false)));
    }

    [Test]
    public void VariantDataIsTakenByItsTypeAndOldKeysAreStillRead()
    {
        // Text is turned into the type of the setting: "5" becomes 5 and "True" becomes true. "x"
        // is no number, so the chest tier keeps its built-in 2.
        _platform.Test.VariantData = JsonNode.Parse("""
            {"purple_star_drop_rate":"5","abonus_enabled":"True","locked_chest_tier":"x",
             "timed_bundle_chests_enabled":true,"egg_bank":{"isEnabled":true}}
            """)!.AsObject();
        // This is stored under the older key, yet RIVU_REFRESH_TIME must return its 12.
        Serving.Store.SetInt("sttg/kalarefreshtime", 12, flush: false);
        _stage.StartServices();
        // This value is seen before the restart alone; afterwards the same setting is false again,
        // while the four others are checked to hold.
        Assert.That(EmberfoldAppConfig.TIMED_BUNDLE_CHESTS_ENABLED, Is.True);

        _stage.RestartServices(_world);

        Assert.That(
            (EmberfoldAppConfig.PURPLE_STARS_AB_TEST, EmberfoldAppConfig.ALARM_BONUSES_ENABLED, EmberfoldAppConfig.LOCKED_CHEST_TIER_CONST),
            Is.EqualTo((5, true, 2f)));
        Assert.That(
            (EmberfoldAppConfig.RIVU_REFRESH_TIME, EmberfoldAppConfig.EGG_BANK_DATA.isEnabled,
                EmberfoldAppConfig.TIMED_BUNDLE_CHESTS_ENABLED),
            Is.EqualTo((12, true, false)));
        // Deleting by the new name must remove the value under the old key too, or it would be
        // read again.
        HWABTestUtils.DeleteData("rivu_refresh_time");
        Assert.That(Serving.Store.HasKey("sttg/kalarefreshtime"), Is.False);
    }

    [Test]
    public void ApplicationSettingsAreStoredByTheirType()
    {
        _stage.StartServices();

        // "abc" fits neither type, with different results: the number is stored as 0, which
        // replaces the built-in value, while the switch is not stored at all. "TRUE" shows that
        // case does not matter.
        ApplicationSettings.Take(new RemoteAppSettings
        {
            CurrentVersion = "7",
            DataMap = new()
            {
                ["autoSaveInterval"] = "abc",
                ["reporting_enabled"] = "abc",
                ["rv_chalice_reward"] = "3",
                ["crm_server_attributes_enabled"] = "TRUE"
            },
        });

        Assert.That((EmberfoldAppConfig.AUTO_SAVE_INTERVAL, EmberfoldAppConfig.RV_CHALICE_REWARD), Is.EqualTo((0, 3)));
        Assert.That((HWServices.GetDB().HasKey("reporting_enabled"), HWServices.GetCRMService().IsUserAttributesEnabled()),
            Is.EqualTo((false, true)));
        Assert.That(HWServices.GetDB().GetString("liveAppVersion", ""), Is.EqualTo("7"));
    }
}
