using NUnit.Framework;
using Quillmere.Backend.GameServers;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Engine.Storage;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Contexts;

namespace Quillmere.Tests.Backend;

public class EmberfoldAppConfigTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// No service is booted here, so reading must work without a store or backend.
    /// </summary>
    [Test]
    public void WithoutAnyOutsideWordTheBuiltInValuesHold() =>
        Assert.That(
            new object?[]
            {
                EmberfoldAppConfig.AUTO_SAVE_INTERVAL, EmberfoldAppConfig.RIVU_REFRESH_TIME, EmberfoldAppConfig.LOCKED_CHEST_TIER_CONST,
                EmberfoldAppConfig.RV_CHALICE_COOLDOWN,
                EmberfoldAppConfig.FRIENDS_NOTIFICATIONS_POLLING_INTERVAL, EmberfoldAppConfig.ALARM_BONUSES_ENABLED,
                EmberfoldAppConfig.CUSTOM_CHALICE_DATA,
                EmberfoldAppConfig.EGG_BANK_DATA.pricing.value, EmberfoldAppConfig.PREMIUM_LAND_2_STATE,
                EmberfoldAppConfig.TARNWELL_ENABLED, EmberfoldAppConfig.CHILD_MODE_ON,
            },
            Is.EqualTo(new object?[] { 300, 24, 2f, -1, 30, false, null, 0, 2, false, false }));

    [Test]
    public void TestsAndStoredSettingsReplaceThem()
    {
        var store = new PersistencyService([]);
        ServiceLocator.Instance.BootService(typeof(IPersistencyService), store);
        store.SetInt("autoSaveInterval", 60, flush: false);
        // The null is put in on purpose: a key that is present without a value must leave the
        // built-in 2 in force.
        ContextBuilder.Create().BeginContext("efsettingsctx")
            .PutData("rivu_refresh_time", 12, false).PutData("locked_chest_tier", null, false);

        Assert.That((EmberfoldAppConfig.AUTO_SAVE_INTERVAL, EmberfoldAppConfig.RIVU_REFRESH_TIME), Is.EqualTo((60, 12)));
        Assert.That(EmberfoldAppConfig.LOCKED_CHEST_TIER_CONST, Is.EqualTo(2), "none is no value");

        Preferences.Current.SetInt("child_mode_on", 1);
        // The reset comes after the preference was changed, so that the setting is read afresh.
        EmberfoldAppConfig.Reset();
        Assert.That(EmberfoldAppConfig.CHILD_MODE_ON, Is.True);
    }

    /// <summary>
    /// The land is in state 2 up to and including the first moment, 3 a second later, and 2 again
    /// by the fourth case. The dragon pack outlasts it and is off by the last case. Without the
    /// server the second moment gives 2 and false, as if no season were on.
    /// </summary>
    [TestCase("2018-07-31T10:00:00Z", true, 2, true)]
    [TestCase("2018-07-31T10:00:01Z", true, 3, true)]
    [TestCase("2018-07-31T10:00:01Z", false, 2, false, Description = "without the server")]
    [TestCase("2018-08-09T10:00:00Z", true, 2, true)]
    [TestCase("2018-09-25T23:59:59Z", true, 2, false)]
    public void SomeThingsHadTheirSeason(string now, bool isServerAvailable, int land, bool babyDragons)
    {
        // The clock must be set before the settings are read, since they are compared with it.
        _stage.Clock.SetUtcNow(DateTimeOffset.Parse(now, null).UtcDateTime);
        ServiceLocator.Instance.BootService(typeof(IGameBackendService), new Server(isServerAvailable));
        var store = new PersistencyService([]);
        ServiceLocator.Instance.BootService(typeof(IPersistencyService), store);
        // The pack is switched on in all cases, so a false result comes from the time or the
        // missing server and not from the stored flag.
        store.SetBool("baby_dragon_pack_two_enabled", true, flush: false);

        Assert.That(
            (EmberfoldAppConfig.PREMIUM_LAND_2_STATE, EmberfoldAppConfig.BABY_DRAGON_PACK_2_ENABLED), Is.EqualTo((land, babyDragons)));
    }

    /// <summary>
    /// Answers whether the server is available and does nothing else: modules are not kept, and
    /// GetModule returns null even after AddModule.
    /// </summary>
    private sealed class Server(bool isAvailable) : IService, IGameBackendService
    {
        public bool IsAuthenticated => false;

        public bool IsAvailable => isAvailable;

        public void AddModule<T>() where T : class, IGameBackendServiceModule { }

        public T? GetModule<T>() where T : class, IGameBackendServiceModule => null;

        public void RemoveModule<T>() where T : class, IGameBackendServiceModule { }

        public void Awake() { }

        public void Start() { }

        public void Destroy() { }
    }
}
