/*
 * Writes a template as text, adds it to a test stage and times how fast instances of it are made.
 * Each round creates a hundred, stops the clock and only then destroys them, so clearing up isn't
 * measured.
 */
using System.Diagnostics;
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Testing;

namespace Quillmere.Benchmarks;

internal static class TemplateInstances
{
    /// <summary>The time to make one instance of a template with 10 objects and 15 components, each with a field or two.</summary>
    public static double Microseconds()
    {
        // Nine parts and the root make 10 objects. Each has a SpriteRenderer, and parts 5 to 9 a
        // BoxArea too, which makes 15 components.
        var parts = Enumerable.Range(1, 9).Select(i =>
            $"<object name=\"Part{i}\" position=\"{i} 1\"><SpriteRenderer Colour=\"#7ccb3a\" SortingOrder=\"{i}\"/>"
            + $"{(i > 4 ? "<BoxArea Size=\"2 1\"/>" : "")}</object>");
        using var stage = new TestStage();
        stage.Content.Add(ContentKind.Templates, "Thing", $"<object><SpriteRenderer SortingOrder=\"1\"/>{string.Concat(parts)}</object>");

        var made = new SceneObject[100];
        var best = TimeSpan.MaxValue;
        for (var round = 0; round < 200; round++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < made.Length; i++)
                made[i] = stage.Templates.Create("Thing")!;
            var time = Stopwatch.GetElapsedTime(start);
            best = time < best ? time : best;

            foreach (var thing in made)
                thing.DestroyNow();
            stage.Step();
        }

        // The best round shared among its hundred instances: 2.5 milliseconds give 25.
        return best.TotalMicroseconds / made.Length;
    }
}
