namespace Quillmere.Behaviours;

/// <summary>How far an enemy has come with the land that it wants to harm.</summary>
public enum BeingSubState_InteractWithCellID
{
    NONE,
    EnRoute,
    JustArrived,
    Interacting,
}
