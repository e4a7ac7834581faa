/*
 * Accepts reports of created objects and of rising dragon power, with a running total, but the
 * bodies are empty and record nothing.
 */
using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Analytics;

public static partial class Track
{
    [Pending]
    public static void ObjectCreated(string homeLevelID, DrawnObject obj, int total) { }

    [Pending]
    public static void DragonPowerIncreased(string levelID, DrawnObject obj, int total) { }
}
