/*
 * Checks that merges which trigger further merges are counted as one chain and praised when it
 * ends. The test watches the static ChainMatchInfos, where a running chain is kept under its
 * originator, and waits for the entry to come and go.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine.Texts;
using Quillmere.Languages;

namespace Quillmere.Tests.Boards;

public class ChainTests
{
    [Test]
    public void MergesThatSetOffOthersAreCelebratedAtTheEnd()
    {
        using var stage = new BoardStage("""
            . . p . . . .
            . . p . . . .
            s s . b b . s
            . . s . . . .
            . . s . . . .
            """);

        stage.Drag(from: (6, 2), to: (2, 2));
        stage.RunUntil(() => ChainMatchInfo.ChainMatchInfos.Count > 0);
        var originator = ChainMatchInfo.ChainMatchInfos.Keys.Single();
        stage.RunUntil(() => !ChainMatchInfo.ChainMatchInfos.ContainsKey(originator));
        stage.Step();

        Assert.That(stage[2, 2]!.Definition.PrefabName, Is.EqualTo("Dreamflower_4"));
        // Five s give two p; one joins the two p above, and that result joins the two b. The final
        // flower and the spare p occupy two of the 35 cells.
        Assert.That(stage.Board.EmptyCells, Has.Count.EqualTo(33), "five gave two");
        var texts = new List<TextRenderer>();
        stage.FindAll(texts);
        var praise = new[] { "Misc/Combo_3A", "Misc/Combo_3B", "Misc/Combo_3C" }.Select(ScriptLocalization.Get);
        Assert.That(texts.Select(t => t.Text).Intersect(praise), Is.Not.Empty);
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }
}
