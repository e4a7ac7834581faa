namespace Quillmere.Boards;

/// <summary>
/// What a board object is doing; it decides what may be done to it. The order counts: only up to <see cref="ReservedByEnemy"/> does its
/// time run out, and up to <see cref="FlyingToUI"/> it can be taken home.
/// </summary>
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
