/*
 * Checks that words floating over the board do not cover each other, be they labels of progress
 * bars, info texts or the sign of a fog. The tests play real levels with a fixed seed, force the
 * words onto the same spot, let time run so that they can move apart, and then compare positions
 * or bounding boxes. A label counts as a box 1 wide and 0.25 high around its middle. The boxes are
 * 1000 deep, so a difference in depth cannot pass for a gap.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Texts;
using Quillmere.Engine.Widgets;
using Quillmere.Tests.Levels;

namespace Quillmere.Tests.Behaviours;

public class ProgressMeterTests
{
    [Test]
    public void TheWordsOverThingsThatStandTogetherCanAllBeRead()
    {
        using var stage = new LevelPlay("Level_Outskirts_6", seed: 1);
        // ToList fixes the choice before bars are attached. A lazy query would test
        // HasProgressMeter again at each use and could then yield other things.
        var things = DrawnObject.GetAllDrawnObjects().Where(static thing => !thing.HasProgressMeter).Take(3).ToList();
        // The bars share the first thing's root and have no offset, so without any spreading the
        // three labels would lie exactly on one another.
        foreach (var thing in things)
            thing.AttachProgressBar(PrefabDB.kPrefabName_ProgressBar_InWorld_HP_Normal, searchForLabelToUpdate: true, verticalOffset: 0,
                overrideRelativePosition: things[0].m_root).OptionalLabel!.Text = "20/20";
        stage.Run(seconds: 0.1f);
        var news = FloatingText.CreateInfoText("New: Harbour Lamp!", InfoTextColorID.Green, things[0])!;
        stage.Run(seconds: 1.7f);

        var letters = news.SceneObject.FindBelow<TextRenderer>()!.Bounds;
        // The letters' box is cut to 0.7 of its height, which lets the empty edges of the text
        // touch a neighbour without failing the test.
        var words = things.Select(static thing => thing.GetProgressBar()!.OptionalLabel!.SceneObject.Position)
            .Select(static middle => Bounds.Around(middle, new Vector3(1, 0.25f, 1000)))
            .Append(Bounds.Around(letters.Centre, letters.Size * new Vector3(1, 0.7f, 1))).ToList();
        // A box intersects itself, so a count of 1 means that it meets no other.
        Assert.That(words.ConvertAll(one => words.Count(one.Intersects)), Is.All.EqualTo(1), "each touches only itself");
    }

    [Test]
    public void WordsThatAreWiderThanTheirBarsStillKeepApart()
    {
        using var stage = new LevelPlay("Level_Outskirts_6", seed: 1);
        var things = DrawnObject.GetAllDrawnObjects().Where(static thing => !thing.HasProgressMeter).Take(2).ToList();
        var words = things.ConvertAll(thing =>
        {
            // The second bar stands 0.5 to the right of the first at the same height, so the words
            // can be kept apart only by moving one of them up or down.
            var place = new SceneObject("place") { Position = things[0].m_root!.Position + new Vector3(thing == things[0] ? 0 : 0.5f, 0, 0) };
            thing.AttachProgressBar(PrefabDB.kPrefabName_ProgressBar_InWorld_HP_Normal, searchForLabelToUpdate: true, verticalOffset: 0,
                overrideRelativePosition: place);
            thing.GetProgressBar()!.ProgressBar!.Get<Widget>()!.Width = 80;
            thing.GetProgressBar()!.OptionalLabel!.Text = "Life 12/12";
            return thing.GetProgressBar()!.OptionalLabel!;
        });
        stage.Run(seconds: 0.1f);
        // The required distance equals the height of a label's box in the other tests.
        Assert.That(Math.Abs(words[0].SceneObject.Position.Y - words[1].SceneObject.Position.Y), Is.GreaterThan(0.25f));
    }

    [Test]
    public void NobodyTalksAcrossTheSignOfAFog()
    {
        using var stage = new LevelPlay("Level_Grasslands_4", seed: 1);
        stage.Run(seconds: 0.1f);
        var fog = Board.Instance.m_fogMap.FogAreas.Values.First(static area => area.SceneObject.Has<Component_ProgressMeter>());
        var sign = fog.TextObjectToggler!.m_richLabel!.Bounds.Centre;
        var talker = DrawnObject.GetAllDrawnObjects()[0];
        // The talker stands 0, 0.4, 0.8, 1.2 and 1.6 below the middle of the sign, to cover
        // starting points from which the words could end up on it.
        for (var below = 0f; below < 2; below += 0.4f)
        {
            talker.SetRootPosition(new Vector2(sign.X, sign.Y - below));
            var words = FloatingText.CreateInfoText("I dreamt of you.", InfoTextColorID.Green, talker)!;
            stage.Run(seconds: 1.7f);
            var letters = words.SceneObject.FindBelow<TextRenderer>()!.Bounds;
            Assert.That(letters.Intersects(Bounds.Around(sign, new Vector3(1, 0.25f, 1000))), Is.False);
            // Lets the last words age further before the next ones are created.
            stage.Run(seconds: 0.5f);
        }
    }
}
