using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Tests.Boards;

public class IconTests
{
    [Test]
    public void AnIconIsUsedAgainForItsOwnKindOnly()
    {
        using var stage = new BoardStage(".");
        var holder = stage.AddObject().Add<Component_View_DrawnObjectIcon>();

        var flower = DrawnObject.CreateIcon_ForView("Dreamflower_1", holder, anchorToBottomOfBounds: false);
        Assert.That(DrawnObject.CreateIcon_ForView("Dreamflower_1", holder, anchorToBottomOfBounds: false), Is.SameAs(flower));
        var unknown = DrawnObject.CreateIcon_ForView("Lost_Thing", holder, anchorToBottomOfBounds: false)!;
        stage.Run(seconds: 0.1f);

        Assert.That((flower.IsAlive(), unknown.IsTemporary, unknown.State), Is.EqualTo((false, true, MatchStateID.Icon)));
        Assert.That(DrawnObject.GuidMap, Is.Empty);
    }
}
