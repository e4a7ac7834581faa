/*
 * Checks that LogColor wraps its text in a colour name and writes only while the log is on.
 */
using NUnit.Framework;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Tests.Core;

public class FDebugTests
{
    /// <summary>
    /// 0.999999 passes for 1, hence cyan; a mixture without a name of its own becomes white.
    /// </summary>
    [TestCase(0, 0.999999f, 1, "<color=cyan>text</color>")]
    [TestCase(0.2f, 0.4f, 0.6f, "<color=white>text</color>")]
    public void AColouredLineNamesItsColourWhileTheLogIsOn(float r, float g, float b, string expected)
    {
        using var stage = new GameStage();
        var written = new List<string>();
        Reports.Written += Listen;
        // The log is still off, so only the second call may be written.
        FDebug.LogColor("text", new Colour(r, g, b));
        FDebug.LogEnabled = true;
        FDebug.LogColor("text", new Colour(r, g, b));
        Reports.Written -= Listen;
        Assert.That(written, Is.EqualTo(new[] { expected }));

        void Listen(ReportLevel level, string text, Exception? exception) => written.Add(text);
    }
}
