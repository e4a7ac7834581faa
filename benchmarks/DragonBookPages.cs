using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Benchmarks;

/// <summary>The dragon book of the late camp, with twenty dragons on its first page.</summary>
internal static class DragonBookPages
{
    /// <summary>The book is made anew in each visit. Its portraits are placed in the second frame.</summary>
    public static double OpenMilliseconds() => Enumerable.Range(0, 3).Min(static _ =>
    {
        var stage = LateCamp.Open();
        InLevel_UIEventHandler.Instance.ShowDragonBook();
        var milliseconds = Timing.Fastest(() => stage.Run(seconds: 0.05f), rounds: 1);
        stage.Find<DragonBookView>()!.OnClose();
        return milliseconds;
    });

    /// <summary>From one end of the page to the other. The least of some rounds: bars over the board write their seconds.</summary>
    public static double ScrollingBytes()
    {
        const int Steps = 30;
        var stage = LateCamp.Open();
        InLevel_UIEventHandler.Instance.ShowDragonBook();
        Monster.Monsters.ForEach(static dragon => dragon.Enabled = false); // their work behind the book throws sparks
        stage.Run(seconds: 5);
        var book = stage.Find<DragonBookView>()!;
        if (!book.contentScrollView.IsNeeded)
            throw new InvalidOperationException("The page has too little to scroll.");

        var least = long.MaxValue;
        for (var round = 0; round < 10; round++)
        {
            stage.Content.Pictures.PaintNow(stage);
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var step = 0; step <= Steps; step++)
            {
                book.contentScrollView.SetDragAmount((float)step / Steps, 0);
                stage.Step();
            }

            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        book.OnClose();
        return least;
    }
}
