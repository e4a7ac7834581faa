/*
 * Checks two registries that hand out services by interface. ServiceLocator has named scopes and
 * lets a later registration replace an earlier one; CServiceLocator is a single table that keeps
 * the first and writes a line for each refusal. A GameStage surrounds each test, and its step
 * carries out the removal of replaced components.
 */
using NUnit.Framework;
using Quillmere.Core.Locators;
using Quillmere.Engine;

namespace Quillmere.Tests.Core.Locators;

public class LocatorTests
{
    private GameStage _stage = null!;

    private interface IBell;

    [SetUp]
    public void Start() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheEarlierScopeAnswersAndALaterRegistrationReplaces()
    {
        var (first, second, other) = (new Bell(), new Bell(), new Bell());
        // "ui" is registered first and still answers second: the rank of the scopes decides, not
        // the order of registration. Without a name a service goes to "global".
        ServiceLocator.Register<IBell>(other, "ui");
        ServiceLocator.Register<IBell>(first);
        ServiceLocator.Register<IBell>(second);
        ServiceLocator.Register(first); // no interface: ignored
        Assert.That(ServiceLocator.Resolve<IBell>(), Is.SameAs(second));
        // Only the interface is a key, so asking for the concrete class finds nothing.
        Assert.That(ServiceLocator.Resolve<Bell>(), Is.Null);

        ServiceLocator.RemoveScope("global");
        Assert.That(ServiceLocator.Resolve<IBell>(), Is.SameAs(other));
        // ResolveSingleton throws where Resolve gives null.
        Assert.That(() => ServiceLocator.ResolveSingleton<Bell>(),
            Throws.ArgumentException.With.Message.EqualTo("Singleton of type 'Bell' not found in Service Locator."));
    }

    [Test]
    public void AComponentMadeToServeReplacesTheOneBefore()
    {
        // With two type arguments the locator makes the component itself, a new one at each call.
        var before = ServiceLocator.Register<IBell, HangingBell>("bell");
        var now = ServiceLocator.Register<IBell, HangingBell>("bell");
        _stage.Step();
        Assert.That(ServiceLocator.Resolve<IBell>(), Is.SameAs(now));
        Assert.That(((HangingBell)before).IsAlive(), Is.False);
    }

    [Test]
    [Expects("interface")]
    public void TheFlatTableKeepsTheFirstAndSaysWhatItRefuses()
    {
        var written = new List<string>();
        Reports.Written += Listen;
        var first = new Bell();
        CServiceLocator.Register<IBell>(first);
        // Here the second bell is refused, where ServiceLocator would have replaced the first.
        CServiceLocator.Register<IBell>(new Bell());
        CServiceLocator.Register(typeof(IBell), "text");
        CServiceLocator.Register(first);
        CServiceLocator.Register<IBell>(null!);
        Reports.Written -= Listen;

        Assert.That(CServiceLocator.Resolve<IBell>(), Is.SameAs(first));
        // One line for each of the four refused calls, in their order: duplicate, wrong instance,
        // class as key, null. The first registration writes nothing.
        Assert.That(written, Is.EqualTo(new[]
        {
            "Type of 'IBell' is already exist in Service Locator.",
            "Service instance(String) is not implementing right interface (IBell).",
            "Service type is not an interface, you should register interface instead of concrete classes for service type argument.",
            "Registering IBell in service locater is failed because service instance is null.",
        }));

        void Listen(ReportLevel level, string text, Exception? exception) => written.Add(text);
    }

    private sealed class Bell : IBell;

    /// <summary>
    /// Has to be a Component, since the locator creates it and the test asks whether it is alive.
    /// </summary>
    private sealed class HangingBell : Component, IBell;
}
