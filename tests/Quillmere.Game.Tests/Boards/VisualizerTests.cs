using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine.Drawing;

namespace Quillmere.Tests.Boards;

public class VisualizerTests
{
    private ObjectStage _stage = null!;

    [SetUp]
    public void Start() => _stage = new ObjectStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void AChestShowsAnIconForEachTapAsFarAsItHasRoom()
    {
        const int Places = 4;
        ObjectStage.Define("Stone");
        ObjectStage.Define("Egg", chest => chest.TapBehavior = new OnTapBehaviorDefinition(SheetRow.Of("On Tap: Create=Stone")));
        var chest = _stage.Create("Egg");
        var icons = _stage.AddObject("Icons", chest.SceneObject);
        for (var i = 0; i < Places; i++)
            _stage.AddObject("Place", icons);
        var visualizer = icons.Add<TapsLeft_Visualizer>();

        Assert.That(new[] { 7, 4, 3, 0, 2 }.Select(IconsAt), Is.EqualTo(new[] { 4, 4, 3, 0, 2 }));
        Assert.That(_stage.Errors, Is.Empty);

        int IconsAt(int taps)
        {
            chest.m_tapsLeft = taps;
            visualizer.TapAmountChanged();
            return icons.Children.Count(place => place.FindBelow<SpriteRenderer>() is not null);
        }
    }

    [TestCase(5, 3, 3)]
    [TestCase(5, 5, 5)]
    [TestCase(5, 0, 0)]
    [TestCase(-1, 3, 0)] // endless
    [Expects("infinite spawns")]
    public void ASpawnerShowsItsCharges(int charges, int left, int shown)
    {
        ObjectStage.Define("Stone");
        ObjectStage.Define("Egg", spawner => spawner.SpawnDefinition =
            new SpawnBehaviorDefinition(SheetRow.Of($"Loot Spawn Nearby=Stone; Loot Spawn Cycle Charges={charges}")));
        var spawner = _stage.Create("Egg");
        spawner.m_spawnChargesLeft = left;
        var pictures = _stage.AddObject("Pictures", spawner.SceneObject);
        for (var i = 0; i < 5; i++)
            _stage.AddObject("Picture", pictures).Add<SpriteRenderer>();
        pictures.Add<SpawnVisualizer>();

        _stage.Step();

        Assert.That(pictures.IsDestroyed ? 0 : pictures.Children.Count(p => p.Active), Is.EqualTo(shown));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void OnlyANewObjectKeepsTheEffectOfItsCreation(bool isLoaded)
    {
        ObjectStage.Define("Egg");
        var egg = _stage.Create("Egg");
        egg.LoadedFromSave = isLoaded;
        var sparks = _stage.AddObject("Sparks", egg.SceneObject);
        egg.SceneObject.Add<RemoveParticlesOnLoadFromSave>(c => (c.Owner, c.ParticlesToRemove) = (egg, sparks));

        _stage.Step();

        Assert.That(sparks.IsDestroyed, Is.EqualTo(isLoaded));
    }
}
