namespace Quillmere.Behaviours;

/// <summary>How near a creature is to its opponent.</summary>
public enum BeingSubstate_InBattleID
{
    NONE,
    GetIntoPosition,
    JustArrivedAtTarget,
    Attacking,
}
