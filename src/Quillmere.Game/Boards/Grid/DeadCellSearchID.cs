namespace Quillmere.Boards;

public enum DeadCellSearchID
{
    Any,
    NeedsHealing,

    /// <summary>
    /// Needs healing, and no star is still to be earned with who sleeps there. When only such land is left, it may wake for the star that
    /// wants all of it, or for a player who has nothing left to wake it with.
    /// </summary>
    SparesAwaitedSleepers,
}
