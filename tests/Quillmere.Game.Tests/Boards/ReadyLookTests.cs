using System.Linq;
using NUnit.Framework;
using Quillmere.Flow;

namespace Quillmere.Tests.Boards;

public class ReadyLookTests
{
    /// <summary>A look that is painted only when it is taken leaves a hole for a moment.</summary>
    [Test]
    public void WhatCanBeSeenHasItsOtherLooksReady()
    {
        using var stage = new ScreenStage(place: null);
        stage.Content.Reload(); // else earlier tests may have painted them
        stage.Begin();
        Game.TutorialOn = false;
        Game.Instance!.player.isTarnwellEnabled = true;

        stage.Go(Place.Camp);
        stage.Put("Dragon_Grass_Nest");
        stage.Open("ModalDragonBook_v2");
        Assert.That(NotReady("nest?mint&eggs0", "loot-orb?level6", "fog-plate?ready", "step-dot?done", "DragonBookTabGoldEdge"), Is.Empty);

        stage.Enter("Level_Grasslands_8");
        Assert.That(NotReady("guide?happy&look=6", "land-dead?level4"), Is.Empty);

        IEnumerable<string> NotReady(params string[] looks)
        {
            stage.Content.Pictures.PaintNow(stage);
            return looks.Where(look => !stage.Content.Pictures.Get(look).IsPainted);
        }
    }
}
