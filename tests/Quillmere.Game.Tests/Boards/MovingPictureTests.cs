/*
 * Checks which pictures things show over time on a camp stage, and where the orbs of a combo come
 * to rest. Start builds a new stage before each test and End disposes of it, so the tests share
 * only the _stage field. PicturesOf reads the picture's name and runs a short slice of time in
 * turn, while the combo tests run the stage and then measure positions.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine.Drawing;

namespace Quillmere.Tests.Boards;

public class MovingPictureTests
{
    private ScreenStage _stage = null!;

    [SetUp]
    public void Start() => _stage = new ScreenStage(Place.Camp);

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void AChestOpensForEachTapAndStaysOpenAfterTheLast()
    {
        var chest = _stage.Put("Treasure_Chest_2");
        _stage.Settle();

        chest.Definition.TapBehavior!.ActivateTapBehavior(chest);
        Assert.That(chest.Get<SpriteRenderer>()!.Picture!.Name, Is.EqualTo("treasure-chest-2?open"));
        _stage.Run(seconds: 1.2f);
        Assert.That(chest.Get<SpriteRenderer>()!.Picture!.Name, Is.EqualTo("treasure-chest-2"));

        // The second tap is the chest's last: three seconds of looking must give the open picture
        // alone, whereas after the first tap it was closed again by 1.2 seconds.
        chest.Definition.TapBehavior.ActivateTapBehavior(chest);
        Assert.That(PicturesOf(chest, seconds: 3), Is.EquivalentTo(new[] { "treasure-chest-2?open" }));
    }

    [Test]
    public void ADragonBeatsItsWingsAndBlinks()
    {
        var dragon = _stage.Put("Dragon_Quince_3_Root");

        var extras = PicturesOf(dragon, seconds: 7).Select(name => name.Replace("dragon?quince&tier3", "", StringComparison.Ordinal));
        Assert.That(extras, Is.EquivalentTo(new[] { "", "&flap=16", "&flap=34", "&blink" }));
    }

    [Test]
    public void TheBubbleOfAComboLeavesTheNewThingInSight()
    {
        var flower = _stage.Put("Dreamflower_3");
        (flower.WasTheMasterMatchOutput, flower.ChainReactionDepth) = (true, 2);

        for (var i = 0; i < 12; i++)
            flower.TryCreateChainBonusEssence();
        _stage.Run(seconds: 3);

        var ways = Camping.All("Loot_Orb_1_Root").Select(orb => Vector2.Abs(orb.Position2D - flower.Position2D)).ToList();
        Assert.That(ways, Has.Count.EqualTo(12));
        // An orb fails only if it is less than 1 from the flower in both directions; one at (1.2,
        // 0) passes.
        Assert.That(ways.Where(way => way is { X: < 1, Y: < 1 }), Is.Empty);
    }

    [Test]
    public void TheWordsOverTwoCombosDontCoverEachOther()
    {
        var flower = _stage.Put("Dreamflower_3");
        (flower.WasTheMasterMatchOutput, flower.ChainReactionDepth) = (true, 2);

        for (var i = 0; i < 3; i++)
        {
            flower.TryCreateChainBonusEssence();
            _stage.Run(seconds: 1);
        }

        var places = Camping.All("Loot_Orb_1_Root").ConvertAll(static orb => orb.Position2D);
        // Skip(i + 1) pairs each orb with the later ones only, so three orbs give the three pairs
        // 0-1, 0-2 and 1-2.
        var apart = places.SelectMany((place, i) => places.Skip(i + 1).Select(other => Vector2.Abs(place - other))).ToList();
        Assert.That(apart, Has.Count.EqualTo(3));
        Assert.That(apart.Where(static way => way is { X: < 1.4f, Y: < 0.3f }), Is.Empty);
    }

    private HashSet<string> PicturesOf(DrawnObject thing, float seconds)
    {
        var seen = new HashSet<string>();
        // Looks every 0.05 seconds, about 60 times in 3 seconds, so a picture shown for less than
        // that can be missed.
        for (var time = 0f; time < seconds && !thing.IsDestroyed; time += 0.05f)
        {
            seen.Add(thing.Get<SpriteRenderer>()!.Picture!.Name);
            _stage.Run(seconds: 0.05f);
        }

        return seen;
    }
}
