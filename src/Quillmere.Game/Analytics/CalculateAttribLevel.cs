using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>Counts the seconds of a visit, and knows what was chosen to take home.</summary>
[Pending]
public sealed partial class CalculateAttribLevel : Component
{
    public static int Seconds => 0;

    public static List<string> SelectedRewards => [];
}
