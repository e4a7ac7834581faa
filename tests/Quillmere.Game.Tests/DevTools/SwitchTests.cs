/*
 * Turns on two debug switches on a small board and checks what they report. One test makes two
 * faulty situations and reads the stage's collected reports; the other listens to the report event
 * while a thing and an icon are destroyed.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Interface;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.DevTools;

public class SwitchTests
{
    [Test]
    public void SlowChecksFindAThingThatNobodyCanTakeAndOneThatRestsBesideItsTarget()
    {
        using var stage = new BoardStage("s . p");
        stage.Content.Add(ContentKind.Templates, "Ghost",
            """<object from="BoardObject"><change name="Object"><remove component="BoxArea"/></change></object>""");
        ObjectStage.Define("Ghost");
        DEBUG.CheckErrors_ThisIsASlowOperation = true;
        stage.Run(seconds: 0.1f);
        // A sound board must stay silent with the check on, so that both later reports come from
        // the faults made below.
        Assert.That(stage.Reported, Is.Empty);

        // Ghost is a BoardObject without its BoxArea, so creating it gives null and the first
        // report.
        Assert.That(DrawnObject.Create("Ghost"), Is.Null);
        var seed = stage[0, 0]!;
        // The seed stays at column 0 while its target is the cell at column 2, and being idle
        // there is the second report.
        seed.m_targetMetaCell = stage[2, 0]!.m_metaCell;
        seed.WakeUp();
        stage.Step();

        Assert.That(stage.Reported, Has.Count.EqualTo(2));
        Assert.That(stage.Reported[0], Does.StartWith("Ghost has no area"));
        Assert.That(stage.Reported[1], Does.StartWith($"{seed} is idle at "));
    }

    [Test]
    public void TheEndOfThingsAndIconsIsPrinted()
    {
        using var stage = new BoardStage("s");
        var icon = DrawnObject.CreateIcon_ForView("Dreamflower_2", stage.AddObject().Add<Component_View_DrawnObjectIcon>(),
            anchorToBottomOfBounds: false)!;
        DEBUG.PrintObjectDestruction = true;
        var log = new List<string>();
        Reports.Written += Listen;
        stage[0, 0]!.DestroyDrawnObject();
        icon.DestroyDrawnObject_UI_Icon();
        stage.Step();
        Reports.Written -= Listen;

        // The text from " #" onwards is cut off, leaving the name to compare.
        Assert.That(log.Select(static line => line.Split(" #")[0]),
            Is.EqualTo(["Destroying Object: Dreamflower_1", "Destroying Icon: Dreamflower_2"]));

        void Listen(ReportLevel level, string text, Exception? exception) => log.Add(text);
    }
}
