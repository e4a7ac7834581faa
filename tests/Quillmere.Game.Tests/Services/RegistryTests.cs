/*
 * Checks how ServiceLocator boots services, fills their dependencies, tracks their status and
 * reports errors. The tests work on the shared instance, each with a new GameStage, and pass it
 * small nested services registered under the empty interfaces IStore and IShop. A TestPlugin
 * catches what the registry logs, since some refusals are only logged while others are thrown as
 * HWException with a code.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Errors;
using Quillmere.Services.Logging;

namespace Quillmere.Tests.Services;

public class RegistryTests
{
    /// <summary>
    /// One plugin serves the whole fixture, so Begin clears it and adds it again for each test.
    /// </summary>
    private readonly TestPlugin _log = new();
    private GameStage _stage = null!;

    private interface IStore;

    private interface IShop;

    /// <summary>
    /// Read anew at each use, so no test holds on to an instance from before.
    /// </summary>
    private static ServiceLocator Registry => ServiceLocator.Instance;

    [SetUp]
    public void Begin()
    {
        _stage = new GameStage();
        _log.Clear();
        HWLogger.GetPluginContainer().AddPlugin(_log);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void ABatchStartsInOrderAndLaterServicesGetTheEarlierOnes()
    {
        var (store, shop) = (new Store(), new Shop());

        // The order of the entries is the order of the start. The store comes first, so it is
        // registered by the time the shop's dependency is looked up.
        Assert.That(Registry.LoadServices(new() { [typeof(IStore)] = store, [typeof(IShop)] = shop }), Is.True);

        Assert.That(shop.StoreWhenWoken, Is.SameAs(store));
        Assert.That(Registry.GetService<IShop>(), Is.SameAs(shop));
        Assert.That(Registry.Registered, Is.EqualTo(new[] { typeof(IStore), typeof(IShop) }));
        Assert.That(Registry.GetServiceStatus(typeof(IShop)), Is.EqualTo(EnumServiceStatus.STARTED));
        Assert.That(Registry.isBooted, Is.True);
    }

    [Test]
    public void AServiceThatComesBeforeItsDependencyEndsTheBatch()
    {
        // Same services in the wrong order: the shop asks for a store that is not there yet. Its
        // status is already AWAKING when the lookup fails, and the batch stops before the store
        // gets its turn, so nothing is registered.
        var shop = new Shop();
        var error =
            Assert.Throws<HWException>(() => Registry.LoadServices(new() { [typeof(IShop)] = shop, [typeof(IStore)] = new Store() }))!;

        Assert.That(error.ErrorCode, Is.EqualTo(10003));
        Assert.That(error.Message, Does.Contain($"\"{typeof(IStore).FullName}\""));
        Assert.That(shop.Status, Is.EqualTo(EnumServiceStatus.AWAKING));
        Assert.That(Registry.Registered, Is.Empty);
        Assert.That(Registry.isBooted, Is.False);
    }

    [Test]
    public void AContextThatIsNotValidKeepsTheServiceOut()
    {
        // The reason given by Validate ends up after "Details:" in the message.
        var error = Assert.Throws<HWException>(() => Registry.BootService(typeof(IStore), new Store(new Incomplete())))!;
        Assert.That(error.Message, Does.StartWith("[10005] Service SDK sub context cannot be validated. Details: no key"));
    }

    [Test]
    public void ATakenKeyKeepsItsFirstService()
    {
        var (first, second) = (new Store(), new Store());
        Registry.BootService(typeof(IStore), first);

        // A taken key is no exception: the call returns false, logs a line, and the second service
        // is not even woken.
        Assert.That(Registry.BootService(typeof(IStore), second), Is.False);
        Assert.That(second.Status, Is.EqualTo(EnumServiceStatus.NOT_STARTED));
        Assert.That(_log.Pop()!.message,
            Is.EqualTo($"Service already loaded with service key \"{typeof(IStore).FullName}\". Skipping in this load operation."));
    }

    [Test]
    public void AnAbsentServiceIsAnErrorThatNamesIt()
    {
        var error = Assert.Throws<HWException>(() => Registry.GetService<IShop>())!;

        Assert.That(error.ErrorCode, Is.EqualTo(10002));
        // The same text is logged once and thrown, so the log alone also tells which service was
        // missing.
        Assert.That(_log.stack.Single().message, Is.EqualTo(error.Message).And.Contains($"\"{typeof(IShop).FullName}\""));
        // A null type has no name to show, so the message says UNKNOWN.
        Assert.That(Assert.Throws<HWException>(() => Registry.GetService(null))!.Message, Does.Contain("\"UNKNOWN\""));
    }

    [Test]
    public void ADestroyedServiceCanStillBeLookedUp()
    {
        Registry.LoadServices(new() { [typeof(IStore)] = new Store() });
        // Destroy changes the status and isBooted but leaves the entry in place, so HasService
        // alone does not tell that a service is usable.
        Registry.Destroy();

        Assert.That(Registry.GetServiceStatus(typeof(IStore)), Is.EqualTo(EnumServiceStatus.DESTROYED));
        Assert.That(Registry.HasService<IStore>(), Is.True);
        Assert.That(Registry.isBooted, Is.False);
    }

    [Test]
    public void AServiceWithoutStatusCountsAsStarted()
    {
        Registry.BootService(typeof(IStore), new Plain());

        // The two queries differ for a service that keeps no status: it counts as started, while
        // the status itself reads NOT_STARTED and a Critical line is logged.
        Assert.That(Registry.IsServiceStarted(typeof(IStore)), Is.True);
        Assert.That(Registry.GetServiceStatus(typeof(IStore)), Is.EqualTo(EnumServiceStatus.NOT_STARTED));
        Assert.That(_log.Pop()!.logLevel, Is.EqualTo(LogLevel.Critical));
    }

    /// <summary>
    /// Implements IService without AbstractService, and so has no status to report.
    /// </summary>
    private sealed class Plain : IService, IStore
    {
        public void Awake() { }

        public void Start() { }

        public void Destroy() { }
    }

    /// <summary>
    /// The optional context lets a test pass in one that fails validation.
    /// </summary>
    private sealed class Store(ISubContextDef? contextDef = null) : AbstractService(contextDef), IService, IStore
    {
        public void Awake() { }

        public void Start() { }

        public void Destroy() { }
    }

    private sealed class Shop : AbstractService, IService, IShop
    {
        /// <summary>
        /// Null until the registry fills it, which it does because of the attribute.
        /// </summary>
        [ServiceDependency] internal IStore store = null!;

        public IStore? StoreWhenWoken { get; private set; }

        /// <summary>
        /// Keeps what was there at this moment. This proves that the field is filled before Awake,
        /// not merely by the end of the batch.
        /// </summary>
        public void Awake() => StoreWhenWoken = store;

        public void Start() { }

        public void Destroy() { }
    }

    private sealed class Incomplete : ISubContextDef
    {
        public void Init() { }

        public bool Validate(out string reason)
        {
            reason = "no key";
            return false;
        }
    }
}
