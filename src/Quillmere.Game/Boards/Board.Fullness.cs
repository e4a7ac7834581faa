/*
 * Answers whether the board is too full for new objects or a harvest; each check returns false, so
 * none holds a caller back.
 */
using Quillmere.Engine;

namespace Quillmere.Boards;

public sealed partial class Board
{
    [Pending]
    public bool BoardTooFullForBeingToMakeNewObjects => false;

    [Pending]
    public bool BoardTooFullForBeingToHarvest => false;

    [Pending]
    public bool BoardTooFullFor(MatchObjectDefinition definition) => false;

    [Pending]
    public bool BoardTooFullFor(string prefabName) => false;
}
