/*
 * Checks the icons that a holder shows for a kind of thing: when one is used again, and how it is
 * sized and placed. CreateIcon_ForView gets the holder with each call, and the holder's m_scale
 * and the last argument decide the fit. The stage has to run before the checks, since replacing
 * and fitting are judged only afterwards.
 */
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Tests.Boards;

public class IconTests
{
    [Test]
    [Expects("Lost_Thing")]
    public void AnIconIsUsedAgainForItsOwnKindOnly()
    {
        using var stage = new BoardStage(".");
        var holder = stage.AddObject().Add<Component_View_DrawnObjectIcon>();

        var flower = DrawnObject.CreateIcon_ForView("Dreamflower_1", holder, anchorToBottomOfBounds: false);
        Assert.That(DrawnObject.CreateIcon_ForView("Dreamflower_1", holder, anchorToBottomOfBounds: false), Is.SameAs(flower));
        // An unknown kind still gives an icon, a temporary one, and the flower that the holder
        // showed before is gone after the short run.
        var unknown = DrawnObject.CreateIcon_ForView("Lost_Thing", holder, anchorToBottomOfBounds: false)!;
        stage.Run(seconds: 0.1f);

        Assert.That((flower.IsAlive(), unknown.IsTemporary, unknown.State), Is.EqualTo((false, true, MatchStateID.Icon)));
        // Icons aren't entered in the map of things by Guid, so they can't be mistaken for things
        // on the board.
        Assert.That(DrawnObject.GuidMap, Is.Empty);
    }

    [TestCase("Dreamflower_1", 1, false)]
    [TestCase("LifeTree_7", 1, true, TestName = "High drawings are made smaller")]
    [TestCase("Dreamflower_1", 0.5f, true)]
    public void AnIconFillsItsPlaceAsFarAsItFits(string kind, float scale, bool standsOnTheBottom)
    {
        using var stage = new BoardStage(".");
        var place = new SceneObject("place", stage.AddObject("Screen").Add<UiRoot>().SceneObject)
            .Add<Widget>(widget => widget.Size = new(300, 300));
        var holder = place.SceneObject.Add<Component_View_DrawnObjectIcon>(holder => holder.m_scale = scale);
        var icon = DrawnObject.CreateIcon_ForView(kind, holder, standsOnTheBottom)!;
        stage.Run(seconds: 2);

        var (box, shown) = (place.Bounds, Globals.GetTotalBounds(icon.m_root!));
        // The longer side decides: at scale 0.5 it has to measure half the width of the square
        // place, whether the drawing is wide or high.
        Assert.That(MathF.Max(shown.Size.X, shown.Size.Y), Is.EqualTo(scale * box.Size.X).Within(0.001));
        // An icon that stands on the bottom shares its lower edge with the place; otherwise the
        // two centres are at the same height.
        Assert.That(standsOnTheBottom ? shown.Min.Y - box.Min.Y : shown.Centre.Y - box.Centre.Y, Is.Zero.Within(0.001));
        Assert.That(shown.Centre.X, Is.EqualTo(box.Centre.X).Within(0.001));
        Assert.That(stage.Reported, Is.Empty);
    }
}
