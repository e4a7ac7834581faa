/*
 * Checks how asset bundles are found, downloaded, verified and cached, and how the game picks its
 * asset map. The map gives the name, CRC and length of each bundle, and a download has to agree
 * with it. Tests with a content server go through Start, which returns once the server's map is in
 * use, and through Load, which turns the callback of the service into a plain result. Others set
 * the endpoint in the context themselves and answer the requests by hand.
 */
using System.IO;
using System.Linq;
using System.Text;
using NUnit.Framework;
using Quillmere.Backend.AssetBundles;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.StandIns;

namespace Quillmere.Tests.Backend;

public class AssetBundleTests
{
    private const string Postcards = ContentServer.Bundle;

    [Test]
    public void ThePackedBundlesAreAsTheMapDescribesThem()
    {
        using var stage = new GameStage();
        AssetMap.Reload();

        Assert.That(AssetBundleUtility.GetBakedAssetBundleNames(), Is.EqualTo(AssetMap.GetAllAssetBundleNames()).And.Not.Empty);
        foreach (var info in AssetMap.GetAssetMapFromResources()!.bundles)
        {
            var file = File.ReadAllBytes(AssetBundleUtility.GetPathToStreamingAssetsBundle(info.name)!);
            // The actual values come first, so a failure after a bundle was changed shows the very
            // numbers that the map needs.
            Assert.That(
                (Crc32.Of(file), (ulong)file.Length), Is.EqualTo((info.crc, info.bytes)), $"write these into the map for {info.name}");
        }
    }

    [Test]
    public void ThePlainGameLoadsItsBundlesAndAsksNobody()
    {
        using var stage = new ScreenStage(Place.Camp);

        Assert.That(HWServices.GetAssetBundleService().GetAsset<string>("all_event_data_version"), Is.EqualTo("1"));
        Assert.That(Game.Instance!.CurrentLevel!.GetSaveDataObject().m_assetMapVersion, Is.EqualTo("1"));
        // Without a connected world even a visit to the camp must make no request.
        Assert.That(stage.Http.Requests, Is.Empty);
    }

    /// <summary>
    /// A second request, for the map itself, is made just when the pointer names a newer version.
    /// "8\n" is read as 8 and fetched, "8" loses to a cached 9, and "8a" and "-5" are not followed.
    /// A cached 0 loses to the built-in 1.
    /// </summary>
    [TestCase(null, "1", 1, 1)]
    [TestCase(null, "8\n", 8, 2)]
    [TestCase(9, "8", 9, 1)]
    [TestCase(0, "-5", 1, 1)]
    [TestCase(3, "8a", 3, 1)]
    [Expects("assetmap version")]
    public void TheNewestMapWins(int? cached, string pointer, long version, int requests)
    {
        using var stage = new GameStage();
        ContextBuilder.Create().BeginContext(
            AssetBundleUtility.ContextName).PutData(AssetBundleUtility.EndPointKey, "https://example.org", true);
        // Addresses with "/version/" get the pointer, and others a map of version 8.
        stage.Http.Answer = request =>
            new HttpAnswer(200, Encoding.UTF8.GetBytes(request.Address.Contains("/version/") ? pointer : """{"version":8}"""));
        if (cached is not null)
            AssetMap.SetCachedAssetMapJson($$"""{"version":{{cached}}}""");

        AssetMap.Reload();
        stage.Run(seconds: 0.3f);

        Assert.That((AssetMap.GetVersion(), stage.Http.Requests.Count), Is.EqualTo((version, requests)));
    }

