/*
 * Carries out Camper's choices with taps and drags through LevelPlay, and leaves the choosing to
 * the base class. Each override answers false when something can't be reached, so Play goes on to
 * its next idea and may try again in a later round.
 */
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Tests.Levels;

namespace Quillmere.Tests;

/// <summary>The camper without short cuts: whatever is decided is done with the finger, or else left for later.</summary>
internal sealed class HandyCamper(LevelPlay finger) : Camper(finger)
{
    /// <summary>
    /// Answers false even after clearing something away, so that Play still makes a move in the
    /// same round.
    /// </summary>
    protected override bool Attend()
    {
        finger.ClearTheWay();
        return false;
    }

    protected override bool Tap(DrawnObject thing) => finger.TapWhereverItIs(thing);

    protected override bool Lift(Component_FogArea fog) => Tap(fog.Get<DrawnObject>()!);

    protected override bool TakeStar(int slot) => finger.TryTap($"Goal{slot + 1}/Full") && finger.TryTap("Universal_Goals_NextGoalButton");

    protected override bool TendHamper(string button) => finger.TryTap("VictoryChests") && finger.TryTap(button);

    /// <summary>Her dialog is answered like any other.</summary>
    protected override bool SeeRivu() => Camping.All("Rivu_Ship").Exists(Tap);

    protected override bool Sell(DrawnObject thing)
    {
        // The tap selects the thing, and its sell button is looked for only once the screen has
        // settled. A dialog that opens then must be confirmed too, or the sale doesn't count.
        if (!Tap(thing))
            return false;

        finger.Settle();
        return finger.TryTap("Button_Sell") && (!Game.IsModalShowingInLevel || finger.TryTap("Confirm"));
    }

    /// <summary>
    /// Passes on only the kind and the number; LevelPlay picks the pieces itself, so they may not
    /// be those in the group.
    /// </summary>
    protected override bool Gather(List<DrawnObject> group) => finger.TryMerge(group[0].Definition, group.Count);

    protected override bool Buy(CatalogueWare ware, int tab)
    {
        var shop = InLevel_UIEventHandler.Instance.UberShop;
        if (!finger.TryTap("UberShopButton") || !finger.TryTap(shop.TabButtons[tab].SceneObject))
            return false;

        // A ware that is ready to unlock has another button than one for sale.
        var card = (ware.ReadyToUnlock ? CardOf(ware).TapToUnlock : CardOf(ware).Buy).SceneObject;
        var list = card.FindAbove<ScrollView>()!.SceneObject;
        // Swipes the list at most ten times, and settles after each swipe before it looks again.
        for (var swipes = 0; swipes < 10 && !finger.IsWithinReach(card); swipes++, finger.Settle())
        {
            // Moves the list by the distance between it and the card, up to 180 pixels at a time:
            // 500 away gives a swipe of 180, 150 away one of 150.
            var way = Math.Clamp(finger.PixelOf(list).Y - finger.PixelOf(card).Y, -180, 180);
            finger.Drag(finger.PixelOf(list), finger.PixelOf(list) + new Vector2(0, way), seconds: 0.6f);
        }

        return finger.TryTap(card);
    }

    /// <summary>
    /// True once the dragon has been dropped there, whether or not it takes up the job.
    /// </summary>
    protected override bool Send(Monster dragon, DrawnObject job) => finger.Drag(dragon, job.Position2D);
}
