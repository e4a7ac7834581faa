/*
 * Checks how the save state is patched, queued, sent and answered, with a Storage that records
 * commands instead of sending them. ApplyActionToGameState changes the state and queues the
 * action; Flush turns the queue into commands for ExecuteSyncCommand and reports the result
 * through a callback. The stage has to run before that result is there, so tests step it before
 * they look. Begin also makes the Storage the manager's instance, and HWSaveLoad.HasGameData sees
 * what was applied to it.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Analytics.GameEvents;
using Quillmere.Saves;

namespace Quillmere.Tests.Saves;

public class SyncTests
{
    private GameStage _stage = null!;
    private Storage _storage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new GameStage();
        HWSyncManager.CreateInstance(_storage = new Storage(), _stage.AddObject().Add<CalculateAttribLevel>());
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// A patch object is merged key by key, so a stays 2 while b becomes 4. An empty object clears
    /// the node it names, and at the root the whole tree. A number takes the place of an object,
    /// and null is kept as a value.
    /// </summary>
    [TestCase("""{"1":{"b":4}}""", """{"0":1,"1":{"a":2,"b":4}}""")]
    [TestCase("""{"1":{}}""", """{"0":1,"1":{}}""")]
    [TestCase("""{"1":2.0,"2":{"x":null}}""", """{"0":1,"1":2.0,"2":{"x":null}}""")]
    [TestCase("{}", "{}")]
    public void APatchChangesWhatItNames(string patch, string after)
    {
        var tree = new HWSyncObject("""{"0":1,"1":{"a":2,"b":3}}""");
        tree.ApplyPatch(new HWSyncObject(patch));
        Assert.That(tree.WriteToJson(), Is.EqualTo(after));
    }

    [Test]
    public void OnlyAReferenceChangesItsParent()
    {
        // Text that is no JSON still gives a tree that can be filled.
        var tree = new HWSyncObject("no JSON");
        tree.InsertValue(long.MaxValue, 1, 2);
        // GetSyncObject hands out a copy, so key 3 is lost; the reference below writes key 4 into
        // the tree itself.
        tree.GetSyncObject(1)[3] = "copy";
        tree.GetSyncObjectReference(1)[4] = 1e30f;

        var again = new HWSyncObject(tree.WriteToJson()).GetSyncObject(1);
        // long.MaxValue doesn't fit into 32 bits and comes back as 0.
        Assert.That(again.GetKeys().Select(key => again.GetValue(key)), Is.EqualTo(new object[] { 0, 1e30f }), "numbers have 32 bits");
    }

    [Test]
    public void ChangesOfOneTypeInARowTravelAsOne()
    {
        var snapshot = new HWSyncAction(SyncType.Asynchronous, new SyncAction_ReplaceFile("A", Tree()));
        // Only neighbours of one type are joined: A and B share a save, the patch of C ends that
        // run, and D starts a new save. Joining D to the first save would change the order of the
        // actions.
        snapshot.Add(new SyncAction_ReplaceFile("B", Tree()));
        snapshot.Add(new SyncAction_PatchFile("C", Tree()));
        snapshot.Add(new SyncAction_ReplaceFile("D", Tree()));
        _storage.ApplyActionToGameState(snapshot, null);
        bool? hasArrived = null;
        _storage.Flush(SyncType.Asynchronous, result => hasArrived = result);
        // Storage answers at once, yet the callback isn't called until the stage steps.
        Assert.That(hasArrived, Is.Null);
        _stage.Step();

        var commands = ((SequenceServerAction)_storage.Commands.Single()).Items
            .Select(static item => $"{item.Key} {item.Value.ActionID} "
                + string.Concat(((FileServerAction)item.Value).Data.Select(f => f.key)));
        Assert.That(commands, Is.EqualTo(new[] { "0 save AB", "1 patch C", "2 save D" }));
        Assert.That((hasArrived, HWSaveLoad.HasGameData("C"), HWSaveLoad.HasGameData("E")), Is.EqualTo((true, true, false)));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void TheDragonsAreNotReplacedByNothingWhileTheyAreProtected(bool isProtected)
    {
        _stage.Expect("would clear a protected file");
        _stage.Expect("ACTION_FAILED");
        // Fills the file before the protection is set, so that the empty tree below has something
        // to clear.
        _storage.ApplyActionToGameState(SyncType.Synchronous, new SyncAction_ReplaceFile(HWSaveLoad.MONSTERS, Tree()));
        HWSyncManager.EnableFileProtection = isProtected;
        _storage.ApplyActionToGameState(SyncType.Synchronous, new SyncAction_ReplaceFile(HWSaveLoad.MONSTERS, new HWSyncObject()));

        Assert.That(_storage.GameStateHasData(HWSaveLoad.MONSTERS), Is.EqualTo(isProtected));
    }

    [TestCase(ReturnCode.ERROR, "full")]
    [TestCase(ReturnCode.TIMEOUT, "CNX_GIVEUP")]
    [Expects("HWSyncManager")]
    public void ARefusalEndsTheExchangeForGood(ReturnCode answer, string told)
    {
        // The callback and both events write to one list, so it shows that the callback comes
        // first and that a single event follows.
        var heard = new List<string?>();
        _storage.OnSyncErrorEvent += (code, _) => heard.Add(code);
        _storage.OnConnectionErrorEvent += heard.Add;
        _storage.Answer = answer;
        _storage.ApplyActionToGameState(SyncType.Synchronous, new SyncAction_ClearFile("A"));
        _storage.Flush(hasArrived => heard.Add($"{hasArrived}"));
        _stage.Run(seconds: 1);

        Assert.That(heard, Is.EqualTo(new[] { "False", told }));
        Assert.That(_storage.IsConnected(), Is.False);
    }

    [Test]
    public void SavesTravelAsTreesAndPackedTexts()
    {
        var tips = HWSaveLoad.Serialize(new SaveData_Tutorial { m_tipsShownBefore = ["سلام"] })!;
        // The single byte can't be read as level data, so both levels drop out and the tutorial
        // tree is the one left for Single.
        var trees = HWSaveLoad.DeserializeSaveDataIntoSyncObjects(
            new Dictionary<string, byte[]> { [HWSaveLoad.TUTORIAL] = tips, ["Level_Home_homeStats"] = [1], ["Level_1_stats"] = [1] });
        var packed = Convert.FromBase64String(HWSaveLoad.Compress(trees.Single().Value.WriteToJson()));

        Assert.That((HWSaveLoad.IsGZipped(packed), HWSaveLoad.Decompress(packed)), Is.EqualTo((true, """{"0":{"0":"سلام"}}""")));
        Assert.That(_stage.Reported, Has.Count.EqualTo(2).And.Some.EqualTo("[MIGRATE] Failed to deserialize: SaveData_LevelStats"));
        Assert.That(_stage.Errors, Has.Count.EqualTo(1));
    }

    private static HWSyncObject Tree() => new("""{"0":{"a":1}}""");

    /// <summary>An exchange that does have a storage.</summary>
    private sealed class Storage : HWSyncManager
    {
        public readonly List<ISyncCommand> Commands = [];
        public ReturnCode Answer = ReturnCode.Success;

        public override bool ApplyActionToGameState(HWSyncAction action, Action<bool>? flushRequest) => Enqueue(action);

        public override void LoadGameState(Action<bool> callback) => Flush(callback);

        public override void QueryAllData() { }

        protected override void DoStart() { }

        protected override void DoReconnect() { }

        /// <summary>
        /// Answers within the same call. The text "full" goes along with each answer, but listeners
        /// are told it for ERROR and get CNX_GIVEUP for TIMEOUT.
        /// </summary>
        protected override void ExecuteSyncCommand(ISyncCommand serverAction, Action<ResponseStatus, ErrorStatus> callback)
        {
            Commands.Add(serverAction);
            callback(new ResponseStatus(Answer, null), new ErrorStatus("full", null));
        }
    }
}
