/*
 * Checks that Factory makes objects from a short class name and that SingletonFactory keeps one
 * object per key. The nested classes are the material: Reward and its heirs are found by name, and
 * Shelf supplies two items that share a key. FactoryContainer is static and holds factories under
 * a name.
 */
using NUnit.Framework;
using Quillmere.Services.Factories;

namespace Quillmere.Tests.Services;

public class FactoryTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void AClassIsMadeByItsNameWithoutTheSuffix()
    {
        // The suffix is added to the name asked for: "Coin" finds CoinReward, and "" leads to the
        // abstract Reward itself, which yields null and an error. Further arguments go to the
        // constructor, as the 5 for GemReward.
        var factory = new Factory<Reward>("Reward");

        Assert.That(factory.CreateInstance("Coin"), Is.TypeOf<CoinReward>());
        Assert.That(factory.CreateInstance("Gem", 5), Has.Property("Amount").EqualTo(5));
        Assert.That(factory.CreateInstance(""), Is.Null, "an abstract class is not filed");
        Assert.That(_stage.Errors, Is.EqualTo(new[] { "There is No Game Event Controller With Name : " }));
    }

    [Test]
    public void ASingletonFactoryHoldsTheFirstObjectOfEachKey()
    {
        var factory = new SingletonFactory(new Shelf());
        // Nothing is stored until Init has read the shelf.
        Assert.That(factory.Count(), Is.Zero);

        factory.Init(storeAsSingleton: true);
        FactoryContainer.Register("shelf", factory);

        Assert.That(factory.Get("a"), Is.SameAs(Shelf.First));
        // Both items of the shelf answer "a", so the second is dropped and one entry remains.
        Assert.That(factory.Count(), Is.EqualTo(1));
        // With replace off, a taken name is refused and the earlier factory stays.
        Assert.That(FactoryContainer.Register("shelf", new SingletonFactory(new Shelf()), replace: false), Is.False);
        Assert.That(FactoryContainer.Get("shelf"), Is.SameAs(factory));
    }

    private abstract class Reward
    {
        public virtual int Amount => 1;
    }

    private sealed class CoinReward : Reward;

    private sealed class GemReward(int amount) : Reward
    {
        public override int Amount => amount;
    }

    private sealed class Item : ISingletonInstance
    {
        public string GetSingletonKey() => "a";
    }

    private sealed class Shelf : IFactoryInitalizer<ISingletonInstance>
    {
        /// <summary>
        /// Static, so that the test can compare the stored object with this very instance.
        /// </summary>
        public static readonly Item First = new();

        public void Init() { }

        public List<ISingletonInstance> GetAllData() => [First, new Item()];
    }
}
