/*
 * Runs the chosen benchmarks and turns their results into an exit code, in two roles. Without the
 * measure option, Main picks figures from the table, and Holds starts this same program again for
 * each of them and compares the answer with the limit. With the option, Measure runs the one
 * figure and prints its number as the last line of output, or its complaint to the error stream
 * with exit code 1. OwnProcess carries either back, so both roles must agree on the option, the
 * name and the number format.
 */
using System.Globalization;
using System.Linq;

namespace Quillmere.Benchmarks;

/// <summary>
/// Measures what has to be fast: <c>dotnet run -c Release --project benchmarks [part of a name]</c>. Each figure has a
/// limit, and the exit code is 1 when one is over it or can't be measured.
/// To add one, write a method that answers a number and list it here.
/// </summary>
internal static class Program
{
    /// <summary>
    /// Holds passes this to the new process and Main recognises it there.
    /// </summary>
    private const string MeasureOption = "--measure";

    /// <summary>
    /// Name, unit, highest value that still passes, and method. The names must differ, because the
    /// measuring process finds its figure by the exact name. The methods are only referred to here,
    /// so building the table measures nothing.
    /// </summary>
    private static readonly Figure[] _figures =
    [
        new("slowest frame of a played level", "ms", 16, PlayedLevel.SlowestMilliseconds),
        new("steady frame", "ms", 1.5, SteadyFrame.Milliseconds),
        new("steady frame, allocated", "bytes", 0, SteadyFrame.Bytes),
        new("60 counting labels", "ms", 0.3, CountingLabels.Milliseconds),
        new("60 counting labels, allocated", "bytes", 0, CountingLabels.Bytes),
        new("draw list of 5,000 still sprites", "x bare loop", 1.5, SpriteList.StillRatio),
        new("draw list of 5,000 sprites, a third moving", "x bare loop", 1.5, SpriteList.MovingRatio),
        new("frame with 10,000 idle components", "ms more", 0.01, IdleComponents.Milliseconds),
        new("1,000 swaying things, 2,000 particles", "ms", 0.25, MovingThings.Milliseconds),
        new("24 sounds, mixed for 10 ms", "ms", 0.5, Speakers.Milliseconds),
        new("template with 10 objects and 15 components", "µs", 25, TemplateInstances.Microseconds),
        new("level of 1,600 cells: load", "ms", 250, LargeLevel.LoadMilliseconds),
        new("level of 1,600 cells: frame", "ms", 3, LargeLevel.FrameMilliseconds),
        new("level of 1,600 cells: thirty dragons", "ms more", 0.3, LargeLevel.DragonsMilliseconds),
        new("level of 1,600 cells: allocated at rest", "bytes", 0, LargeLevel.RestingBytes),
        new("level of 1,600 cells: worst frame of a chain", "ms", 8, LargeLevel.ChainMilliseconds),
        new("level of 1,600 cells: save and load again", "ms", 250, LargeLevel.ReturnMilliseconds),
        new("level of 1,600 cells: auto-save", "ms", 3, LargeLevel.AutoSaveMilliseconds),
        new("level with its whole HUD: frame", "ms", 1, LevelWithHud.FrameMilliseconds),
        new("level with its whole HUD: allocated at rest", "bytes", 0, LevelWithHud.RestingBytes),
        new("level with its whole HUD: ways out open again", "ms", 8, LevelWithHud.OptionsMilliseconds),
        new("camp: quads cover its first view", "times", 3.6, CampPixels.FirstView),
        new("camp: quads cover it, zoomed out", "times", 3.5, CampPixels.ZoomedOut),
        new("late camp, 700 things and 40 dragons: frame", "ms", 1.5, LateCamp.FrameMilliseconds),
        new("late camp: load", "ms", 1000, LateCamp.LoadMilliseconds),
        new("late camp: shop, first opening", "ms", 50, LateCamp.ShopMilliseconds),
        new("late camp: shop, allocated while scrolling", "bytes", 0, LateCamp.ScrollingBytes),
        new("dragon book: opened the first time", "ms", 50, DragonBookPages.OpenMilliseconds),
        new("dragon book: allocated while scrolling", "bytes", 0, DragonBookPages.ScrollingBytes),
        new("late camp: save", "ms", 5, LateCamp.SaveMilliseconds),
        new("late camp: packing its save, worst frame", "ms", 8, LateCamp.PackingMilliseconds),
        new("200 friends: allocated while scrolling", "bytes", 0, Friends.ScrollingBytes),
        new("a friend's late camp: build", "ms", 1000, Friends.VisitMilliseconds),
        new("a merge of five, counted by all features", "ms more", 1, CountedMerge.Milliseconds),
        new("ten enemies in a fight: frame", "ms", 1, Fight.FrameMilliseconds),
        new("a merge, reported to all analytics", "ms more", 0.2, ReportedMerge.Milliseconds),
        new("16 x the cells: a free cell nearby", "x time", 3, BoardGrowth.NearFreeCell),
        new("16 x the cells: the only free cell, far away", "x time", 128, BoardGrowth.FarFreeCell),
        new("16 x the cells: ten partners", "x time", 3, BoardGrowth.FewPartners),
        new("16 x the cells: all are partners", "x time", 128, BoardGrowth.AllPartners),
        new("first picture, software OpenGL", "s", 1.5, FirstPicture.Seconds),
        new("first picture of a warm ./play", "s", 3, FirstPicture.SecondsOfPlay),
        new("camp: processor time, software OpenGL", "s each s", 2.5, ProcessorTime.InTheCamp),
        new("level: processor time, software OpenGL", "s each s", 2.5, ProcessorTime.InALevel),
        new("world map: processor time, software OpenGL", "s each s", 2.5, ProcessorTime.OnTheMap),
        new("memory in the camp, 1280x720", "MB", 400, ResidentMemory.InTheCamp),
        new("memory after zooming and ten scene changes", "MB", 450, ResidentMemory.AfterZooming),
        new("memory after all levels and screens, 1920x1080", "MB", 600, ResidentMemory.AfterEverything),
        new("world map: from the start, software OpenGL", "s", 3, FirstPicture.SecondsToMap),
        new("world map: entering a level", "ms", 1000, WorldMap.EnterMilliseconds),
        new("world map: frame", "ms", 1, WorldMap.FrameMilliseconds),
        new("world map: allocated at rest", "bytes", 0, WorldMap.RestingBytes),
        new("world map: level panel, opened again", "ms", 8, WorldMap.PanelMilliseconds),
        new("slowest dialog, opened for the second time", "ms", 8, Screens.SecondOpeningMilliseconds),
    ];

