/*
 * Tests the live chat between the game's test screen and a chat server over real sockets. Open
 * builds the world, then the stage on it, then the screen; Connect registers a player and starts
 * the chat. The sockets work on threads of their own, so results are never there at once: the
 * Await helpers go on running frames until a condition holds or a task is done. Most checks read
 * the text the screen has written.
 */
using System.Linq;
using System.Text.Json.Nodes;
using System.Threading;
using System.Threading.Tasks;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Network;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Online;
using Quillmere.StandIns;

namespace Quillmere.Tests.Online;

public class ChatTests
{
    private OutsideWorld _world = null!;
    private OnlineStage _stage = null!;
    private ChatTest _screen = null!;

    private ChatServer Server => _world.Get<ChatServer>();

    [SetUp]
    public void Open()
    {
        _world = new OutsideWorld(folder: null, new GameServer(), new ChatServer());
        _stage = new OnlineStage(world: _world);
        _screen = _stage.Templates.Create("ChatScreen", _stage.Widgets.Root!.SceneObject)!.Get<ChatTest>()!;
        _stage.Settle();
    }

    [TearDown]
    public void Close()
    {
        // The stage goes first, since it still uses the world's servers.
        _stage.Dispose();
        _world.Dispose();
    }

    [Test]
    public void TheSceneForTryingItNeedsNoAccount()
    {
        // A second stage in the same world. With no place it has not begun, so Launch can start it
        // straight in the chat scene without any registration.
        using var stage = new OnlineStage(place: null, _world);
        Launch.Begin(stage, nameof(ChatTest), language: "en");
        stage.AwaitAnswers();

        stage.Tap("Start");

        stage.Await(static () => SpinWait.SpinUntil(static () => RealtimeNetworkService.IsConnected, millisecondsTimeout: 5));
    }

    [Test]
    public void ItsSettingsAreNamedLikeThoseOfTheOtherServers()
    {
        // The underscored names must reach the plain properties, and the connection type is read
        // by its name.
        _stage.Content.Add(ContentKind.Settings, nameof(RealtimeNetworkConfig),
            """{ "_serverAddress": "wss://chat", "_port": 443, "_appId": "mine", "_connectionType": "UDP" }""");
        var read = _stage.Content.Asset<RealtimeNetworkConfig>(nameof(RealtimeNetworkConfig))!;
        Assert.That((read.ServerAddress, read.Port, read.AppId, read.ConnectionType), Is.EqualTo(("wss://chat", 443, "mine", ConnectionType.UDP)));
    }

    [Test]
    public void TwoPlayersExchangeMessagesAndSeeEachOtherLeave()
    {
        Connect();
        using var friend = new MessageSocket();
        var friendsAccount = _stage.Server.State.Accounts[0];
        // The socket has the same address as the web server, with "ws" for "http", and the
        // account's id in the query says who is connecting.
        var address = new Uri($"{_world.Address.Replace("http", "ws", StringComparison.Ordinal)}?Authorization={friendsAccount.Id}");
        Assert.That(Await(friend.Connect(address, default)), Is.Null);
        var talk = friend.Run();
        // The friend must be counted before anything is sent; otherwise the order of what he
        // receives below would not be certain.
        Await(static () => RealtimeNetworkService.Chat.OnlineMembersCount == 2);

        _stage.Tap("Message");
        _stage.Type("سلام");
        _stage.Tap("Send");
        Await(friend.Receive()); // the count
        Assert.That(JsonNode.Parse(Await(friend.Receive())!)!["Data"]!["content"]!.GetValue<string>(), Is.EqualTo("سلام"));

        friend.Send("""{"ModuleId":1,"Command":0,"Data":{"content":"hello"}}"""u8.ToArray());
        AwaitLine("content:hello");
        Assert.That(_screen.chatText.Text, Does.Contain($"senderName:{friendsAccount.Name} "));
        _stage.Tap("Life");
        AwaitLine("id:3, senderName:wren");

        friend.Close();
        // The friend's loop ends with null, that is without an error, when he closes the
        // connection himself.
        Assert.That(Await(talk), Is.Null);
        Await(static () => RealtimeNetworkService.Chat.OnlineMembersCount == 1);
        _stage.Tap("Stop");
        AwaitLine("Chat Stopped");
        Assert.That((RealtimeNetworkService.Chat.IsOnline, _screen.sendMessageButton.IsUsable), Is.EqualTo((false, false)));
    }

