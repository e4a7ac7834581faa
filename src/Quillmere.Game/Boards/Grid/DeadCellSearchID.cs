namespace Quillmere.Boards;

public enum DeadCellSearchID
{
    Any,
    NeedsHealing,

    /// <summary>
    /// Needs healing, and no star wants the one who sleeps there to join a merge. When only such are left, they may wake for the star that
    /// wants all land.
    /// </summary>
    SparesAwaitedSleepers,
}
