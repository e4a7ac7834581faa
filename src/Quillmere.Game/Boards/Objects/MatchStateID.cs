namespace Quillmere.Boards;

/// <summary>What a board object is doing; it decides what may be done to it.</summary>
public enum MatchStateID
{
    Idle,
    BeingCarried,
    SwoopingToCell,
    SwoopingToOffGridLocation,
    PostSwoopStillSelected,
    ReservedForMatch,
    ReservedForMatchRecheck,
    ReservedByEnemy,
    Matching,
    FlyingToUI,
    Dying,
    Death,
    Icon,
    Keyhole,
    DrawOnly,
}
