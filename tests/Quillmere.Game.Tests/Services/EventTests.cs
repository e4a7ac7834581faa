/*
 * Checks how EventDispatcher and EventBroadcaster order, remove and call their listeners. Every
 * listener writes into _calls when it runs, so one comparison shows both who was called and in
 * what order. Most are made by Listen, which registers under "boot" and hands back the handle that
 * a removal needs. The dispatcher is static, so each test counts on starting with no "boot"
 * listener left over.
 */
using NUnit.Framework;
using Quillmere.Services.Events;

namespace Quillmere.Tests.Services;

public class EventTests
{
    private readonly List<string> _calls = [];
    private GameStage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new GameStage();
        // NUnit by default runs all tests of a fixture on one instance, so calls of the previous
        // test would still be here.
        _calls.Clear();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheLastListenerIsCalledFirstAndAOnceOnlyOneOnce()
    {
        Listen("a");
        // The first dispatch calls c, b, a. That uses up b, so the second calls c, a and two
        // listeners stay registered.
        Listen("b", once: true);
        Listen("c");

        EventDispatcher.DispatchEvent("boot");
        EventDispatcher.DispatchEvent("boot");

        Assert.That(_calls, Is.EqualTo(new[] { "c", "b", "a", "c", "a" }));
        Assert.That(EventDispatcher.EventListenerCountByType("boot"), Is.EqualTo(2));
    }

    [Test]
    public void ListenersMayChangeTheListWhileTheyAreCalled()
    {
        Listen("oldest");
        var removed = Listen("removed");
        // As the newest listener it runs first: "removed" must lose its turn in the dispatch
        // already under way, and "added" must wait for the next one.
        Listen("changes the list", then: () =>
        {
            EventDispatcher.RemoveEventListener("boot", removed);
            Listen("added");
        });

        EventDispatcher.DispatchEvent("boot");

        Assert.That(_calls, Is.EqualTo(new[] { "changes the list", "oldest" }));
    }

    [Test]
    public void AFailingListenerIsReportedAndTheOthersAreCalled()
    {
        Listen("a");
        // b is newer and throws before a has had its turn, so a is reached only if the dispatcher
        // catches the exception.
        Listen("b", then: () => throw new InvalidOperationException("broken"));

        EventDispatcher.DispatchEvent("boot");

        Assert.That(_calls, Is.EqualTo(new[] { "b", "a" }));
        Assert.That(_stage.Errors, Has.One.Contains("broken"));
    }

    [Test]
    public void TheSameCallbackCanListenTwiceAndARemovalTakesTheOldest()
    {
        void Callback(string type, Dictionary<string, object>? payload) => _calls.Add($"{type} {payload!["id"]}");
        EventDispatcher.AddEventListener("boot", Callback, dispatchOnce: false);
        EventDispatcher.AddEventListener("boot", Callback, dispatchOnce: true);
        // Both entries hold an equal delegate. Taking the oldest removes the lasting one, and the
        // once-only one is used up by the dispatch, which leaves zero; taking the newest would
        // leave one.
        EventDispatcher.RemoveEventListener("boot", Callback);

        EventDispatcher.DispatchEvent("boot", new() { ["id"] = 5 });

        Assert.That(_calls, Is.EqualTo(new[] { "boot 5" }));
        Assert.That(EventDispatcher.EventListenerCountByType("boot"), Is.Zero);
        // An empty type is refused with null instead of a handle.
        Assert.That(EventDispatcher.AddEventListener("", Callback, dispatchOnce: false), Is.Null);
    }

    [Test]
    public void ABroadcasterCallsEachCallbackOfTheKeyOnce()
    {
        var broadcaster = new EventBroadcaster<string>();
        void Callback(string key, object? data) => _calls.Add($"{key} {data}");
        broadcaster.AddListener("volume", Callback);
        // The second registration under the same key adds nothing, so 3 is heard once. Key "other"
        // has no listener, and after the reset 5 reaches nobody.
        broadcaster.AddListener("volume", Callback);

        broadcaster.FireListeners("volume", 3);
        broadcaster.FireListeners("other", 4);
        broadcaster.ResetListeners();
        broadcaster.FireListeners("volume", 5);

        Assert.That(_calls, Is.EqualTo(new[] { "volume 3" }));
    }

    /// <summary>
    /// The name is noted before the extra action runs, so a listener that throws still shows up in
    /// _calls.
    /// </summary>
    private string Listen(string name, bool once = false, Action? then = null) =>
        EventDispatcher.AddEventListener("boot", (_, _) =>
        {
            _calls.Add(name);
            then?.Invoke();
        }, once)!;
}
