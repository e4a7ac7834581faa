/*
 * Holds the state that an object keeps while dragons carry, build or harvest it. The harvest
 * counts are filled at initialisation when the definition says that harvesting is exhaustible.
 * RefreshShrinkScaleFromTapOrHarvest then reads them to work out the object's size, so the charges
 * left and the starting number have to change together.
 */
using Quillmere.Behaviours;
using Quillmere.Engine;

namespace Quillmere.Boards;

// The object's side of what dragons do: carry, build, harvest.
public partial class DrawnObject
{
    /// <summary>Who has reserved the object.</summary>
    public List<DrawnObject>? m_users { get; set; }

    public List<Monster> m_harvesters { get; } = [];

    public int m_harvestChargesLeft { get; set; }

    /// <summary>
    /// Stays -1 when harvesting is not exhaustible. The shrink code takes only numbers above 0 as a
    /// real total, and reports an error when both this and the starting taps are exactly 0.
    /// </summary>
    public int m_startingHarvestCharges { get; set; } = -1;

    /// <summary>Alternates between 0 and 1: every second turn of a dragon at work shows an effect.</summary>
    public int m_tweenRotateThrottle { get; set; }

    public int m_tweenBuildVFXThrottle { get; set; }

    /// <summary>
    /// A missing list and an empty one both count as no users, so callers need no null check.
    /// </summary>
    public bool HasUsers => m_users is { Count: > 0 };

    [Pending]
    public void YouAreBeingCarried(DrawnObject carrier) { }

    [Pending]
    public void BeDroppedFromCarry(MetaCell targetMetaCell) { }

    [Pending]
    public void YouAreGoingToBeDroppedIntoLootOrbFromCarry() { }

    [Pending]
    public bool TryReserveForGeneralUse(DrawnObject reserver) => false;

    [Pending]
    public void ReleaseFromUse(DrawnObject user) { }

    [Pending]
    public bool TryReserveForBuild(DrawnObject reserver) => false;

    [Pending]
    public bool HarvestSlotsAvailable(AutonomyLevelID autonomyLevel) => false;

    [Pending]
    public bool TryReserveForHarvest(Monster reserver, AutonomyLevelID autonomyLevel) => false;

    [Pending]
    public void AddReserverToHarvestList(Monster reserver, AutonomyLevelID autonomyLevel) { }

    [Pending]
    public void ReleaseFromHarvestReservation(Monster harvester) { }

    /// <summary>One harvest; the dragon carries what comes out.</summary>
    [Pending]
    public DrawnObject? Harvest() => null;

    [Pending]
    public void HarvestExhausted() { }

    [Pending]
    public void TweenRotateByOnCompleteCallback(string animationName) { }

    [Pending]
    public void TweenBuildOnUpdateCallback(string animationName) { }

    [Pending]
    public void ActivateHarvestVFX() { }

    [Pending]
    public void ActivateBuildVFX() { }
}
