using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>Tells the publisher what players do.</summary>
public sealed partial class AnalyticsManager
{
    public static AnalyticsManager Instance { get; } = new();

    [Pending]
    public void TutorialEvent(string currencyParameters, TutorialParameters parameters) { }
}
