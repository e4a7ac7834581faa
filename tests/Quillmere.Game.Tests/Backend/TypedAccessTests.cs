/*
 * Tests lookups whose result depends on the requested type: assets from bundles, answers of the
 * offer platform and analytics settings. Begin installs an asset map with two bundles, and
 * WithEggs gives a service in which only "eggs" is loaded, so each way of failing has an asset
 * name of its own. The nested Adapter opens the inherited settings reader to the test.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Analytics;
using Quillmere.Backend.AssetBundles;
using Quillmere.Backend.Offers;
using Quillmere.Backend.Push;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Rest;

namespace Quillmere.Tests.Backend;

/// <summary>Assets, answers and settings that are asked for by their type.</summary>
public class TypedAccessTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new GameStage();
        // "red" is listed in both bundles, so it can be served from "eggs" although "trees" is not
        // loaded.
        AssetMap.FinalizeAssetMap(new AssetMapObject
        {
            bundles = [new() { name = "eggs", assets = ["red", "blue", "torn"] }, new() { name = "trees", assets = ["oak", "red"] }],
        });
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// "oak" is mapped but its bundle is not loaded, "sun" is in no bundle, and "torn" is in a
    /// loaded bundle but holds the number 5 where a string is asked for.
    /// </summary>
    [TestCase("red", "red egg", "")]
    [TestCase("oak", null, "Tried to load asset=oak before loading bundle=trees")]
    [TestCase("sun", null, "Asset not found in the asset map: sun")]
    [TestCase("torn", null, "Asset bundle=eggs appears to have loaded correctly but it failed to load asset=torn")]
    public void AnAssetComesFromTheLoadedBundleThatHasIt(string name, string? asset, string error)
    {
        Assert.That(WithEggs().GetAsset<string>(name), Is.EqualTo(asset));
        Assert.That(string.Concat(_stage.Errors), Does.EndWith(error));
    }

    /// <summary>
    /// A known asset that could not be loaded stays in the answer with an empty value, as "oak=",
    /// while an unknown one is left out. Both faults are joined into one message, the download
    /// first.
    /// </summary>
    [TestCase("red sun", "red=red egg", "requested unknown assets")]
    [TestCase("red oak", "red=red egg oak=", "failed to download one or more asset bundles")]
    [TestCase("oak sun", "oak=", "failed to download one or more asset bundles, requested unknown assets")]
    [Expects("Asset not found", "bundle=trees")]
    public void SeveralAssetsAreAnsweredAtOnceWithWhatWentWrong(string names, string assets, string error)
    {
        var answer = "";
        WithEggs().GetAssetsAsync<string>(
            names.Split(' '), null, (found, fault) => answer = $"{string.Join(' ', found.Select(a => $"{a.Key}={a.Value}"))}: {fault}");
        Assert.That(answer, Is.EqualTo($"{assets}: {error}"));
    }

    /// <summary>
    /// With a client error the payload is tried as the error record: a readable one gives "4 full",
    /// a broken one gives code 10000 with the text as message. A timeout ignores the text. Without
    /// an HTTP error the text itself must parse, and empty text does not.
    /// </summary>
    [TestCase("""{"ErrorCode":3,"ErrorMessage":"a"}""", HttpError.None, "", null)]
    [TestCase("", HttpError.None, "", "10000 INVALID_JSON")]
    [TestCase("late", HttpError.Timeout, "", "10000 UNKNOWN")]
    [TestCase("late", HttpError.Client, "{", "10000 late")]
    [TestCase("late", HttpError.Client, """{"ErrorCode":4,"ErrorMessage":"full"}""", "4 full")]
    public void AnAnswerOfTheOfferPlatformIsTheRecordOrAnError(string text, HttpError httpError, string payload, string? expected)
    {
        var isParsed = OrbiselAdapter.tryToParseResponse<OrbiselErrorResponse>(text, httpError, payload, out var error, out _);

        Assert.That(isParsed, Is.EqualTo(expected is null));
        Assert.That(error is null ? null : $"{error.ErrorCode} {error.ErrorMessage}", Is.EqualTo(expected));
    }

    /// <summary>
    /// A missing setting is a failure only when it is required, and the old value stays. A number
    /// where text is wanted also fails and changes nothing, unless Nullable is given; then it
    /// succeeds and the value becomes null.
    /// </summary>
    [TestCase("token", ConfigOptions.Required, true, "abc")]
    [TestCase("none", ConfigOptions.None, true, "before")]
    [TestCase("none", ConfigOptions.Required, false, "before")]
    [TestCase("number", ConfigOptions.None, false, "before")]
    [TestCase("number", ConfigOptions.Nullable, true, null)]
    public void AnAnalyticsSettingIsReadWithItsType(string key, ConfigOptions options, bool canWork, string? value)
    {
        ContextBuilder.Create().BeginContext("AnalyticsService").PutData("token", "abc", false).PutData("number", 5, false);
        Assert.That(new Adapter().Read(key, options), Is.EqualTo((canWork, value)));
    }

    [Test]
    public void ThePushServiceListensOnOneObjectThatOutlivesTheScene()
    {
        _stage.StartServices();
        ((PushNotificationServiceBase)HWServices.GetPushNotification()).Start();

        // Single also fails if starting the service by hand above has made a second listener
        // object.
        var listener = _stage.Roots.Single(o => o.Name == "FirebaseInstanceIDService");
        Assert.That(listener.SurvivesScenes, Is.True);
        Assert.That(listener.Get<PushNotificationServiceListenerBase>()!.callback, Is.Not.Null);
    }

    /// <summary>
    /// Adds to the service's existing map; "trees" is left out on purpose of the "oak" cases.
    /// </summary>
    private static AssetBundleService WithEggs() =>
        new()
        {
            loadedBundleMap = { ["eggs"] = new AssetBundle(
            "eggs", new Dictionary<string, object> { ["red"] = "red egg", ["torn"] = 5 }) }
        };

    private sealed class Adapter : AbstractAnalyticsAdapter
    {
        public (bool, string?) Read(string key, ConfigOptions options)
        {
            // Starts with a recognizable value, so that a test can tell whether the call has
            // written to it.
            var value = "before";
            // The call stands first in the tuple, so the value is read after it has been set.
            return (SetConfigFromContext(ref value, key, options), value);
        }
    }
}
