using Quillmere.Engine;

namespace Quillmere.Behaviours;

public sealed partial class Component_FilledWithDeath
{
    /// <summary>Wakes the land at once, whatever it takes.</summary>
    [Pending]
    public void InstantHeal(float pointsMultiplier) { }
}
