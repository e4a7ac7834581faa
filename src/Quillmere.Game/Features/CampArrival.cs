using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Features;

/// <summary>What the features need to know of the beginning of a visit.</summary>
public static class CampArrival
{
    /// <summary>For tests of other things: while it is set, no feature begins a show or opens a popup by itself.</summary>
    public static bool IsQuiet { get; set; }

    /// <summary>Before that the board's dragons aren't all counted, and every feature would seem to be locked.</summary>
    public static IEnumerator<Wait> WaitUntilCounted()
    {
        while (IsQuiet || Game.GameState != GameStateID.InLevel || Game.IsChangingScenes)
            yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
    }

    /// <summary>The portal and the picnic stand off the shore, on no cell and in no save.</summary>
    public static void PlaceSights()
    {
        DrawnObject.Create("Camp_Portal")?.SetRootPosition(Board.MapGridToWorld(15.4f, -1.7f));
        DrawnObject.Create("Camp_Picnic")?.SetRootPosition(Board.MapGridToWorld(23.1f, 6.7f));
    }

    internal static void Reset() => IsQuiet = false;
}
