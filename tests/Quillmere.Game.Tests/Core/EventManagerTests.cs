/*
 * Checks how EventManager delivers broadcasts: in order of registration, only to the listeners of
 * that event, and past a listener that throws. The two named listeners write to _heard, whose
 * order is then compared.
 */
using NUnit.Framework;
using Quillmere.Core;

namespace Quillmere.Tests.Core;

public class EventManagerTests
{
    private readonly List<string> _heard = [];

    [Test]
    public void ListenersHearInOrderAndOneThatFailsDoesNotSilenceTheOthers()
    {
        using var stage = new GameStage();
        // The list belongs to the fixture, so lines from an earlier run would remain.
        _heard.Clear();
        EventManager.AddListener<string>(EventType.OnOpenScreen, First);
        EventManager.AddListener<string>(EventType.OnOpenScreen, static _ => throw new InvalidOperationException("on purpose"));
        EventManager.AddListener<string>(EventType.OnOpenScreen, Second);

        EventManager.Broadcast(EventType.OnOpenScreen, "shop");
        EventManager.RemoveListener<string>(EventType.OnOpenScreen, First);
        EventManager.Broadcast(EventType.OnOpenScreen, "map");
        EventManager.Broadcast(EventType.OnCloseScreen, "map");

        Assert.That(_heard, Is.EqualTo(new[] { "first shop", "second shop", "second map" }));
        // The failing listener stays registered and throws at both OnOpenScreen broadcasts.
        Assert.That(stage.Errors, Has.Count.EqualTo(2));
        // A payload of the wrong type is the caller's mistake and reaches the caller, unlike a
        // listener's exception.
        Assert.That(() => EventManager.Broadcast(EventType.OnOpenScreen, 1), Throws.InstanceOf<InvalidCastException>());
    }

    private void First(string screen) => _heard.Add("first " + screen);

    private void Second(string screen) => _heard.Add("second " + screen);
}
