/*
 * Follows newly found object kinds from their first appearance to the discovery window, on a full
 * screen stage. Menu_ItemsDiscovered.NewDiscoveryList is the state the tests share with the game:
 * a kind is entered when an object of it appears unwrapped, and the HUD button leads from there to
 * the window where it is unlocked. The tests also check which cards show words and that a wrapped
 * present is not news until it is opened.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Tests.Interface;

public class DiscoveryTests
{
    [Test]
    public void ANewKindWaitsOnTheHudUntilItIsUnwrapped()
    {
        using var stage = new ScreenStage(Place.Level);
        // The list is static, so it is emptied to make the later comparison exact.
        Menu_ItemsDiscovered.NewDiscoveryList.Clear();
        var kind = MatchObjectDefinition.Definitions["Dreamflower_6"]!;
        // Two objects of one kind are made, yet the list must hold that kind once.
        for (var i = 0; i < 2; i++)
            DrawnObject.CreateInFreeCell(kind.PrefabName, null, shakeCameraVerticalImpact: false, allowLootOrb: false);
        stage.Settle();
        Assert.That(Menu_ItemsDiscovered.NewDiscoveryList, Is.EqualTo(new[] { kind }));

        // The waiting discovery has to survive leaving the level and coming back.
        stage.Go(Place.Map);
        stage.Go(Place.Level);
        stage.Tap("DiscoveryHudButton");
        stage.Tap("TapToUnlock");
        Assert.That(kind.m_discoveryState, Is.EqualTo(DiscoveryItemStateID.Discovered));
        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That((stage.Shows("ModalDiscovery"), stage.Shows("DiscoveryHudButton"), Game.InAwayLevel), Is.EqualTo((false, false, true)));
    }

    [Test]
    public void WordsRunTwoKindsAheadOfWhatIsKnown()
    {
        using var stage = new ScreenStage(Place.Level);
        DialogSamples.Discovery(stage);
        var cards = stage.Find<Menu_ItemsDiscovered>()!.GridChildren.Take(5).ToList();
        // A click on the locked fourth card must not unlock it. Two cards are unlocked, and
        // descriptions reach two further, to the fourth.
        cards[3].Event_Clicked();
        Assert.That(
            cards.Select(static card => card.m_unlockedStateContainer.Active), Is.EqualTo(new[] { true, true, false, false, false }));
        Assert.That(cards.Select(static card => card.m_itemDesc.IsLive), Is.EqualTo(new[] { true, true, true, true, false }));
    }

    [Test]
    public void APresentFromALevelMayBeTheFirstOfItsKind()
    {
        using var stage = new ScreenStage();
        var kind = MatchObjectDefinition.Definitions["Dreamflower_6"]!;
        var present = DrawnObject.Create_SaveData(kind)!;
        stage.Go(Place.Camp);
        Level.BringHomeItems_Drop([present]);
        stage.Run(seconds: 3);
        Assert.That(Menu_ItemsDiscovered.NewDiscoveryList, Has.No.Member(kind), "It is still wrapped.");

        var wrapping = DrawnObject.CategoryObjects[CategoryID.LootOrbs]![0];
        // The place is read before the tap unwraps the present, as the news text must float up
        // within 3 units of it.
        var place = wrapping.Position2D;
        wrapping.Tapped();
        stage.Run(seconds: 0.1f);
        Assert.That(Menu_ItemsDiscovered.NewDiscoveryList, Has.Member(kind));
        var news = new List<FloatingText>();
        stage.FindAll(news);
        Assert.That(news.ConvertAll(text => Vector2.Distance(text.SceneObject.Position.AsVector2(), place)),
            Is.Not.Empty.And.All.LessThan(3));
    }
}
