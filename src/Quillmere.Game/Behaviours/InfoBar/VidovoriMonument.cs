using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>A monument that grows as dragons work on it.</summary>
public sealed partial class VidovoriMonument : Component
{
    /// <summary>Asks whether all dragons should come.</summary>
    [Pending]
    public void Tapped() { }
}
