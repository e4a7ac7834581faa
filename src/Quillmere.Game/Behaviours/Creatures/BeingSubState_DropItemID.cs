namespace Quillmere.Behaviours;

/// <summary>How far a creature has come with putting something down, or with a stroll.</summary>
public enum BeingSubState_DropItemID
{
    NONE,
    PausingToThink,
    EnRoute,
    JustArrived,
}
