using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Boards;

// Fog, and the keyholes that lift it.
public sealed partial class Cell
{
    private SceneObject? _pendingPlacementParticles;

    /// <summary>The cell waits for a key.</summary>
    public bool IsKeyhole { get; set; }

    public bool IsUnlocked { get; set; }

    /// <summary>The fog that the key lifts.</summary>
    public FogGroupID KeyedFogGroupId { get; set; }

    public MatchObjectDefinition? KeyObjectDefinition { get; set; }

    /// <summary>Shows which key fits, until it is in.</summary>
    public Component_KeyObject? KeyObjectSilhoutte { get; set; }

    public FogGroupID FogGroup => m_board.m_fogMap.GetFogGroupId(m_xIndex, m_yIndex);

    public bool Fogged => FogGroup != FogGroupID.NONE;

    public Component_FogArea? FogArea => m_board.m_fogMap.GetFogAreaAt(m_xIndex, m_yIndex);

    /// <summary>Only the key opens it, and nothing else may enter before.</summary>
    internal bool IsLockedKeyhole => IsKeyhole && !IsUnlocked;

    /// <summary>Shows that the key fits while the player still holds it there.</summary>
    public void SetOccupant_TryKeyholeEffects()
    {
        if (!IsLockedKeyhole || !Occupied || !CloudDungeon.FitsKeyhole(Occupant, this) || _pendingPlacementParticles.IsAlive())
            return;

        _pendingPlacementParticles = Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_KeyholdPendingUnlock,
            new Vector3(Center, 0));
        KeyObjectSilhoutte.OrNone()?.ValidUnlockPending();
    }

    public void TryRemovePendingKeyholeParticles()
    {
        if (!_pendingPlacementParticles.IsAlive())
            return;

        _pendingPlacementParticles.Destroy();
        _pendingPlacementParticles = null;
        KeyObjectSilhoutte.OrNone()?.ValidUnlockPending_Ended();
    }
}