    private static int Main(string[] wanted)
    {
        // OwnProcess parses the printed number with the invariant culture, so it must be written
        // with a decimal point whatever the machine's language is.
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        // Matches only the option followed by exactly one word; other command lines are taken as
        // parts of names. Single throws for an unknown or doubled name, which ends this process
        // with an error that the asking one reports as a failure.
        if (wanted is [MeasureOption, var name])
            return Measure(_figures.Single(figure => figure.Name == name));

        // No words choose the whole table. With several words, one match is enough, and the
        // figures keep the order of the table.
        var chosen = Array.FindAll(_figures, figure => wanted.Length == 0 || wanted.Any(figure.IsCalled));
        if (chosen.Length == 0)
            Console.Error.WriteLine($"No figure has such a name. There are:\n{string.Join('\n', _figures.Select(static f => f.Name))}");
        // Count goes through all chosen figures, so one that is over its limit doesn't keep the
        // later ones from being measured and printed. An empty choice answers 1, so a mistyped
        // name can't pass as a success.
        return chosen.Length > 0 && chosen.Count(Holds) == chosen.Length ? 0 : 1;
    }

    /// <summary>The game's managers are static, so each figure is taken in a process of its own.</summary>
    private static bool Holds(Figure figure)
    {
        try
        {
            // The name travels as one argument, spaces included, and comes back to Main as the
            // second word of its pattern.
            var value = OwnProcess.Ask("Quillmere.Benchmarks.dll", MeasureOption, figure.Name);
            // The limit itself still passes: 1.5 holds against 1.5. With a limit of 0, an average
            // of 0.04 bytes is already over. NaN compares as false and so counts as over too.
            var holds = value <= figure.Limit;
            var verdict = holds ? "ok  " : "OVER";
            Console.WriteLine($"{verdict}  {figure.Name,-56} {value,9:0.###} {figure.Unit,-12} at most {figure.Limit:0.###}");
            return holds;
        }
        catch (InvalidOperationException exception)
        {
            // Arrives here when the process ended with another exit code than 0 or gave no answer
            // in time. The message is then what it wrote to its error stream, or the note about
            // the time.
            Console.WriteLine($"FAIL  {figure.Name,-56} {exception.Message}");
            return false;
        }
    }

    /// <summary>
    /// Runs in the process that was started for this figure alone; its result is the exit code of
    /// that process.
    /// </summary>
    private static int Measure(Figure figure)
    {
        try
        {
            var value = figure.Measure();
            // Comes before the number is printed, so a run that this call rejects by throwing
            // gives no answer.
            LoadedGame.FailForErrors();
            // Has to stay the last line of standard output, because OwnProcess keeps only the last
            // one. What the game prints earlier does no harm.
            Console.WriteLine(value);
            return 0;
        }
        catch (Exception exception) when (exception is InvalidOperationException or NotSupportedException or TimeoutException)
        {
            // Goes to the error stream, from which OwnProcess builds the message of its own
            // exception once it sees the exit code 1. Exceptions of other kinds end the process
            // unhandled, which the asking process sees as a failure as well.
            Console.Error.WriteLine(exception.Message);
            return 1;
        }
    }
}
