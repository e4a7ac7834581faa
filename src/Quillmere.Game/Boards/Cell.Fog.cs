using Quillmere.Behaviours;
using Quillmere.Engine;
using Quillmere.Levels;

namespace Quillmere.Boards;

// Fog, and the keyholes that lift it.
public sealed partial class Cell
{
    /// <summary>The cell waits for a key.</summary>
    public bool IsKeyhole;

    public bool IsUnlocked;

    /// <summary>The fog that the key lifts.</summary>
    public FogGroupID KeyedFogGroupId;

    public MatchObjectDefinition? KeyObjectDefinition;

    /// <summary>Shows which key fits, until it is in.</summary>
    public Component_KeyObject? KeyObjectSilhoutte;

    public SceneObject? m_pendingPlacementParticles;

    [Pending]
    public FogGroupID FogGroup => FogGroupID.NONE;

    public bool Fogged => FogGroup != FogGroupID.NONE;

    [Pending]
    public Component_FogArea? FogArea => null;

    [Pending]
    public void SetOccupant_TryKeyholeEffects() { }

    [Pending]
    public void TryRemovePendingKeyholeParticles() { }
}
