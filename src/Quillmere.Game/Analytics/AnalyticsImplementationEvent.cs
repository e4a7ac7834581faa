namespace Quillmere.Analytics;

/// <summary>What one analytics adapter tells the others.</summary>
public class AnalyticsImplementationEvent(string type, object? data = null)
{
    public string type { get; } = type;

    public object? data { get; } = data;
}
