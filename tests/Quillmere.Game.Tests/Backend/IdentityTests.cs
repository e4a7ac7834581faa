/*
 * Tests how the identity services choose, keep and hand on ids. Begin boots only the persistency
 * service; a test then writes the stored state it wants and boots the services under test through
 * Boot, the user service first. Seeding must come before booting, because the stored values are
 * taken up at the start.
 */
using NUnit.Framework;
using Quillmere.Analytics;
using Quillmere.Backend.Identity;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Tests.Backend;

public class IdentityTests
{
    /// <summary>
    /// Has the form of a valid id, 32 hexadecimal digits, so the pattern alone would accept it; the
    /// test must exclude it by value.
    /// </summary>
    private const string Duplicate = "521214d453fe36d20ac094dec9916bbd";

    private GameStage _stage = null!;
    private PersistencyService _store = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new GameStage();
        Boot<IPersistencyService>(_store = new PersistencyService([]));
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [TestCase(null, true, Description = "the first run")]
    [TestCase("", false)]
    [TestCase(Duplicate, false, Description = "many players had this one")]
    public void WhoHasNoIdOfHisOwnGetsOne(string? stored, bool isFirstInstall)
    {
        // For null the key is not written at all. That absence makes a first install; an empty or
        // shared id is replaced too, but counts as an earlier run.
        if (stored is not null)
            _store.SetString("userService_UserId", stored, flush: false);
        var user = Boot<IUserService>(new UserService());

        Assert.That(user.GetUserID(), Does.Match("^[0-9a-f]{32}$").And.Not.EqualTo(Duplicate));
        Assert.That(_store.GetString("userService_UserId", null), Is.EqualTo(user.GetUserID()));
        Assert.That(user.IsFirstInstall(), Is.EqualTo(isFirstInstall));
    }

    [Test]
    public void AStoredMapOfIdsIsKeptAndEachIdIsAssignedOnce()
    {
        _store.SetString("sttg/id/idmap", """{"hwdevice_id":"abc"}""", flush: false);
        Boot<IUserService>(new UserService());
        var early = new IDService();
        Assert.That(early.AssignAmazonID("1"), Is.False, "before the start");

        var ids = Boot<IIDService>(early);

        // The first assignment wins: "8" is refused and "7" stays.
        Assert.That((ids.AssignGooglePlayID("7"), ids.AssignGooglePlayID("8"), ids.GetGooglePlayID()), Is.EqualTo((true, false, "7")));
        // The id that was already stored survives, and the Amazon id refused before the start has
        // left no trace.
        Assert.That(_store.GetString("sttg/id/idmap", null), Is.EqualTo("""{"hwdevice_id":"abc","google_play_id":"7"}"""));
    }

    [Test]
    [Expects("can't be read")]
    public void AnUnreadableMapGivesTheDeviceANewId()
    {
        _store.SetString("sttg/id/idmap", "{", flush: false);
        Boot<IUserService>(new UserService());

        Assert.That(Boot<IIDService>(new IDService()).GetHWDeviceID(), Does.Match("^[0-9a-f]{32}$"));
    }

    /// <summary>
    /// A missing id is reported as an empty string through the success callback, not as a failure.
    /// </summary>
    [TestCase(null, "")]
    [TestCase("t-1", "t-1")]
    public void TheParentCompanysIdIsOnlyHandedOn(string? stored, string heard)
    {
        _store.SetString("tellurant_tid", stored, flush: false);
        Boot<IUserService>(new UserService());
        Boot<IAnalyticsService>(new AnalyticsService());
        var answer = "";

        Boot<ITIDService>(new TIDService()).GetTID(id => answer = id, () => answer = "failed");

        Assert.That(answer, Is.EqualTo(heard));
    }

    /// <summary>
    /// Registers the service under its interface and returns what the locator finds there, so tests
    /// use it as the game would.
    /// </summary>
    private static T Boot<T>(IService service) where T : class
    {
        ServiceLocator.Instance.BootService(typeof(T), service);
        return ServiceLocator.Instance.GetService<T>();
    }
}
