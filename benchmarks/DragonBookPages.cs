using System.Linq;
using System.Numerics;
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

    public static double ScrollingBytes()
    {
        var stage = LateCamp.Open();
        InLevel_UIEventHandler.Instance.ShowDragonBook();
        stage.Run(seconds: 2);
        return LateCamp.BytesToScroll(stage.Find<DragonBookView>()!.contentScrollView, Vector2.UnitX);
    }
}
