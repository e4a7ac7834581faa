/*
 * Tests the orbs that hold loot: how they look and sound, how they are filled, what they are worth
 * and how they show their contents in turn. Start defines an orb, an egg and a stone with known
 * numbers before each test, and the expected values rest on these. Time passes only when a test
 * steps or runs the stage.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Economy;

public class LootOrbTests
{
    private ObjectStage _stage = null!;

    [SetUp]
    public void Start()
    {
        _stage = new ObjectStage();
        // The tap behaviour doubles as the default content: an orb created without loot takes
        // three eggs from it.
        ObjectStage.Define("Loot_Orb_1_Root",
            orb => orb.TapBehavior = new OnTapBehaviorDefinition(SheetRow.Of("On Tap: Create=Egg; On Tap: Creation Count=3")));
        ObjectStage.Define("Egg", egg => (egg.ItemLevel, egg.m_baseSellValue) = (1, 7));
        ObjectStage.Define("Stone", stone => stone.ItemLevel = 4);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [TestCase(0, 1, "Loot_Orb_2_Root", false)]
    [TestCase(1, 1, "Loot_Orb_3_Root", true)]
    [TestCase(0, 7, "Loot_Orb_6_Root", true)]
    public void AnOrbLooksAndSoundsAsRichAsItIs(int eggs, int stones, string look, bool soundsRich)
    {
        var orb = LootOrb.Create("Stone", stones)!;
        var loot = orb.Get<LootOrb>()!;
        if (eggs > 0)
            loot.AddTreasure("Egg");

        // Must come before the next check, because this call also sets the sound of the tap.
        Assert.That(loot.GetDesiredOrbSpritePrefabNameAndSetTapAudioOverrideIfNeeded(), Is.EqualTo(look));
        Assert.That(orb.OnTapAudioOverride is not null, Is.EqualTo(soundsRich));
    }

    [Test]
    public void AnOrbThatNobodyFilledFillsItself()
    {
        var empty = _stage.Create("Loot_Orb_1_Root");

        Assert.That(empty.CustomLootBundle.PrefabLoot, Is.EqualTo(new[] { "Egg", "Egg", "Egg" }));
        // Three eggs at 7 each.
        Assert.That(empty.m_dynamicSellValue, Is.EqualTo(21));
        Assert.That(empty.Get<LootOrb>()!.treasureRenderer.Picture!.Name, Is.EqualTo("egg"));
    }

    [Test]
    [Expects("the same Prefab Name")]
    public void AnOrbThatShowsItsLootInTurnAllocatesNothing()
    {
        var orb = _stage.Create("Loot_Orb_1_Root").Get<LootOrb>()!;
        // Lets the pictures change a few times first, so that what is allocated only once is not
        // counted.
        _stage.Run(seconds: 3 * LootOrb.IconUpdateDelay);

        var before = GC.GetAllocatedBytesForCurrentThread();
        var framesOfChange = 0;
        for (var i = 0; i < 2 * 60 * LootOrb.IconUpdateDelay; i++)
        {
            _stage.Step();
            framesOfChange += _stage.Motions.CountNamed(orb.treasureRenderer.SceneObject, "LootOrbTreasureCycle");
        }

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
        // Shows that the picture really was changing, since an idle orb would also allocate
        // nothing.
        Assert.That(framesOfChange, Is.EqualTo(2 * 60).Within(2));
    }

    [Test]
    public void AnOrbTakesEverythingOutOfABundle()
    {
        var bundle = new LootBundle();
        bundle.AddLoot("Stone", 2);

        var orb = LootOrb.Create(bundle)!;

        // The loot is moved, not copied, so the bundle is left empty.
        Assert.That((bundle.Count, orb.CustomLootBundle.Count), Is.EqualTo((0, 2)));
    }

    [Test]
    [Expects("the same Prefab Name")]
    public void OnlyTenOrbsAtATimeShowAllThatTheyHold()
    {
        // One orb more than may change pictures; the list creates them all at once, in order, so
        // the last one gets no place.
        var orbs = Enumerable.Range(0, LootOrb.MaxUpdatedOrbCount + 1).Select(_ => Filled()).ToList();
        _stage.Run(seconds: 2.5f * LootOrb.IconUpdateDelay);
        Assert.That(orbs.Count(ShowsSecondThing), Is.InRange(1, LootOrb.MaxUpdatedOrbCount));
        Assert.That(ShowsSecondThing(orbs[^1]), Is.False);

        orbs[0].DestroyDrawnObject(DeathReasonID.Tapped);
        // Lets the destroyed orb give up its place before the new one asks for it.
        _stage.Step();
        var late = Filled();
        // Lazy: the stage runs only while the assertion walks through the samples. Several are
        // needed, as the second picture shows only part of the time.
        var shown = Enumerable.Range(0, 30).Select(_ =>
        {
            _stage.Run(seconds: 1);
            return ShowsSecondThing(late);
        });
        Assert.That(shown, Has.Some.True, "the place of the one that is gone is free");

        // Two different things, so that the name of the picture tells whether the orb has moved on
        // from the egg.
        static DrawnObject Filled()
        {
            var orb = LootOrb.Create("Egg")!;
            orb.Get<LootOrb>()!.AddTreasure("Dragon_Crimson_1_Root");
            return orb;
        }

        static bool ShowsSecondThing(DrawnObject orb) =>
            orb.Get<LootOrb>()!.treasureRenderer.Picture!.Name.StartsWith("dragon", StringComparison.Ordinal);
    }
}
