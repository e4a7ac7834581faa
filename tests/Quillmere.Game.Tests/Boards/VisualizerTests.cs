/*
 * Checks the small displays attached to board objects: icons for taps left, pictures for spawn
 * charges, and effects that belong to a creation. Most tests define throwaway kinds on the
 * ObjectStage, hang a display below the object's SceneObject, change the object's state and count
 * what is visible. One test opens the camp in a ScreenStage instead and goes through the real
 * definitions, to find kinds that lack a display.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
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
        // The places exist before the visualizer is added, and their number limits the icons: 7
        // taps show as 4.
        for (var i = 0; i < Places; i++)
            _stage.AddObject("Place", icons);
        var visualizer = icons.Add<TapsLeft_Visualizer>();

        // The row ends with 0 and then 2, so icons must also come back after all have gone.
        Assert.That(new[] { 7, 4, 3, 0, 2 }.Select(IconsAt), Is.EqualTo(new[] { 4, 4, 3, 0, 2 }));
        Assert.That(_stage.Errors, Is.Empty);

        int IconsAt(int taps)
        {
            chest.m_tapsLeft = taps;
            visualizer.TapAmountChanged();
            // A place counts as filled when a SpriteRenderer is found below it.
            return icons.Children.Count(place => place.FindBelow<SpriteRenderer>() is not null);
        }
    }

    /// <summary>Nests paint the eggs that are in them.</summary>
    [Test]
    public void EveryKindWithSeveralTapsOrDeliveriesShowsHowManyAreLeft()
    {
        using var game = new ScreenStage(Place.Camp);
        // Collects kinds that can have more than one tap or a finite number of spawns, yet whose
        // model has none of the three displays. The assertion compares their prefab names with an
        // empty list, so a failure names the prefabs to mend.
        var silent = MatchObjectDefinition.Definitions.Values
            .Where(static kind => kind.NumTaps.Max > 1 || kind.SpawnDefinition is { HasInfiniteSpawns: false })
            .Where(static kind => PrefabDB.GetPrefab(kind.PrefabName)!.Model is var model
                && model.FindBelow<TapsLeft_Visualizer>() is null && model.FindBelow<SpawnVisualizer>() is null
                && model.FindBelow<Component_Nest>() is null);
        Assert.That(silent.Select(static kind => kind.PrefabName), Is.Empty);

        var tree = game.Put("LifeTree_3");
        game.Run(seconds: 0.5f);
        Assert.That(Coins(), Is.EqualTo(3));
        // One tap takes one coin away, from 3 to 2; the half second gives the display time to
        // follow.
        tree.Tapped();
        game.Run(seconds: 0.5f);
        Assert.That(Coins(), Is.EqualTo(2));

        int Coins() => tree.SceneObject.FindBelow<TapsLeft_Visualizer>()!.SceneObject.GetAllBelow<SpriteRenderer>().Count;
    }

    /// <summary>
    /// The arguments are the charges of a cycle, the charges left and the pictures expected. With
    /// -1 charges nothing is shown, even with 3 left.
    /// </summary>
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
        // All five pictures start out active, so the visualizer has to hide the surplus ones.
        for (var i = 0; i < 5; i++)
            _stage.AddObject("Picture", pictures).Add<SpriteRenderer>();
        pictures.Add<SpawnVisualizer>();

        _stage.Step();

        // A visualizer that removes the whole group passes as showing none, just like one that
        // hides each picture.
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
        // The component is told its owner and the particles here, before the step in which it acts
        // on LoadedFromSave.
        egg.SceneObject.Add<RemoveParticlesOnLoadFromSave>(c => (c.Owner, c.ParticlesToRemove) = (egg, sparks));

        _stage.Step();

        // A loaded egg loses its sparks, a new one keeps them.
        Assert.That(sparks.IsDestroyed, Is.EqualTo(isLoaded));
    }
}