    [Test]
    [Expects(Postcards)]
    public void ABundleIsDownloadedOnceForAllWhoWantItAndThenComesFromTheCache()
    {
        using var world = new OutsideWorld(null, new ContentServer());
        using var stage = Start(world);
        var (service, answers) = (HWServices.GetAssetBundleService(), new List<string?>());

        service.GetAssetAsync<string>("postcard_lake", null, (_, text) => answers.Add(text));
        // Asked for before the first request has been answered, so both callers must share one
        // download. The answer also lists the prerequisite bundle, which nobody named.
        service.LoadAssetBundlesAsync([Postcards], null, (bundles, error) => answers.Add(error ?? string.Join(' ', bundles.Keys)));
        stage.StepUntil(() => answers.Count == 2);
        service.UnloadAllAssetBundles();
        // After the unloading the bundle has to be loaded again. As the count below is still one
        // request, it came from the cache.
        Assert.That(Load(stage, Postcards), Is.Null);

        // The two callbacks may come in either order.
        Assert.That(answers, Is.EquivalentTo(new[] { "Greetings from the lake!", $"{LevelBundles.Prerequisite} {Postcards}" }));
        Assert.That(
            stage.Http.Requests.Count(static request => request.Address.EndsWith(Postcards, StringComparison.Ordinal)), Is.EqualTo(1));
    }

    /// <summary>
    /// The first text is as long as the genuine one, "cave" for "lake", so the CRC alone can tell
    /// them apart. The others are too short and too long.
    /// </summary>
    [TestCase("""{"postcard_lake":"Greetings from the cave!"}""", "CRC")]
    [TestCase("{}", "bytes instead of")]
    [TestCase("""{"postcard_lake":"Greetings from the lake! And many more."}""", "longer than")]
    public void AFileThatIsNotAsTheMapSaysIsNeitherUsedNorKept(string sent, string reason)
    {
        using var world = new OutsideWorld(null, new ContentServer { Sent = Encoding.UTF8.GetBytes(sent) });
        using var stage = Start(world);

        // One call asks for a bundle that fails and a name missing from the map, and both reasons
        // must come back in one message.
        Assert.That(
            Load(stage, Postcards, "nothing"), Is.EqualTo("failed to download one or more asset bundles, requested unknown bundles"));
        Assert.That(stage.Errors, Has.Some.Contains(reason));
        Assert.That(Directory.Exists(Path.Combine(DataFolder.Path, "BundleCache")), Is.False);
    }

    [Test]
    [Expects("escape")]
    public void ANameFromTheServerNeverBecomesAPath()
    {
        const string Name = "../../escape";
        using var stage = new GameStage();
        ContextBuilder.Create().BeginContext(
            AssetBundleUtility.ContextName).PutData(AssetBundleUtility.EndPointKey, "https://example.org", true);
        stage.StartServices();
        // CRC and length fit the two bytes "{}" that the server will send. The download is
        // therefore accepted, and the test gets as far as writing a file for this name.
        AssetMap.FinalizeAssetMap(new() { bundles = [new() { name = Name, crc = Crc32.Of("{}"u8), bytes = 2 }] });
        stage.Http.Answer = static _ => new HttpAnswer(200, "{}"u8.ToArray());

        Assert.That(Load(stage, Name), Is.Null);
        Assert.That(AssetBundleUtility.GetPathToStreamingAssetsBundle(Name), Is.Null);
        // The file lies directly in the cache folder, under a name that does not contain the
        // bundle's own.
        Assert.That(Directory.GetFiles(Path.Combine(DataFolder.Path, "BundleCache")), Has.Exactly(1).Items.And.None.Contains("escape"));
    }

    private static GameStage Start(OutsideWorld world)
    {
        var stage = new GameStage();
        world.Connect(stage);
        stage.StartServices();
        // The world must be connected and the services started before the map is reloaded. Version
        // 2 is the server's, so waiting for it keeps a test from running with the built-in map.
        AssetMap.Reload();
        stage.StepUntil(static () => AssetMap.GetVersion() == 2);
        return stage;
    }

    /// <summary>
    /// Steps the stage until the callback has come and returns its error, or null if all the
    /// bundles were loaded.
    /// </summary>
    private static string? Load(GameStage stage, params string[] names)
    {
        var (isDone, failure) = (false, (string?)null);
        HWServices.GetAssetBundleService().LoadAssetBundlesAsync(names, null, (_, error) => (isDone, failure) = (true, error));
        stage.StepUntil(() => isDone);
        return failure;
    }
}
