namespace Quillmere.Behaviours;

/// <summary>How far a creature has come with the object that it wants to use.</summary>
public enum BeingSubState_UseObjectStateID
{
    NONE,
    EnRoute,
    JustArrivedAtObject,
    StartUsingObject,
    UsingObject,
}
