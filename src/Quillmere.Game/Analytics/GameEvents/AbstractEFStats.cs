using Quillmere.Services.Contexts;

namespace Quillmere.Analytics.GameEvents;

/// <summary>Base of a holder of statistics that says itself what a new beginning means.</summary>
public abstract class AbstractEFStats
{
    protected KeyValueContainer<string, object> statMap { get; } = new();

    public abstract void Reset();

    /// <summary>Forgets all of them.</summary>
    public void HardReset() => statMap.Clear();
}