    [Test]
    public void BrokenMessagesAreDroppedAndTheRestComesInOrder()
    {
        Connect();
        var heard = new List<ulong>();
        RealtimeNetworkService.Chat.OnMessageDeleted += heard.Add;
        // Subscribed after the first listener on purpose: handlers run in that order, so each id
        // is noted before this one throws. The failure must stop neither the next messages nor the
        // connection.
        RealtimeNetworkService.Chat.OnMessageDeleted += static _ => throw new KeyNotFoundException("A listener fails.");
        string[] broken = ["null", "{}", """{"messageId":"seven"}""", """{"messageId":-1}""", """{"messageId":[1]}"""];

        // Sent from another thread while this one runs the frames that take the messages in. The
        // returned true only gives Await a result to wait for.
        Await(Task.Run(async () =>
        {
            await Server.Broadcast("""{"ModuleId":9,"Command":7,"Data":{"messageId":999}}""");
            foreach (var data in broken.Concat(Enumerable.Range(0, 400).Select(static id => $$"""{"messageId":{{id}}}""")))
                await Server.Broadcast($$"""{"ModuleId":1,"Command":7,"Data":{{data}}}""");
            return true;
        }));
        Await(() => heard.Count >= 400);

        // Neither the 999 for module 9 nor anything from the five broken messages may appear.
        // NUnit compares the numbers by value, so ulong and int may meet here.
        Assert.That(heard, Is.EqualTo(Enumerable.Range(0, 400)));
        Assert.That(RealtimeNetworkService.IsConnected);
    }

    [TestCase("sent away")]
    [TestCase("nonsense")]
    [TestCase("too long")]
    public void AfterALostConnectionThePlayerCanConnectAgain(string how)
    {
        Connect();
        // Not awaited: what counts is that the game notices the loss, which the next line waits
        // for. The last case is one byte over the limit of a message.
        _ = Task.Run(() => how switch
        {
            "sent away" => Server.SendAway("4003"),
            "nonsense" => Server.Broadcast("<html>"),
            _ => Server.Broadcast(new string(' ', MessageSocket.MostBytes + 1)),
        });
        AwaitLine("Chat Stopped");

        _stage.Tap("Start");
        AwaitLine("Chat Started:True");
    }

    [Test]
    public void AnUnknownPlayerIsRefused()
    {
        Register();
        // The game keeps its key while the server forgets the account, so the refusal comes from
        // the server.
        _stage.Server.State.Accounts.Clear();

        _stage.Tap("Start");

        AwaitLine("Chat Started:FalseChat Stopped");
        Assert.That(_screen.startButton.IsUsable);
    }

    /// <summary>
    /// Goes straight to the service and past the dialogs, since these tests only need the account.
    /// </summary>
    private void Register() => _stage.Await(NetworkService.Player.Register("wren", "a long word", "", ""));

    private void Connect()
    {
        Register();
        _stage.Tap("Start");
        AwaitLine("onlineMembers:1");
    }

    private void AwaitLine(string line) => Await(() => _screen.chatText.Text.Contains(line, StringComparison.Ordinal));

    /// <summary>Each frame gives the sockets' threads a moment.</summary>
    private void Await(Func<bool> condition) => _stage.Await(() => SpinWait.SpinUntil(condition, millisecondsTimeout: 5));

    /// <summary>
    /// The task is complete when its result is taken, so nothing blocks, and a failure comes out as
    /// the original exception instead of an AggregateException.
    /// </summary>
    private T Await<T>(Task<T> task)
    {
        Await(() => task.IsCompleted);
        return task.GetAwaiter().GetResult();
    }
}
