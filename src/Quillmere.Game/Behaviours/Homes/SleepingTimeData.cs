using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>How long dragons sleep, by the stars that the player has.</summary>
public sealed partial class SleepingTimeData
{
    [Pending]
    public static void LoadData() { }
}
