using System.Linq;
using NUnit.Framework;

namespace Quillmere.Tests.Boards;

public class BoardTests
{
    [Test]
    public void ABoardIsBuiltFromItsMap()
    {
        const string Map = """
            s . ~
            + + 1
            H + .
            """;
        using var stage = new BoardStage(Map);

        Assert.That(stage.Map, Is.EqualTo(Map));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void ThreeAlikeBecomeOneOfTheNextKind()
    {
        using var stage = new BoardStage("""
            . . . .
            s s . s
            . . . .
            """);

        stage.Drag(from: (3, 1), to: (2, 1));
        stage.Run(seconds: 3);

        Assert.That(stage.Map, Is.EqualTo("""
            . . . .
            . . p .
            . . . .
            """));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }
}
