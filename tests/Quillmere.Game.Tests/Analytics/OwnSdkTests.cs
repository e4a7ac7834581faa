/*
 * Checks the game's own analytics library against real files, a settable clock and a recorded web
 * server. The tests share no fields: each opens a GameStage first and then builds its store,
 * session or buffers on it. Persistence is tested by constructing a second object over the same
 * data, as a new start of the game would.
 */
using System.IO;
using System.Linq;
using System.Text;
using NUnit.Framework;
using Quillmere.Analytics.OwnSdk;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;
using Quillmere.Tests.Backend;

namespace Quillmere.Tests.Analytics;

public class OwnSdkTests
{
    /// <summary>
    /// An answer of -1 is the default passed to GetInt, so it means that the stored 2 was not
    /// believed.
    /// </summary>
    [TestCase("whole", 2)]
    [TestCase("cut off between the moves", 2)]
    [TestCase("old signature", -1)]
    [TestCase("noise", -1)]
    public void TheStoreIsBelievedOnlyWithItsSignature(string state, int read)
    {
        using var stage = new GameStage();
        var (store, path) = (new DictionaryFile("store"), Path.Combine(DataFolder.Path, "store"));
        store.SetInt("count", 1, flush: true);
        // This signature belongs to the content with count 1. Put beside the content with count 2,
        // it no longer fits.
        var oldSignature = File.ReadAllText(path + ".signature");
        store.SetInt("count", 2, flush: true);
        Assert.That(File.ReadAllText(path), Does.Not.Contain("count"));

        // This state goes through two branches: the new signature is moved to the .tmp name here,
        // and the old one is written in its place below. The store must then find the fitting
        // signature under .tmp and still read 2.
        if (state == "cut off between the moves")
            File.Move(path + ".signature", path + ".signature.tmp");
        if (state == "noise")
            File.WriteAllText(path, "not Base64!");
        else if (state != "whole")
            File.WriteAllText(path + ".signature", oldSignature);

        Assert.That(new DictionaryFile("store").GetInt("count", -1), Is.EqualTo(read));
    }

    /// <summary>
    /// The limit is 300 seconds and belongs to the new stretch: after 299 the index stays 1, at 300
    /// it becomes 2.
    /// </summary>
    [TestCase(299, 1)]
    [TestCase(300, 2)]
    public void AShortBreakContinuesTheStretchOfPlay(int seconds, long index)
    {
        using var stage = new GameStage();
        new Session(new DictionaryFile("store")).End();
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddSeconds(seconds));

        Assert.That(new Session(new DictionaryFile("store")).Index, Is.EqualTo(index));
    }

    [Test]
    public void BufferedEventsWaitOnDiskUntilTheServerSaysOk()
    {
        using var stage = new GameStage();
        var config = new GAConfig { ApplicationId = "app", UserUniqueId = "user", ApplicationVersion = "1" };
        config.AddToPayload("test_key", static () => "t");
        var transport = new HTTPAdapter(stage.AddObject().Add<SceneAdapter>());
        var offline = new BufferAsync(config, transport);
        offline.Send(Event.Create(EventKind.EVENT, config, null, "first", null));
        stage.Run(seconds: 0.1f);
        offline.Send(Event.Create(EventKind.REVENUE, config, null, "499", null));
        stage.Run(seconds: 0.1f);
        // The write to disk must be finished before the second buffer is built, or it could miss
        // an event.
        stage.StepUntil(() => offline.Written.IsCompleted);
        stage.Http.Requests.Clear();

        stage.Http.Answer = static _ => new HttpAnswer(200, "ok"u8.ToArray());
        var online = new BufferSync(config, transport);
        stage.Run(seconds: 0.2f);

        var sent = stage.Http.Requests.ConvertAll(static request => Json.Read<Event>(Encoding.UTF8.GetString(request.Body!))!);
        Assert.That(sent.Select(static one => $"{one.e} {one.p["test_key"]} {one.p["o"]}"), Is.EqualTo(new[] { "c t 0", "r t 0" }));
        // The fresh third buffer shows that the sent events are gone from the disk too, not just
        // from the memory of the second.
        Assert.That((online.HasPendingEvents(), new BufferSync(config, transport).HasPendingEvents()), Is.EqualTo((false, false)));
    }
}
